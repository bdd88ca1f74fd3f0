/*
 * Runs a living fighter's round-start skills, then counts his effects down and removes those that
 * ran out.
 */
#include "skills/beginnings/beginnings.h"

Task<> Passive_Control::Passive_Start_Round(Fighter unit) {
    if (!unit->alive()) co_return;
    Moment round{unit};
    co_await act(round_start_reactions, round, unit);
    count_down(round, CountedDown::round_start);
    ApplyRemovalQueue(round);
}
