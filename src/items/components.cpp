// What scene files may put on a node.
#include "items/artefact_slot.h"
#include "items/blacksmith.h"
#include "items/inventory.h"
#include "items/item.h"
#include "items/mass_dismantle.h"
#include "items/merge.h"
#include "menu/control_panel.h"
#include "menu/switch_button.h"

COMPONENTS(ArtefactSlot, Blacksmith, Inventory, Item, MassDismantle, MassDismantleObject, Merge, Merge_change_image)
