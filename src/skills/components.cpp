// What scene files may put on a node.
#include "skills/passive_control.h"
#include "skills/skill_info.h"

COMPONENTS(Passive_Control, Skill_Info)
