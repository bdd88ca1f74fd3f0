// Skills that strike the other side as a round begins.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment> round_start_reactions = {};
