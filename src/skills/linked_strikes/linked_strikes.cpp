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
    left_guardian_pays,
    right_guardian_pays,
};

Task<> Passive_Control::Passive_After_Attack_Get_Damage(Fighter unit_attacking) {
    Reckoning reckoning{unit_attacking};
    for (const LinkedStrike strike : in_order)
        if (!reckoning.over) co_await strike(reckoning);
}
