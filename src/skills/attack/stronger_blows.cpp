// Skills that add damage to the blow.
#include "skills/attack/attack.h"

const Rules<Hit> stronger_blow_rules = {};
const Rules<Hit, Effect> stronger_blow_blessings = {};
