// Skills that strengthen the own army at a turn.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> army_boost_reactions = {};
