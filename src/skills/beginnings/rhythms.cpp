// Skills that strengthen a fighter in some rounds, or more with each turn.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> rhythm_reactions = {};
