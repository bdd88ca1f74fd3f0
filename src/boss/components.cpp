// What scene files may put on a node.
#include "boss/bosses.h"
#include "menu/control_panel.h"
#include "player/player_rows.h"

COMPONENTS(Bosses)
