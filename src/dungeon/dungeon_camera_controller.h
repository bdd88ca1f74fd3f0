// Will move the view over the dungeon. It is switched off already while a panel covers the dungeon.
#pragma once

#include "engine/engine.h"

class DungeonCameraController : public Component {};
void let_view_move(bool moves);

Nodes dungeon_view();  // what is shown of the dungeon while it is open
