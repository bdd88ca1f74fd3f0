// What the menu holds of the campaign's levels and star rewards.
#pragma once

#include "engine/engine.h"

struct CampaignScreens {
    SCENE_NODES(Text_Map_StarsHave, Text_Map_StarsHave_Elite, Alpha_Panel_Level_Info, Alpha_Panel_Level_Info_Elite)
    SCENE_MEMBERS(Nodes, Reward_array, Reward_array_Elite, D_Reward_array)
};
