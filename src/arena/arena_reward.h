// What each place in the arena earns, and the reward that waits.
#pragma once

#include "engine/engine.h"
#include "engine/text.h"

class Arena_reward : public Component {
public:
    static inline Ref<Arena_reward> AR;
    static inline int PositionTop = 0;  // the player's place, 0 before it is known

    bool _firstLoadArenaReward = false;

    // One entry for each of the ten tiers.
    SCENE_MEMBERS(Nodes, Arena_Reward, Text_CrystalArenaRewardTop, Text_place_arena_reward)
    std::vector<int> pos_reward_from, pos_reward_to;

    SCENE_NODES(Alpha_panel, HighlightCurrentPlaceArenaReward, Text_RewardCrystalArena, Button_GetRewardArena)

protected:
    void wake() override { AR = this; }
};

// What the player's rank adds to his heroes' four stats, in percent; an empty field is nothing. False: no numbers.
bool take_rank_bonuses(const Fields& fields, std::size_t first);
