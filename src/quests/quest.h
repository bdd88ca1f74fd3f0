// A row of the quest panel: a daily or weekly quest, or an achievement.
#pragma once

#include "items/item.h"

class Quest : public Component {
public:
    static inline Ref<Node> SelectedButtonBlock;  // the claim button pressed last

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
