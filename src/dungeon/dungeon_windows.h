// While something lies over the dungeon, its view stands still beneath.
#pragma once

#include "engine/engine.h"

void hold_dungeon_view();
Task<> release_dungeon_view();
