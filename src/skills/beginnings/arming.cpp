// Skills that arm a fighter for his turn, or give him a free attack on the whole other side.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> arming_reactions = {};
