// Skills that let a blow reach more fighters.
#include "skills/attack/attack.h"

const Rules<Hit> further_target_rules = {};
