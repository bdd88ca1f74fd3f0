// Frame rate, counters and animations as the player wants them.
#pragma once

#include "engine/engine.h"

struct DisplaySettings {
    SCENE_NODES(Text_FPS_settings, ArrowFps_left, ArrowFps_left_child, ArrowFps_right, FPS_Counter,
                Selected_Quality_resolution, Galka_Errors, Galka_FPS, Galka_GoldAnim, Log_console)
};
