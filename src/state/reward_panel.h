// The panel that shows what the player was given.
#pragma once

#include "battle/win_battle_reward.h"

struct RewardPanel {
    SCENE_MEMBERS(std::vector<Ref<Win_Battle_Reward>>,
                  reward_slot)                                      // each kind of reward has its own; heroes from 9 on
    std::vector<Ref<Win_Battle_Reward>> selected_reward_slot_list;  // those in use
};
