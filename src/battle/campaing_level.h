// The maps of the normal and the elite campaign.
#pragma once

#include "engine/engine.h"

class Friend_info;
class Map_Levels;
class Scroll_visible_optimization;
class Slot;

class Campaing_Level : public Component {
public:
    static inline Ref<Campaing_Level> CL;

    // The difficulty on each map: 1 easy, 2 hard, 3 hardcore, 4 madness, 5 chaos; 0 before one is shown.
    static inline int CurrentDifficult = 0, CurrentDifficultElite = 0;
    // How much stronger the enemies are than on easy.
    static constexpr float BonusEnemyCamp_Hard = 1.5f, BonusEnemyCamp_HardCore = 2.5f, BonusEnemyCamp_Madness = 3.5f,
                           BonusEnemyCamp_Chaos = 4.5f;

    int current_campaign_type = 0;                       // 0 while the normal map is shown, otherwise the elite one
    int lastLevel = 0;                                   // the last level won on this difficulty, 0 for none
    int total_lastLevel = 0, total_lastLevel_elite = 0;  // counted on through all difficulties, 268 levels each

    std::vector<Ref<Map_Levels>> AllCampaing_Levels, AllCampaing_Levels_Elite;            // in map order
    std::array<Ref<Scroll_visible_optimization>, 20> AllScroll_Map, AllScroll_Map_Elite;  // the pieces of the maps
    std::vector<Ref<Friend_info>> FriendArray, FriendArray_elite;                         // 50 avatars on each map
    std::vector<Ref<Friend_info>> FriendPreviewArray;                                     // of the friends' panel
    std::vector<std::string> NeutralPassive;  // passives of the neutral creatures, from type 100 on

    // Enemies of the level preview; wave w of an elite level stands in places 6w - 6 to 6w - 1.
    std::array<Ref<Slot>, 6> Campaing_enemy_slot;
    std::array<Ref<Slot>, 18> Campaing_enemy_slot_elite;
    std::array<Ref<Node>, 6> Empty_Slot_Campaing;

    Picture Difficult_hard, Difficult_hardcore, Difficult_madness, Difficult_chaos;  // of an open difficulty

    SCENE_NODES(Icon_Difficult_hard, Icon_Difficult_hardcore, Icon_Difficult_madness, Icon_Difficult_chaos,
                Icon_Difficult_hard_elite, Icon_Difficult_hardcore_elite, Icon_Difficult_madness_elite,
                Icon_Difficult_chaos_elite, Text_Power_Enemy_campaing, Back_EliteCamp_Enemy, Next_EliteCamp_Enemy)

    // Each shows its map on one difficulty. One opens when the last level of the one below is won.
    void ShowMap_Easy() { show_map(1); }
    void ShowMap_Hard() { show_map(2); }
    void ShowMap_HardCore() { show_map(3); }
    void ShowMap_Madness() { show_map(4); }
    void ShowMap_Chaos() { show_map(5); }
    void ShowMap_Easy_Elite() { show_elite_map(1); }
    void ShowMap_Hard_Elite() { show_elite_map(2); }
    void ShowMap_HardCore_Elite() { show_elite_map(3); }
    void ShowMap_Madness_Elite() { show_elite_map(4); }
    void ShowMap_Chaos_Elite() { show_elite_map(5); }

    // Fill the panel of the selected level, on which the player has won that many stars ("0" to "3").
    void PreLoadInfoLevel(const std::string& stars);
    void PreLoadInfoLevelElite(const std::string& stars);

protected:
    void wake() override;

private:
    void show_map(int difficulty);
    void show_elite_map(int difficulty);
};
