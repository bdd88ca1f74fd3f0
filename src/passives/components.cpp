// What scene files may put on a node.
#include "passives/skill_info.h"

COMPONENTS(Skill_Info)
