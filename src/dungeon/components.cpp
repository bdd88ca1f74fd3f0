// What scene files may put on a node.
#include "dungeon/check_visible_dung_place.h"
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "formations/slot.h"
#include "menu/control_panel.h"

COMPONENTS(DungeonCameraController, DungeonControl, CheckVisibleDungPlace, DungButtonClick, LampLinks,
           Scroll_dungeon_optimization)
