// Skills of a victim that reach a whole side, once, when little health is left.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> side_reactions = {};
