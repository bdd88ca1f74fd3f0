// The player's arena rank, and the prices that he can or can't pay.
#pragma once

#include "engine/engine.h"

struct ArenaPrices {
    // Rank_root marks each rank's place on the scroll, and Icon_Selected_Rang the player's.
    SCENE_NODES(Icon_Rank_root, Icon_Rank_arena_place, Rank_Another_Player, Text_Player_Rank, Slider_ArenaExp_Bar,
                Text_Slider_Rank_points, Icon_Selected_Rang, Scroll_ArenaRank)
    SCENE_MEMBERS(Nodes, Rank_root)

    SCENE_NODES(Text_Cost_Battle, Text_Cost_Battle_Free, Text_Cost_Battle_Limit, Text_Cost_Battle_Crystal,
                Button_Select_Enemy_Arena_1, Button_Select_Enemy_Arena_2, Button_Select_Enemy_Arena_3)

    // What the rank gives, and the marks on the way to rewards that wait.
    SCENE_NODES(Text_crystal_rank, Text_hp_rank, Text_damage_rank, Text_armor_rank, Text_speed_rank,
                Button_GetRewardRank, Red_Point_Arena, Red_Point_ArenaButtonReward, Red_Point_Arena_rank_reward)
};
