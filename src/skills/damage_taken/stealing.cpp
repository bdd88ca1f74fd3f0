// Skills of an attacker that lower stats with each hit, and give what they take to his own side.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> stealing_reactions = {};
