// The player's arena rank, and the prices that he can or can't pay.
#pragma once

#include "engine/engine.h"

struct ArenaPrices {
    SCENE_NODES(Rank_Another_Player, Text_Player_Rank, Button_Arena)

    // What the rank gives, and the marks on the way to rewards that wait.
    SCENE_NODES(Text_crystal_rank, Text_hp_rank, Text_damage_rank, Text_armor_rank, Text_speed_rank,
                Button_GetRewardRank, Red_Point_Arena, Red_Point_ArenaButtonReward, Red_Point_Arena_Reward,
                Red_Point_Arena_rank, Red_Point_Arena_rank_reward)
};
