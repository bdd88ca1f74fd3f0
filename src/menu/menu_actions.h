// Small things that buttons of the main menu do.
#pragma once

#include "engine/engine.h"

class Player_Leaders;

struct MenuActions {
    // The leader board: its two tabs and its rows.
    SCENE_NODES(champion_back_tab_1, champion_back_tab_2)
    SCENE_MEMBERS(std::vector<Ref<Player_Leaders>>, Leader_Top_Player)
};
