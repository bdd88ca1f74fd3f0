// The maps of the normal and the elite campaign.
#pragma once

#include "engine/engine.h"

class Friend_info;
class Map_Levels;
class Scroll_visible_optimization;
class Slot;

using MapPieces = std::array<Ref<Scroll_visible_optimization>, 20>;  // one for each location

class Campaing_Level : public Component {
public:
    static inline Ref<Campaing_Level> CL;

    // The difficulty on each map: 1 easy, 2 hard, 3 hardcore, 4 madness, 5 chaos; 0 before one is shown.
    static inline int CurrentDifficult = 0, CurrentDifficultElite = 0;
    // How much stronger the enemies are than on easy.
    static constexpr float BonusEnemyCamp_Hard = 1.5f, BonusEnemyCamp_HardCore = 2.5f, BonusEnemyCamp_Madness = 3.5f,
                           BonusEnemyCamp_Chaos = 4.5f;
    static constexpr float enemy_factor(int difficulty) {
        return std::array{1.0f, BonusEnemyCamp_Hard, BonusEnemyCamp_HardCore, BonusEnemyCamp_Madness,
                          BonusEnemyCamp_Chaos}[difficulty - 1];
    }
    // Of the enemies' health on the selected level: the first ones are for players who are still learning.
    static float share_of_health();
    static constexpr int elite_waves(int difficulty) { return difficulty < 3 ? 2 : 3; }

    int current_campaign_type = 0;                       // 0 while the player is on the normal map, otherwise elite
    int lastLevel = 0, lastLevel_elite = 0;              // the furthest open level of this difficulty, from 0
    int total_lastLevel = 0, total_lastLevel_elite = 0;  // counted on through all difficulties, 268 levels each

    MapPieces AllScroll_Map, AllScroll_Map_Elite;
    std::vector<Ref<Map_Levels>> AllCampaing_Levels, AllCampaing_Levels_Elite;  // in map order

    SCENE_MEMBERS(std::vector<Ref<Friend_info>>, FriendArray, FriendArray_elite)

    // Enemies of the level preview, each with his Unit on the slot; elite wave w stands in places 6w - 6 to 6w - 1.
    std::array<Ref<Slot>, 6> Campaing_enemy_slot;
    std::array<Ref<Slot>, 18> Campaing_enemy_slot_elite;
    SCENE_MEMBERS(Nodes, Empty_Slot_Campaing)
    SCENE_NODES(Text_Power_Enemy_campaing, Back_EliteCamp_Enemy, Next_EliteCamp_Enemy)

    // Of an open difficulty. Until then its icon in the menu looks locked.
    Picture Difficult_easy{"Difficult_easy"}, Difficult_hard{"Difficult_hard"},
        Difficult_hardcore{"Difficult_hardcore"}, Difficult_madness{"Difficult_madness"},
        Difficult_chaos{"Difficult_chaos"};
    SCENE_NODES(Icon_Difficult_hard, Icon_Difficult_hardcore, Icon_Difficult_madness, Icon_Difficult_chaos,
                Icon_Difficult_hard_elite, Icon_Difficult_hardcore_elite, Icon_Difficult_madness_elite,
                Icon_Difficult_chaos_elite)
    SCENE_NODES(Icon_Selected_Difficult, Icon_Selected_Difficult_Elite, Text_Select_Diff, Text_Select_Diff_Elite)
    SCENE_NODES(Text_Selected_Level, Text_Selected_Level_Elite, Button_Auto_Loot, Button_Auto_Loot_Elite)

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

    void Switch_campaign(bool fromNormal);  // to the elite map, or back

    // Prepare the window of the selected level, on which the player has won that many stars ("0" to "3").
    void PreLoadInfoLevel(const std::string& stars);
    void PreLoadInfoLevelElite(const std::string& stars);
    int enemy_waves() const;         // of the selected elite level; one of them is shown
    void show_enemy_wave(int wave);  // from 1

protected:
    void wake() override;

private:
    void show_map(int difficulty);
    void show_elite_map(int difficulty);
};
