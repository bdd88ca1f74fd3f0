// Skills of who strikes, at a blow that lands and before its damage is counted. None waits.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

struct Hit {
    Unit_Battle &attacker, &target;

    // What the skills add to the blow, without its fraction.
    void add_damage(const Decimal& amount) const { Battle_Control::BC->AddDamage += floor(amount); }
    // Of the target's armour, for this blow.
    void ignore_armor(const Decimal& percent) const {
        attacker.sharpened += static_cast<float>(percent);
        attacker.Ignore_Armor += static_cast<float>(percent);
    }
    void silent() const { Battle_Control::block_sound_hit = true; }  // the skill has a sound of its own
    void play(int effect, Vec3 rotate = {}) const { show_effect(effect, &target, {}, rotate); }

    // One of those whom the attack reaches beyond its first target.
    bool is_further() const { return Unit_Battle::AnotherPotencialTarget == &target; }
    // Most skills that reach further do so once in an attack. False when one of them has.
    bool spreads() const { return !std::exchange(attacker.check_attack_other, true); }
    // All others of the target's side.
    std::vector<Fighter> bystanders() const { return others(Battle_Control::BC->allies(target), target); }
    // He takes damage too, as magic.
    void reach(const Fighter& unit, const Passive& p) const {
        Battle_Control::BC->Other_Targets_mage.push_back({unit, p.type});
    }
};

extern const Rules<Hit> stronger_blow_rules, attackers_boost_rules, cursing_blow_rules, further_target_rules;
// By blessings that lie on the attacker.
extern const Rules<Hit, Effect> stronger_blow_blessings, attackers_boost_blessings, cursing_blow_blessings;
