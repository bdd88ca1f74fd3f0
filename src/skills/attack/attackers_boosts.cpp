// Skills that strengthen who strikes, or heal his side.
#include "skills/attack/attack.h"

const Rules<Hit> attackers_boost_rules = {};
const Rules<Hit, Effect> attackers_boost_blessings = {};
