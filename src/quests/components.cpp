// What scene files may put on a node.
#include "items/item.h"
#include "menu/control_panel.h"
#include "menu/reward_stars.h"
#include "quests/check_new_day.h"
#include "quests/every_day.h"
#include "quests/quest.h"

COMPONENTS(CheckNewDay, EveryDay, Quest)
