// The player's energy and its bar on the main screen.
#pragma once

#include "engine/engine.h"

class EnergyControl : public Component {
public:
    static inline Ref<EnergyControl> EC;
    static inline int Cur_Energy = 0, Max_Energy = 0;

    double TimeRestore = 0;   // seconds counted towards the next point; the server corrects it
    float Time1Energy = 300;  // seconds for one point; 240 with an advertisement's boost

    SCENE_NODES(Text_Energy_root, Slider_Energy_Bar, Button_Arena_Refresh_Enemy)

    void show_energy(int energy);

protected:
    void wake() override { EC = this; }
};
