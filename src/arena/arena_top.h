// The player's place in the arena, the list of the best, and the opponents that he can choose from.
#pragma once

#include "engine/engine.h"

class Player_Arena;

struct ArenaTop {
    SCENE_NODES(Content_Arena_Top, light_Leader_Arena, My_Place_objects, Text_NoHave_Place, Text_Player_Arena_place,
                Top_1_Icon_myplace, Top_2_Icon_myplace, Top_3_Icon_myplace)
    // Only who has a place can attack.
    SCENE_NODES(Panel_Select_Enemy, Panel_costAttackArena)
    SCENE_MEMBERS(std::vector<Ref<Player_Arena>>, Arena_Select_Enemy)
};
