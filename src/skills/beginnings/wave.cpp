/*
 * Runs a fighter's army and set-up skills, with no countdown or removal afterwards.
 */
#include "skills/beginnings/beginnings.h"

Task<> Passive_Control::Passive_Start_Wave(Fighter unit) {
    static const auto reactions = joined({&army_reactions, &set_up_reactions});
    Moment wave{unit};
    co_await act(reactions, wave, unit);
}
