// What a long press on a fighter or a leader opens.
#pragma once

#include "engine/engine.h"

struct InfoPanels {
    // The press that is being timed.
    static inline float TimerInfoUnit = 0, timer_effect_openInfo = 0;
    static inline bool activateTimerShowInfo = false, blockAttackInfo = false;
    SCENE_NODES(CircleProgressInfo)
};
