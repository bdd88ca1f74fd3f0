#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

extern const Reactions<Moment> after_action_reactions;  // 62, 183, 187, 207, 208

// By skill 62, whatever has killed.
Task<> grow_with_kill(Fighter unit, Passive p);
