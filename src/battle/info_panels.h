// What a long press on a fighter or a leader opens.
#pragma once

#include "battle/effects.h"
#include "engine/engine.h"

struct InfoPanels {
    // The press that is being timed.
    static inline float TimerInfoUnit = 0, timer_effect_openInfo = 0;
    static inline bool activateTimerShowInfo = false, blockAttackInfo = false;
    SCENE_NODES(CircleProgressInfo)  // fills under the finger

    Fighter unit_in_frame;  // whose card the open panel holds, whoever is pressed meanwhile; none while it is closed
    SCENE_NODES(Panel_Unit_Info, BlackPanel_Unit_Info, Ramka_Unit_Info, Ramka_Unit_Image)
    SCENE_NODES(ShowInfoSpecial, Arrow_special_info, Special_Window)  // what special artefacts give
    SCENE_NODES(Panel_Leader_Info)
};
