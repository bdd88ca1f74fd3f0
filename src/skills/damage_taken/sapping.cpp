// Skills of an attacker that lower his victim's stats, some of them those of the whole side.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> sapping_reactions = {};
