// The last strike of a fallen ally, and those of the guardians, who pay for it with their health.
#include "skills/linked_strikes/linked_strikes.h"

Task<> fallen_ally_strikes(Reckoning&) { co_return; }
Task<> left_guardian_pays(Reckoning&) { co_return; }
Task<> right_guardian_pays(Reckoning&) { co_return; }
