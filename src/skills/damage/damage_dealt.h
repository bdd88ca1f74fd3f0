// What skills and effects make of a blow's damage, after it was counted and before it is taken. None waits.
#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

struct DamageDealt {
    Unit_Battle &attacker, &target;
    Decimal damage;
    bool mag_damage;

    // By so many per cent. These round the change,
    void reduce(const Decimal& percent) { damage -= floor(damage * percent / 100); }
    void increase(const Decimal& percent) { damage += floor(damage * percent / 100); }
    // and this the whole.
    void scale_to(const Decimal& percent) { damage = floor(damage * percent / 100); }

    bool is_further() const { return Unit_Battle::AnotherPotencialTarget == &target; }
    bool is_further_by(const Passive& p) const { return is_further() && Battle_Control::BC->reached_by == p.type; }
    // Damage of a curse makes its bearer his own attacker: nobody answers himself.
    bool by_another() const { return &attacker != &target; }
    bool is_blow() const { return !mag_damage && !Battle_Control::BC->durable_damage; }
};

extern const Rules<DamageDealt, Effect> protecting_blessings;     // on the target
extern const Rules<DamageDealt, Effect> last_blessings;           // on the target, after those
extern const Rules<DamageDealt, Effect> strengthening_blessings;  // on the attacker
extern const Rules<DamageDealt> protecting_rules;                 // of the target's skills
extern const Rules<DamageDealt> strengthening_rules;              // of the attacker's

// Heals the attacker by a share of the damage. False when he needs none or can't be healed.
bool steal_life(DamageDealt& dealt, const Decimal& percent, int picture);

// Shields that are skills as well as blessings: the first value is their chance, the second what they keep off.
template <class Shield>
void soften(DamageDealt& dealt, const Shield& shield) {
    if (!chance(shield.value[1])) return;
    show_effect(shield.type, &dealt.target);
    dealt.reduce(shield.value[2]);
}
template <class Shield>
void soften_critical(DamageDealt& dealt, const Shield& shield) {
    if (Battle_Control::BC->_isCrit) soften(dealt, shield);
}
template <class Shield>
void swallow(DamageDealt& dealt, const Shield& shield) {
    if (!chance(shield.value[1]) || Battle_Control::BC->durable_damage) return;
    dealt.damage = 0;
    Battle_Control::block_sound_hit = true;
    show_effect(shield.type, &dealt.target);
}
