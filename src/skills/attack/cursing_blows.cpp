// Skills that curse who is struck, and others of his side.
#include "skills/attack/attack.h"

const Rules<Hit> cursing_blow_rules = {};
const Rules<Hit, Effect> cursing_blow_blessings = {};
