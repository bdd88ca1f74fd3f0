// Skills of an attacker that strengthen him, and then curse his victim.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> triumph_reactions = {};
