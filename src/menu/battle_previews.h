// What the menu holds of the windows that tell who waits in a battle.
#pragma once

#include "engine/engine.h"

struct BattlePreviews {
    SCENE_NODES(Alpha_Panel_TrialPreview, Alpha_Panel_Level_Info_dungeon)  // they fade in once they are filled
    SCENE_MEMBERS(Nodes, D_Reward_array)                                   // what a dungeon's zone gives
};
