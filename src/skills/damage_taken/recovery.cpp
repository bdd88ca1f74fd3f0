// Skills of a victim that heal him, strengthen his side, or let him strike back.
#include "skills/damage_taken/answers.h"

// With get_damage_from_passive set nothing happens at all. Otherwise a blow with mag_damage still
// quickens the victim, but leaves the attacker without the curse and without the mark in
// Passive_Unit_69.
static void grow_quicker(Wound& wound, const Passive& p) {
    if (Battle_Control::BC->get_damage_from_passive) return;
    if (!wound.mag_damage) {
        curse(*wound.attacker, {.type = p.type, .value = {p.value[1]}, .source = wound.target}, again::stands_beside);
        wound.attacker->Unit_passive.Passive_Unit_69 = wound.target;
    }
    bless(*wound.target, {.type = p.type, .time = whole(p.value[3]), .value = {p.value[2]}}, again::stacks(5));
}

// The chance is asked last, so a blow with mag_damage or one during a strike back costs no roll.
static void strike_back_later(Wound& wound, const Passive& p) {
    if (wound.mag_damage || Battle_Control::BC->strikes_back() || !chance(p.value[1])) return;
    take_counter_strike(*wound.target);
    // The counter strike has been taken by now. These conditions decide only whether the effect is
    // shown.
    if (wound.target->Count_Skip == 0 &&
        Passive_Control::PC->CheckCanAttack(*wound.target, *Battle_Control::NowUnitTurn))
        show_effect(p.type, wound.target);
}

// Some weaken the attacker, too, also when there was nothing to heal.
static Task<> live_on_blows(Wound& wound, Passive p) {
    // One roll decides both the healing and, for type 89, the weakening of the attacker.
    if (!chance(p.value[1])) co_return;
    co_await regain_health(wound, p.value[2], p.type);
    // The weakening doesn't depend on what regain_health did. It lasts one more than its value:
    // with value[4] = 2 the time is 3.
    if (p.type == 89 && !Battle_Control::BC->durable_damage &&
        weaken(*wound.attacker,
               {.type = p.type, .time = whole(p.value[4] + 1), .value = {p.value[3]}, .source = wound.target}))
        show_effect(p.type, {}, wound.attacker);
}

// Hands trigger_charodei to falls_low, as curse_army does for type 137, so both skills lean on the
// same flag of a unit.
static void take_cover(Wound& wound, const Passive& p) {
    if (!falls_low(*wound.target, p.value[1], wound.target->trigger_charodei)) return;
    bless(*wound.target, {.type = p.type, .time = whole(p.value[3]), .value = {p.value[2]}});
    show_effect(p.type, wound.target);
}

static void shield_side(Wound& wound, const Passive& p) {
    // Rolled once for the whole side: either all of them are shielded or nobody is.
    if (!is_plain_blow(wound) || !chance(p.value[1])) return;
    for (const Fighter& ally : others(Battle_Control::BC->allies(*wound.target), *wound.target)) {
        bless(*ally, {.type = p.type, .time = 1, .value = {p.value[2]}}, again::stacks_in_its_time());
        show_effect(p.type, ally);
    }
    // The victim was left out of the loop because he gets a blessing of his own, 1184, which
    // carries value[3] besides the value[2] that his allies get.
    bless(*wound.target, {.type = 1184, .time = 1, .value = {p.value[2], p.value[3]}}, again::stacks_in_its_time());
    show_effect(p.type, wound.target);
}

// Once in a battle. Behind the value that tells how low he has to fall stands what he is healed by.
template <int low, bool SkillMemory::*rallied>
static Task<> rally(Wound& wound, Passive p) {
    Unit_Battle& unit = *wound.target;
    // Whether he can be healed is asked first. If he can't, falls_low isn't reached and the flag
    // behind rallied stays as it was, so the skill isn't spent on nothing.
    if (!can_be_healed(unit) || !falls_low(unit, p.value[low], unit.*rallied)) co_return;
    co_await seconds(0.55f);
    const bool by_spirit = p.type == 233;  // who watches over the side, and has the credit
    // Unit_passive_233 may yield nobody even for type 233. Then he counts as his own healer below,
    // as with type 219.
    const Fighter nobody = {}, spirit = by_spirit ? Unit_Battle::Unit_passive_233.of(unit) : nobody;
    // With low = 1 the threshold is value[1] and the healing value[2]; with low = 3 they are
    // value[3] and value[4].
    PercentHeal(spirit ? *spirit : unit, unit, p.value[low + 1]);
    co_await Passive_Control::PC->AnimEffect(p.type, by_spirit ? nobody : wound.target,
                                             by_spirit ? wound.target : nobody);
}

const Reactions<Wound> recovery_reactions = {
    {69, grow_quicker},
    {78, strike_back_later},
    {79, strike_back_later},
    {80, strike_back_later},
    {88, live_on_blows},
    {89, live_on_blows},
    {138, take_cover},
    {184, shield_side},
    {219, rally<1, &SkillMemory::trigger_219>},
    {233, rally<3, &SkillMemory::trigger_233>},
};
