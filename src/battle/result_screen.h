// What a battle's end shows.
#pragma once

#include "engine/engine.h"

struct ResultScreen {
    SCENE_NODES(Panel_Victory, Panel_Lose, Panel_Pause)
};
