// When a fighter has acted, or has lost his turn.
#include "skills/after_action/after_action.h"

Task<> Passive_Control::Passive_After_Attack(Fighter unit, bool skip) {
    Moment moment{unit, skip};
    count_down(moment, CountedDown::after_action);
    co_await act(after_action_reactions, moment, unit);
    ApplyRemovalQueue(moment);
}
