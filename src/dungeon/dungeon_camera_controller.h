// Will move the view over the dungeon. It is switched off already while a panel covers the dungeon.
#pragma once

#include "engine/engine.h"

class DungeonCameraController : public Component {};
