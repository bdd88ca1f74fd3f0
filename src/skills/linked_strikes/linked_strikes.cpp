/*
 * Runs through everyone who may strike the unit that has just acted, in a fixed order and one at a
 * time. They share one Reckoning, made anew for each run, and each strike checks for itself
 * whether it is due.
 */
#include "skills/linked_strikes/linked_strikes.h"

static constexpr LinkedStrike in_order[] = {
    cursers_strike,
    link_116_strikes_row,
    link_104_strikes_side,
    link_162_strikes_back,
    link_193_blinds_and_strikes,
    link_196_strikes,
    link_243_heals_and_strikes,
    fallen_ally_strikes,
    link_236_strikes,
    guardians_pay,
};

Task<> Passive_Control::Passive_After_Attack_Get_Damage(Fighter unit_attacking) {
    Reckoning reckoning{unit_attacking};
    // Once link_116_strikes_row has set over, the rest are passed over.
    for (const LinkedStrike strike : in_order)
        if (!reckoning.over) co_await strike(reckoning);
}

static bool can_be_struck(const Unit_Battle& unit) { return unit.alive() && Battle_Control::BC->can_be_hit(unit); }

bool Reckoning::can_be_struck_by(const Fighter& striker) const {
    return striker && striker->alive() && can_be_struck(*acting);
}

Task<> strike_together(bool onlyBasicDamage, std::vector<Fighter> targets, Fighter striker) {
    // Only the first is checked, so callers put the one who matters most in front.
    if (targets.empty() || !can_be_struck(*targets.front())) co_return;
    Battle_Control::BC->strike_the_others(targets);
    co_await PassiveStrike(onlyBasicDamage, targets.front(), striker);
}
