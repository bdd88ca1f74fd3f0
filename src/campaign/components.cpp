// What scene files may put on a node.
#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "campaign/map_pager.h"
#include "campaign/scroll_visible_optimization.h"
#include "player/friend_info.h"

COMPONENTS(Campaing_Level, Map_Levels, MapPager, Scroll_visible_optimization)
