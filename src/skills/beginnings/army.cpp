// Skills that strengthen a whole army, or one fighter by its size.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> army_reactions = {};
