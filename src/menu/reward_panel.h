// The panel that shows what the player was given.
#pragma once

#include "menu/win_battle_reward.h"

struct RewardPanel {
    // Each kind of reward has a slot of its own: a Good knows it, and heroes have those from 9 on.
    SCENE_MEMBERS(std::vector<Ref<Win_Battle_Reward>>, reward_slot)
    std::vector<Ref<Win_Battle_Reward>> selected_reward_slot_list;  // those in use
    enum RewardSlot { gold_reward = 0, crystal_reward = 1, artefact_reward = 15, chat_frame_reward = 48 };

    void empty_reward_panel();
    void add_reward(RewardSlot slot, const std::string& count);
    void open_reward_panel();
    Task<> reveal_rewards();  // opens the panel; the rewards in it appear one by one
};
