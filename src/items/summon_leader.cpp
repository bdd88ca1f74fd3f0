#include "items/summon_leader.h"
