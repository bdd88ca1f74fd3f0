// Skills of an attacker that change a blow's damage.
#include "skills/damage/damage_dealt.h"
#include "skills/skill_names.h"

namespace {

// --- Further targets are hurt less, by a value of the skill that reached them ---

template <int value>
void spread(DamageDealt& dealt, const Passive& p) {
    // Both must fit: he is a further target, and this very skill reached him. So with two
    // spreading skills the blow is lowered once, by the right one. A value of 40 turns 200 into
    // 80.
    if (dealt.is_further_by(p)) dealt.scale_to(p.value[value]);
}
void spread_weaker(DamageDealt& dealt, const Passive& p) {
    // Here the value is what is lost: 30 leaves 70 per cent, where spread would leave 30.
    if (dealt.is_further_by(p)) dealt.scale_to(100 - p.value[1]);
}
void spread_stronger(DamageDealt& dealt, const Passive& p) {
    if (dealt.is_further_by(p)) dealt.scale_to(100 + p.value[1]);
}
void spread_and_break_defence(DamageDealt& dealt, const Passive& p) {
    if (!dealt.is_further_by(p)) return;
    dealt.scale_to(p.value[2]);
    // The blow that breaks his defence was counted before, so it gains nothing from it.
    weaken(dealt.target, {.type = p.type, .time = whole(p.value[4]), .value = {p.value[3]}, .source = &dealt.attacker});
}
void stun_further_target(DamageDealt& dealt, const Passive& p) {
    // Any further target will do, whichever skill reached him. The picture depends on curse as
    // well, which tells whether the stun took hold.
    if (!dealt.is_further() || !chance(p.value[1]) || !CheckBlockNegative(dealt.target).lets_control()) return;
    if (curse(dealt.target, {.type = p.type, .time = whole(p.value[2]), .source = &dealt.attacker}))
        show_effect(p.type, &dealt.target);
}
void remember_a_share(DamageDealt& dealt, const Passive& p) {
    // The share is of the damage as it stands at this skill's place: 40 per cent of 150 is 60.
    // Skills in later places no longer count, and a further target leaves the number as it is.
    if (!dealt.is_further()) dealt.attacker.trigger_troll = floor(dealt.damage * p.value[2] / 100);
}
void remember_less_each_time(DamageDealt& dealt, const Passive& p) {
    Decimal& remembered = dealt.attacker.trigger_troll;
    // The chosen target starts the row and each further one shortens it. With a value of 25, a
    // blow of 200 leaves 150, then 112, then 84, rounded down each time.
    remembered = floor((dealt.is_further() ? remembered : dealt.damage) * (100 - p.value[3]) / 100);
}

// --- Stronger blows ---

void strike_again(DamageDealt& dealt, const Passive& p) {
    if (dealt.attacker.second_hit) dealt.scale_to(p.value[2]);
}
void pierce(DamageDealt& dealt, const Passive& p) {
    // The flag has to be set before the damage comes here. No chance is rolled at this point.
    if (!dealt.attacker.ignore_defense) return;
    dealt.increase(p.value[2]);
    show_effect(p.type, &dealt.target);
}
void strike_harder_by_chance(DamageDealt& dealt, const Passive& p) {
    // The chance is the fourth value and the gain the fifth.
    if (chance(p.value[4])) dealt.increase(p.value[5]);
}
void hunt_front(DamageDealt& dealt, const Passive& p) {
    if (dealt.target.in_front()) dealt.increase(p.value[1]);
}
void hunt_both_rows(DamageDealt& dealt, const Passive& p) { dealt.increase(p.value[dealt.target.in_front() ? 1 : 2]); }
void hunt_wounded(DamageDealt& dealt, const Passive& p) {
    // The curse with this skill's number is the one infect lays on the victim of a blow. The blow
    // that first infects him is therefore not yet stronger.
    if (dealt.target.Unit_passive.Negative.has(p.type)) dealt.scale_to(100 + p.value[4]);
}
void hunt_sleepers(DamageDealt& dealt, const Passive& p) {
    // One curse of the group is enough, and several don't add up.
    if (dealt.target.Unit_passive.Negative.has_any(light_sleep)) dealt.scale_to(100 + p.value[3]);
}
void punish_the_provoked(DamageDealt& dealt, const Passive& p) {
    // Works in a strike back only, and against a target who is still lured.
    if (Battle_Control::BC->strikes_back() && dealt.target.Unit_passive.Negative.has(lured))
        dealt.scale_to(100 + p.value[4]);
}
void avenge_the_fallen(DamageDealt& dealt, const Passive& p) {
    // Skills 197, 198 and 199 share this rule and all ask for the same link, Unit_passive_199,
    // whichever of them the attacker has.
    if (!Unit_Battle::Unit_passive_199.of(dealt.attacker) || !dealt.by_another()) return;
    dealt.scale_to(100 + p.value[1]);
    show_effect(p.type, &dealt.target);
}
void strike_for_another(DamageDealt& dealt, const Passive& p) {
    // p must come from the attacker's own list, as act_by_turns passes it, because the skill found
    // by its type is read at once.
    if (Battle_Control::BC->get_damage_from_passive) dealt.scale_to(dealt.attacker.passive(p.type)->value[4]);
}

// --- What the blow gives to the attacker and his side ---

void drink_life(DamageDealt& dealt, const Passive& p) { steal_life(dealt, p.value[1], p.type); }
void drink_life_and_rage(DamageDealt& dealt, const Passive& p) {
    // steal_life asks the same, but the rage below must not follow magic or damage to himself
    // either.
    if (dealt.mag_damage || !dealt.by_another()) return;
    const bool healed = steal_life(dealt, p.value[1], p.type);
    Unit_Battle& unit = dealt.attacker;
    const Effect rage{.type = p.type, .time = whole(p.value[4] + 1), .value = {p.value[3]}};
    // Once he rages, each blow renews it without a roll; the chance counts only for the start.
    if (unit.Unit_passive.Positive.has(p.type) || chance(p.value[2])) bless(unit, rage);
    // After a healing, steal_life has shown this picture already.
    if (!healed) show_effect(p.type, &unit);
}
void inspire_by_critical_hit(DamageDealt& dealt, const Passive& p) {
    if (!Battle_Control::BC->_isCrit) return;
    dealt.scale_to(100 + p.value[1]);
    // The allies get their blessing after this blow was counted, so it serves them from the next
    // one on.
    for (const Fighter& ally : Battle_Control::BC->allies(dealt.attacker)) {
        bless(*ally, {.type = p.type, .time = whole(p.value[2]), .value = {p.value[3], p.value[4]}});
        show_effect(p.type, ally);
    }
}
void raise_mirror(DamageDealt& dealt, const Passive& p) {
    Unit_Battle& unit = dealt.attacker;
    if (unit.Unit_passive.Positive.has(p.type) || !chance(p.value[1])) return;
    // The skill's second value becomes the first of the blessing, which is the chance that mirror
    // rolls to ward off. While the blessing lasts it is neither renewed nor rolled for.
    bless(unit, {.type = p.type, .time = 1, .value = {p.value[2], p.value[3]}});
    show_effect(p.type, &unit);
}

}  // namespace

