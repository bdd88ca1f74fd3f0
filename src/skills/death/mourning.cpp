// Skills that answer the death of an ally.
#include "skills/death/death.h"

const Reactions<Witness> mourning_reactions = {};
