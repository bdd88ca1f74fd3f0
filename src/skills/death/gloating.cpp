// Skills that answer the death of an enemy.
#include "skills/death/death.h"

const Reactions<Witness> gloating_reactions = {};
