// What a battle's end shows.
#pragma once

#include "engine/engine.h"

class Win_Battle_Unit;

struct ResultScreen {
    SCENE_NODES(Panel_Victory, Panel_Lose, Panel_Pause)
    SCENE_MEMBERS(std::vector<Ref<Win_Battle_Unit>>, Unit_exp_win)  // by the heroes' places
    SCENE_MEMBERS(Nodes, Reward_Win)
};
