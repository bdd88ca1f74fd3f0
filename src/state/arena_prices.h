// The player's arena rank, and the prices that he can or can't pay.
#pragma once

#include "engine/engine.h"

struct ArenaPrices {
    SCENE_NODES(Rank_Another_Player, Text_Player_Rank, Button_Arena)
};
