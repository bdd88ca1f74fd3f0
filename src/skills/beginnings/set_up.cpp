// Skills that a fighter brings into the wave: for himself, his neighbours, or to watch over his side.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> set_up_reactions = {};
