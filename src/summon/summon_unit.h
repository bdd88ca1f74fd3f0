// Chests that summon heroes, and the rewards for every hundred summons.
#pragma once

#include "engine/engine.h"

class RewardStars;
class Unit_Summon_Link;
struct RosterHero;

class Summon_Unit : public Component {
public:
    static inline Ref<Summon_Unit> SU;
    static constexpr int summons_a_reward = 20;

    // Chances in per cent: of a hero with 1, 2 and 3 stars, by chest.
    static inline int Chance_bronze_1 = 0, Chance_bronze_2 = 0, Chance_bronze_3 = 0;
    static inline int Chance_silver_1 = 0, Chance_silver_2 = 0, Chance_silver_3 = 0;
    static inline int Chance_gold_1 = 0, Chance_gold_2 = 0, Chance_gold_3 = 0;
    // Of a gold hero, from the bronze, silver and gold chest.
    static inline float GoldUnitChance1 = 0, GoldUnitChance2 = 0, GoldUnitChance3 = 0;

    // A chest's button tells that it was pressed and for how many heroes, and opens the chest: 1 bronze, 2 silver, 3
    // gold.
    static inline Ref<Node> SelectedSummonButton;
    int how_much_summon = 1;
    void SelectButton(Ref<Node> selected) { SelectedSummonButton = selected; }
    void HowMuchSummon(int value) { how_much_summon = value; }
    void Summon(int rank_summon);

    // Reads the summoned heroes and avatars of an answer. False: it can't be read, and nothing has changed.
    bool GetDataValue(const std::string& dataLoad, bool from_inventory, int rank_summon);
    void GetAvatars(const std::string& dataLoad);

    // The choice of chests, and the screen on which one opens. From there the player can open others like it.
    SCENE_NODES(Panel_Summon, Panel_Summon_Unit_Anim, Button_Close_summon_anim)
    SCENE_MEMBERS(std::vector<Ref<Unit_Summon_Link>>, Unit_Summon_Chest)  // who came out of it
    SCENE_NODES(Button_Again_Summon_bronze_x1, Button_Again_Summon_bronze_x10, Button_Again_Summon_silver_x1,
                Button_Again_Summon_silver_x10, Button_Again_Summon_gold_x1, Button_Again_Summon_gold_x10)
    SCENE_NODES(Key_left, Text_keys_left)  // what they cost
    void ShowButtonCloseAnim();
    void ReturnToSummonWindow();

    static inline int TotalSummon = 0;         // heroes summoned so far
    static inline int cycle_reward_count = 0;  // hundreds of summons whose rewards are all taken

    SCENE_MEMBERS(std::vector<Ref<RewardStars>>, RewardCycleSummon)  // the five rewards of a hundred
    std::array<int, 5> get_reward{};                                 // not 0: taken
    SCENE_NODES(Text_CycleSummonCount, Slider_CycleSummon)
    void ChangeTotalSummonValue();
    Task<> GetRewardSummon(int SummonReward);

protected:
    void wake() override { SU = this; }

private:
    Task<> SummonToDB(int rank_summon);
    void deal(const std::vector<RosterHero>& heroes);
    void ShowChestOpenAnimation();
};
