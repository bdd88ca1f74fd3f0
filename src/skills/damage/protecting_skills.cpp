// Skills of a target that change a blow's damage.
#include "battle/reach.h"
#include "skills/damage/damage_dealt.h"

namespace {

constexpr int mage = 2, priest = 3, animal = 0;

// No chance is rolled here: the first value is the percentage itself.
void soften_ranged(DamageDealt& dealt, const Passive& p) {
    if (is_ranged(dealt.attacker)) dealt.reduce(p.value[1]);
}
// The percentage is the second value here, while the skills against ranged attackers and animals
// keep it in the first.
void soften_magicians(DamageDealt& dealt, const Passive& p) {
    if (dealt.attacker.Class == mage || dealt.attacker.Class == priest) dealt.reduce(p.value[2]);
}
void soften_animals(DamageDealt& dealt, const Passive& p) {
    if (dealt.attacker.Class == animal) dealt.reduce(p.value[1]);
}
// Leaves the damage alone. Each blow that comes to the skills ends the blessing of the same
// number, even one that was warded off.
void lose_first_shield(DamageDealt& dealt, const Passive& p) { lift_blessing(dealt.target, p.type); }

void let_a_part_through(DamageDealt& dealt, const Passive& p) {
    if (!chance(p.value[1])) return;
    // The value is what remains, not what is kept off: 30 turns 200 into 60.
    dealt.scale_to(p.value[2]);
    show_effect(p.type, &dealt.target);
}
void feel_a_scratch(DamageDealt& dealt, const Passive& p) {
    if (!chance(p.value[1])) return;
    // Later steps still scale this 1. They round down, so 150 per cent leaves it at 1, but 50 per
    // cent makes it 0.
    dealt.damage = 1;
    show_effect(p.type, &dealt.target);
}
void parry(DamageDealt& dealt, const Passive& p) {
    if (!chance(p.value[1])) return;
    dealt.reduce(p.value[3]);
    // Count_Skip decides about the picture alone; the blow is softened either way.
    if (dealt.target.Count_Skip == 0) show_effect(p.type, {}, &dealt.target);
}

// Strikes the attacker's whole side when his turn has ended.
void mark_for_gaze(DamageDealt& dealt, const Passive& p) {
    if (dealt.mag_damage || !dealt.by_another() || !chance(p.value[3])) return;
    dealt.attacker.trigger_104 = true;
    dealt.attacker.Unit_passive.Passive_Unit_104 = &dealt.target;
}
// The more allies stand beside him, the likelier.
void become_invulnerable(DamageDealt& dealt, const Passive& p) {
    // The list includes the target himself, so without allies the chance is 0.
    const auto allies = Battle_Control::BC->allies(dealt.target).size() - 1;
    if (dealt.mag_damage || !chance(whole(p.value[1] * allies))) return;
    if (p.type == 116) dealt.attacker.trigger_116 = true;
    // The blessing has the skill's own number, 115 or 116, and ward_off makes 0 of a blow against
    // either. Blessings are asked before skills, so it begins with the next blow.
    bless(dealt.target, {.type = p.type, .time = whole(p.value[2])}, again::changes_nothing);
    dealt.attacker.Unit_passive.Passive_Unit_116 = &dealt.target;
}
void soften_and_strike_back(DamageDealt& dealt, const Passive& p) {
    if (!chance(p.value[1])) return;
    dealt.reduce(p.value[2]);
    // Magic is softened but not answered. A strike in answer isn't answered either, or two such
    // fighters could go on without end.
    if (dealt.mag_damage || Battle_Control::BC->strikes_back()) return;
    take_counter_strike(dealt.target);
    show_effect(p.type, &dealt.target);
}
// The blow itself keeps its damage; the skill adds a counter-strike at the attacker whom he
// provoked.
void answer_the_provoked(DamageDealt& dealt, const Passive& p) {
    if (dealt.attacker.Unit_mimicria_provocation != &dealt.target || dealt.mag_damage ||
        Battle_Control::BC->strikes_back())
        return;
    take_counter_strike(dealt.target);
    auto& skills = *Passive_Control::PC;
    if (skills.CheckCanAttack(dealt.target, dealt.attacker)) skills.show_third_effect(p.type, &dealt.target);
}

}  // namespace

// These numbers are looked up for skills. The same number can mean something else among the
// blessings: 116 wards off there and gives that blessing here.
const Rules<DamageDealt> protecting_rules = {
    {14, soften_critical},
    {27, soften_ranged},
    {28, lose_first_shield},
    {29, soften},
    {52, soften_magicians},
    {54, soften_animals},
    {73, let_a_part_through},
    {74, feel_a_scratch},
    {80, parry},
    {98, swallow},
    {104, mark_for_gaze},
    {115, become_invulnerable},
    {116, become_invulnerable},
    {139, soften_and_strike_back},
    {249, answer_the_provoked},
};
