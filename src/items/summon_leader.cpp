#include "items/summon_leader.h"

COMPONENTS(Summon_Leader)
