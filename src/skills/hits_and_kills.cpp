/*
 * Turns a skill's row of values into an effect on an ally, on who strikes or on the attacker.
 * Strength and length sit at different places of p.value from skill to skill, and the again:: word
 * says what becomes of a repeated effect. What vow_revenge leaves on the attacker, a curse and a
 * link, is answered later by cursers_strike.
 */
#include "skills/hits_and_kills.h"

#include "skills/blessings.h"
#include "skills/common_deeds.h"
#include "skills/skill_names.h"

bool rouse(Unit_Battle& ally, const Passive& p) {
    return bless(ally, {.type = p.type, .time = whole(p.value[3]), .value = {p.value[2]}}, again::changes_nothing);
}

void grow_stronger(const Fighter& unit, const Passive& p) {
    // One more than the row says, unlike in rouse: a value[3] of 2 gives a time of 3.
    bless(*unit, {.type = p.type, .time = whole(p.value[3] + 1), .value = {p.value[2]}});
    show_effect(p.type, unit);
}

// How much armour he ignores is drawn anew each time.
void find_weak_spot(const Fighter& unit, const Passive& p) {
    const Decimal ignored{random_float(static_cast<float>(p.value[1]), static_cast<float>(p.value[2]))};
    bless(*unit, {.type = p.type, .time = whole(p.value[4] + 1), .value = {ignored}}, again::replaces);
}

void grow_nimbler(const Fighter& unit, const Passive& p) {
    bless(*unit, {.type = p.type, .time = whole(p.value[4] + 1), .value = {p.value[2], p.value[3]}});
    show_effect(p.type, unit);
}

void vow_revenge(const Fighter& unit, const Fighter& attacker, const Passive& p) {
    // The chance comes last, so nothing is rolled for damage from a passive or for a blow he dealt
    // himself.
    if (Battle_Control::BC->get_damage_from_passive || attacker == unit || !chance(p.value[1])) return;
    curse(*attacker, {.type = p.type, .value = {p.value[2]}, .source = unit}, again::stands_beside);
    // take_revenge finds the striker by this link, so it has to be set together with the curse.
    attacker->Unit_passive.Passive_Unit_45 = unit;
    // 10046 is the mark that take_revenge counts on as a skipped turn.
    if (p.type == costly_mistake && !CheckBlockNegative(*attacker).block_negative)
        curse(*attacker, {.type = 10046, .source = unit}, again::changes_nothing);
}
