// What scene files may put on a node.
#include "battle/reward_stars.h"
#include "items/artefact_slot.h"
#include "items/blacksmith.h"
#include "items/collection.h"
#include "items/collection_gem_info.h"
#include "items/inventory.h"
#include "items/item.h"
#include "items/leader.h"
#include "items/merge.h"
#include "items/skin_control.h"
#include "items/summon_leader.h"
#include "items/summon_unit.h"
#include "items/unit_summon_link.h"

COMPONENTS(ArtefactSlot, Blacksmith, Collection, CollectionGemInfo, Inventory, Item, Leader, Merge, Skin_Control,
           Summon_Leader, Summon_Unit, Unit_Summon_Link)
OPERATIONS(Unit_Summon_Link, ShowSummonUnitsButtons)
