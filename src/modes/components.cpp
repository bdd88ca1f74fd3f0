// What scene files may put on a node.
#include "modes/dungeon_camera_controller.h"
#include "modes/dungeon_control.h"
#include "modes/labyrinth.h"
#include "modes/tile_map_grid.h"

COMPONENTS(DungeonCameraController, DungeonControl, Map_Labyrinth, Zone_Labyrinth, Labyrinth, TileMapGrid, Units_lab_hp)

MEMBERS(TileMapGrid, ramka_skill_EnemyPreview)
