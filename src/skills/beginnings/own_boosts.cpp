// Skills that strengthen a fighter for his turn.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> own_boost_reactions = {};
