// What the pause panel offers. A level of the elite campaign has two or three waves, which the player can fight in any
// order: each has a button there and on the victory panel. All lists are by wave - 1.
#pragma once

#include "engine/engine.h"

struct WaveButtons {
    SCENE_NODES(Pause_Campaing, Buttons_Defeat_Campaing, Button_Restart_root, Button_Resume)

    SCENE_MEMBERS(Nodes, Button_SwitchWave, Button_SwitchWave_win)
    SCENE_MEMBERS(Nodes, Galka_wave, stars_elite_pause)  // the wave is won, and with how many stars
    SCENE_MEMBERS(Picture, elite_sprite_active, elite_sprite_inactive)
    SCENE_MEMBERS(std::vector<Picture>, star_unit_outline)  // of one to three stars
};
