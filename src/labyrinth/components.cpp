// What scene files may put on a node.
#include "heroes/unit.h"
#include "items/item.h"
#include "labyrinth/character_movement.h"
#include "labyrinth/chest.h"
#include "labyrinth/enemy.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "labyrinth/traps.h"
#include "menu/control_panel.h"

// A new component of the labyrinth needs its name in this list, and its header included above,
// before scene files can use it.
COMPONENTS(Map_Labyrinth, Zone_Labyrinth, Labyrinth, TileMapGrid, Units_lab_hp, Enemy, CharacterMovement, Chest, Traps,
           Trap_root, Saw, Trap_arrow, Arrow)
