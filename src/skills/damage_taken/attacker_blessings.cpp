// Blessings on an attacker that curse his victim.
#include "skills/damage_taken/wound.h"

const Reactions<Wound, Effect> attacker_blessings = {};
