// A row of the quest panel: a daily or weekly quest, or an achievement.
#pragma once

#include "items/item.h"

class Quest : public Component {
public:
    static inline Ref<Node> SelectedButtonBlock;  // the claim button pressed last

    // Achievements, by their place in the list.
    static constexpr int summons = 1, crystals_spent = 9, dungeon_depth = 10, guilds_joined = 20, player_levels = 21,
                         auto_battle_passes = 22, energy_bottles = 23, daily_streak = 24, advertisements_watched = 25,
                         labyrinth_levels = 28;

    // Quests of the day and of the week.
    static constexpr int advertisements = 7, labyrinth_runs = 10;

    int CurrentValue = 0, NeedValue = 0;
    bool _already_getreward = false;
    void show_progress(int value);  // toward NeedValue

    void BlockButtonWaitResponse(Ref<Node> button);         // before the reward is claimed
    void VisualGetReward(const std::string& dataloadUnit);  // credits and shows it, with what the claim has answered

    // By reward slot: code, 0 for none, and count
    std::array<int, 4> type_reward{}, amount_reward{};
    SCENE_MEMBERS(std::vector<Ref<Item>>, slots_gift)

    SCENE_NODES(Text_questNeed, Text_slider, Slider_questProgress,
                Button_RewardQuest,  // takes touches when the reward can be claimed
                CV, alpha_anim)
};
