// What scene files may put on a node.
#include "skills/passive_control.h"
#include "skills/passive_control_leader.h"
#include "skills/skill_info.h"

COMPONENTS(Passive_Control, Passive_Control_Leader, Skill_Info)
