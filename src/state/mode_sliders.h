// Sliders that choose how much of something is used.
#pragma once

#include "engine/engine.h"

struct ModeSliders {
    SCENE_NODES(Slider_MineRes, Button_MineResUse)
};
