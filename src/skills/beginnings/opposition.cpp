// Skills that act against the other side at a turn.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> opposing_reactions = {};
