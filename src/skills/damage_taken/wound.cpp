/*
 * Builds the effects that an attacker lays on his victim, and runs all answers to one hit in a
 * fixed order. Guardians 185 and 218 come first, then the attacker's skills, the victim's leader,
 * skills and blessings, and last the attacker's blessings and guardian 223. They share one Wound,
 * so what an earlier step changes in it, such as the damage, holds for the later ones.
 */
#include "skills/damage_taken/wound.h"

Effect Wound::from_attacker(int type, const Decimal& time, const FiveValues& values) const {
    return {.type = type, .time = whole(time), .value = values, .source = attacker};
}
bool Wound::weaken(int type, const Decimal& time, const FiveValues& values, Again again) const {
    // The leading colons call the free function; without them the name would mean this member.
    return ::weaken(*target, from_attacker(type, time, values), again);
}
bool Wound::hinder(int type, const Decimal& time, const FiveValues& values, Again again) const {
    return ::hinder(*target, from_attacker(type, time, values), again);
}
bool Wound::hurt(int type, const Decimal& time, const FiveValues& values, Again again) const {
    // True tells only that nothing blocked the curse, not what curse itself returned.
    if (CheckBlockNegative(*target).block_negative) return false;
    curse(*target, from_attacker(type, time, values), again);
    return true;
}

Task<> Passive_Control::NotDead(Fighter target_unit, Fighter unit_attacking, Decimal damage, bool mag_damage) {
    // Kept apart from the victim's table because types 186 and 214 stand in both, with different
    // functions.
    static const auto attackers_skills = joined({&weakening_reactions, &hurting_reactions, &sapping_reactions,
                                                 &stealing_reactions, &triumph_reactions, &tormenting_reactions});
    static const auto targets_skills = joined(
        {&retaliation_reactions, &recovery_reactions, &low_health_reactions, &staged_reactions, &side_reactions});

    // Lives in this coroutine, so the answers may keep their reference to it while they wait.
    Wound wound{target_unit, unit_attacking, damage, mag_damage};
    // Who is hurt in his own turn, by a curse or an answer, isn't being attacked.
    const auto is_attacked = [&] { return Battle_Control::NowUnitTurn != wound.target; };
    guardian_185_quickens(wound);
    guardian_218_shields(wound);
    co_await act(attackers_skills, wound, wound.attacker,
                 [&] { return is_attacked() && !Battle_Control::BC->durable_damage; });
    leader_answers(wound);
    co_await act(targets_skills, wound, wound.target, is_attacked);
    if (is_attacked()) act(instant_blessing_rules, wound, wound.target->Unit_passive.Positive);
    co_await act(target_blessings, wound, wound.target);
    // Checked through wound.over, which an earlier answer may have set.
    co_await act(attacker_blessings, wound, wound.attacker, [&] { return !wound.over; });
    if (!wound.over) co_await guardian_223_heals(wound);
}
