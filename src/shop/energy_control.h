// The player's energy and its bar on the main screen.
#pragma once

#include "engine/engine.h"

class EnergyControl : public Component {
public:
    static inline Ref<EnergyControl> EC;
    static inline int Cur_Energy = 0, Max_Energy = 0;

    double TimeRestore = 0;  // as the server tells it
    float Time1Energy = 0;   // seconds for one point from advertisements

    SCENE_NODES(Text_Energy_root, Slider_Energy_Bar, Button_Arena_Refresh_Enemy)

protected:
    void wake() override { EC = this; }
};
