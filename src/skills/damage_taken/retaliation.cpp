// Skills of a victim that curse his attacker, or mark him for a later strike.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> retaliation_reactions = {};
