// Chests that summon heroes, and the rewards for every hundred summons.
#pragma once

#include "engine/engine.h"

class RewardStars;

class Summon_Unit : public Component {
public:
    static inline Ref<Summon_Unit> SU;

    // Chances in per cent: of a hero with 1, 2 and 3 stars, by chest.
    static inline int Chance_bronze_1 = 0, Chance_bronze_2 = 0, Chance_bronze_3 = 0;
    static inline int Chance_silver_1 = 0, Chance_silver_2 = 0, Chance_silver_3 = 0;
    static inline int Chance_gold_1 = 0, Chance_gold_2 = 0, Chance_gold_3 = 0;
    // Of a gold hero, from the bronze, silver and gold chest.
    static inline float GoldUnitChance1 = 0, GoldUnitChance2 = 0, GoldUnitChance3 = 0;

    static inline int TotalSummon = 0;         // heroes summoned so far
    static inline int cycle_reward_count = 0;  // hundreds of summons whose rewards are all taken

    SCENE_MEMBERS(std::vector<Ref<RewardStars>>, RewardCycleSummon)  // the five rewards of a hundred
    // Not 0: taken.
    int get_reward_1 = 0, get_reward_2 = 0, get_reward_3 = 0, get_reward_4 = 0, get_reward_5 = 0;

    SCENE_NODES(Text_CycleSummonCount, Slider_CycleSummon)

    // Reads the summoned heroes and avatars of an answer. False: it can't be read, and nothing has changed.
    bool GetDataValue(const std::string& dataLoad, bool from_inventory, int rank_summon);
    void GetAvatars(const std::string& dataLoad);

    Task<> GetRewardSummon(int SummonReward, Ref<RewardStars> slot);  // of a hundred summons
    void ChangeTotalSummonValue();
    void ShowButtonCloseAnim();

protected:
    void wake() override { SU = this; }
};
