// Who comes back to life.
#include "skills/death/death.h"

const Reactions<Death> self_reviving_reactions = {};
void decide_revival(Death&) {}
