// The panel that shows what the player was given.
#pragma once

#include "menu/win_battle_reward.h"

struct RewardPanel {
    SCENE_MEMBERS(std::vector<Ref<Win_Battle_Reward>>, reward_slot)  // each kind of reward has its own; heroes from 9 on
    std::vector<Ref<Win_Battle_Reward>> selected_reward_slot_list;   // those in use

    enum RewardSlot {
        gold_reward = 0,
        crystal_reward = 1,
        bronze_key_reward = 2,
        silver_key_reward = 3,
        gold_key_reward = 4,
        experience_reward = 6,
        ingot_reward = 14,
        artefact_reward = 15,
        eye_reward = 28,  // the first of six colours
        chat_frame_reward = 48
    };
    void empty_reward_panel();
    void add_reward(RewardSlot slot, const std::string& count);
    void open_reward_panel();  // over the screen beneath
    Task<> reveal_rewards();  // opens the panel; the rewards in it appear one by one
};
