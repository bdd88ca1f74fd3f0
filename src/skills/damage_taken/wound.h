// Skills that answer a blow which its target has survived, in the order of this file. Several wounds can be answered at
// the same time.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

struct Wound {
    Fighter target, attacker;
    Decimal damage;
    bool mag_damage = false;
    bool over = false;  // a skill sets it: nothing answers any more

    // The attacker lays a curse on the target: one that weakens, that takes a turn away, or that hurts, which only a
    // ward stops. False when the target shakes it off.
    bool weaken(int type, const Decimal& time, const FiveValues& values = {}, Again again = again::renews) const;
    bool hinder(int type, const Decimal& time, const FiveValues& values = {}, Again again = again::renews) const;
    bool hurt(int type, const Decimal& time, const FiveValues& values = {}, Again again = again::renews) const;
    Effect from_attacker(int type, const Decimal& time, const FiveValues& values = {}) const;
    Effects& curses() const { return target->Unit_passive.Negative; }

    Decimal share(const Decimal& percent) const { return floor(damage * percent / 100); }  // of the damage
    // The target is one of those whom the attack reaches beyond its first.
    bool is_further() const { return Unit_Battle::AnotherPotencialTarget == target; }
    void silent() const { Battle_Control::block_sound_hit = true; }  // the skill has a sound of its own
    void play(int effect) const { show_effect(effect, target); }
};

// Who watches over the target's side.
void guardian_185_quickens(Wound& wound);
void guardian_218_shields(Wound& wound);

// The attacker's skills.
extern const Reactions<Wound> weakening_reactions, hurting_reactions, sapping_reactions, stealing_reactions,
    triumph_reactions, tormenting_reactions;

// The leader of the target's side.
void leader_answers(Wound& wound);

// The target's skills.
extern const Reactions<Wound> retaliation_reactions, recovery_reactions, low_health_reactions, staged_reactions,
    side_reactions;

// Blessings on the target, then those on the attacker.
extern const Rules<Wound, Effect> instant_blessing_rules;
extern const Reactions<Wound, Effect> target_blessings, attacker_blessings;

Task<> guardian_223_heals(Wound& wound);
