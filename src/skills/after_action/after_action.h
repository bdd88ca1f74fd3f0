#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

extern const Reactions<Moment> after_action_reactions;

// For a kill of any kind.
Task<> grow_with_kill(Fighter unit, Passive p);