// The order of this table means nothing: skills act by their places on the fighter. One number may
// stand in both skill tables, as 249 does, and then has one rule for striking and one for being
// struck.
const Rules<DamageDealt> strengthening_rules = {
    {24, strike_again},
    {35, spread<1>},
    {61, drink_life},
    {67, pierce},
    {68, drink_life_and_rage},
    {71, strike_harder_by_chance},
    {72, spread<5>},
    {81, hunt_front},
    {82, hunt_both_rows},
    {83, hunt_front},
    {92, spread<2>},
    {96, spread<2>},
    {99, spread<3>},
    {110, spread<1>},
    {117, spread_and_break_defence},
    {146, stun_further_target},
    {165, spread<2>},
    {166, hunt_wounded},
    {174, spread<2>},
    {175, spread<2>},
    {176, spread<2>},
    {178, remember_a_share},
    {189, inspire_by_critical_hit},
    {197, avenge_the_fallen},
    {198, avenge_the_fallen},
    {199, avenge_the_fallen},
    {201, spread_weaker},
    {211, spread<2>},
    {229, remember_less_each_time},
    {230, spread<3>},
    {236, raise_mirror},
    {247, hunt_sleepers},
    {249, punish_the_provoked},
    {251, strike_for_another},
    {2011, spread_stronger},
};
