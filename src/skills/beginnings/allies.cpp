// Skills that bless allies at a turn.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> blessing_reactions = {};
