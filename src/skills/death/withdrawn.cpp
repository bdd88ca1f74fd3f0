// What a fighter gave to others, or laid on them, goes with him.
#include "skills/death/death.h"

const Reactions<Death> withdrawing_reactions = {};
