// The player's energy, which grows by itself, and its bar on the main screen.
#pragma once

#include "engine/engine.h"

class EnergyControl : public Component {
public:
    static inline Ref<EnergyControl> EC;
    static inline int Cur_Energy = 0, Max_Energy = 0;

    double TimeRestore = 0;   // seconds counted towards the next point; the server corrects it
    float Time1Energy = 300;  // seconds for one point; 240 with an advertisement's boost

    SCENE_NODES(Text_Energy_root, Slider_Energy_Bar)

    void show_energy(int energy);

    // The arena looks for other opponents only every few seconds: the server has others to serve.
    float Timer_Block_Refresh_Enemy = 0;
    SCENE_NODES(Button_Arena_Refresh_Enemy, Text_refresh)
    void rest_refresh_button();

protected:
    void wake() override { EC = this; }
    void step() override;

private:
    void grow();
    void count_down_refresh();
};
