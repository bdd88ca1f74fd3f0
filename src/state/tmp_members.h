/*
 * Declares scene nodes for battle-cost texts and three buttons that select arena enemies.
 */
#pragma once
#include "engine/engine.h"
#include "social/select_avatar.h"
struct TmpMembers {
    SCENE_NODES(Text_Cost_Battle_Free, Text_Cost_Battle, Text_Cost_Battle_Limit, Text_Cost_Battle_Crystal, Button_Select_Enemy_Arena_1, Button_Select_Enemy_Arena_2, Button_Select_Enemy_Arena_3)
};
