// Skills of a victim that protect him better with each part of his health that is gone.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> staged_reactions = {};
