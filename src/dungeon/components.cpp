// What scene files may put on a node.
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"

COMPONENTS(DungeonCameraController, DungeonControl)
