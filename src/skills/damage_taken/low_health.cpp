// Skills of a victim that strengthen him when little health is left, or with each hit.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> low_health_reactions = {};
