// Skills of a victim that heal him, strengthen his side, or let him strike back.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> recovery_reactions = {};
