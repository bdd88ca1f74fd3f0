// Blessings on a victim that answer the blow.
#include "skills/damage_taken/wound.h"

const Rules<Wound, Effect> instant_blessing_rules = {};
const Reactions<Wound, Effect> target_blessings = {};
