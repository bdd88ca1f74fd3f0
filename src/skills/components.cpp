// What scene files may put on a node.
#include "skills/skill_info.h"

COMPONENTS(Skill_Info)
