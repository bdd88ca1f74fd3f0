// What scene files may put on a node.
#include "menu/reward_stars.h"
#include "summon/chest_open_anim.h"
#include "summon/leader_summon_link.h"
#include "summon/summon_leader.h"
#include "summon/summon_unit.h"
#include "summon/unit_summon_link.h"

COMPONENTS(ChestOpen_anim, Leader_Summon_Link, Leader_Summon_Link_Root, Summon_Leader, Summon_Unit, Unit_Summon_Link)
