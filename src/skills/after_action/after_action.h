#pragma once

#include "skills/blessings.h"
#include "skills/common_deeds.h"

extern const Reactions<Moment> after_action_reactions;  // 62, 183, 187, 207, 208
