// Skills of an attacker that lower his victim's stats.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> weakening_reactions = {};
