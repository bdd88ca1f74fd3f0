// What scene files may put on a node.
#include "heroes/evolution_links.h"
#include "heroes/slot.h"
#include "items/artefact_slot.h"
#include "items/inventory.h"
#include "load/load_data.h"
#include "load/send_data.h"
#include "net/check_new_day.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/server_select.h"
#include "state/game_control.h"

COMPONENTS(Game_Control, Unit, Slot, Slot_Leader, Item, Inventory, LoadData, SendData, CheckNewDay, CheckSession,
           ErrorList, ErrorCheck, Server_select)
