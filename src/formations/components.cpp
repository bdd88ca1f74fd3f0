// What scene files may put on a node.
#include "formations/drag_drop_unit.h"
#include "formations/slot.h"

COMPONENTS(DragDropUnit, Slot, Slot_Leader)

OPERATIONS(Slot, RemoveUnit)
OPERATIONS(Slot_Leader, OpenPanelSelectLeader)
