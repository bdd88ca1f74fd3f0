/*
 * Keeps the difficulty chosen on the normal and the elite map, each with its own level list and
 * number. The ShowMap operations pass 1 to 5 to show_map or show_elite_map, which store it only if
 * it is new and is_open agrees. On waking, the component makes itself reachable through CL and
 * gathers the creatures' first passives.
 */
#include "battle/campaing_level.h"

#include "battle/map_levels.h"
#include "heroes/hero_records.h"

void Campaing_Level::wake() {
    CL = this;
    constexpr int first_creature = 100;
    for (auto creature = hero_records().lower_bound(first_creature); creature != hero_records().end(); ++creature)
        NeutralPassive.push_back(creature->second.passives[0]);
}

// Difficulty 3 asks for the last level's stars on 2, where "0" keeps it shut. A map without levels
// shuts nothing.
static bool is_open(const std::vector<Ref<Map_Levels>>& levels, int difficulty) {
    return difficulty == 1 || levels.empty() || levels.back()->stars(difficulty - 1) != "0";
}

void Campaing_Level::show_map(int difficulty) {
    if (difficulty != CurrentDifficult && is_open(AllCampaing_Levels, difficulty)) CurrentDifficult = difficulty;
}

void Campaing_Level::show_elite_map(int difficulty) {
    if (difficulty != CurrentDifficultElite && is_open(AllCampaing_Levels_Elite, difficulty))
        CurrentDifficultElite = difficulty;
}

void Campaing_Level::PreLoadInfoLevel(const std::string&) {}
void Campaing_Level::PreLoadInfoLevelElite(const std::string&) {}

MEMBERS(Campaing_Level, AllCampaing_Levels, AllCampaing_Levels_Elite, Empty_Slot_Campaing)
MEMBERS(Campaing_Level, Difficult_hard, Difficult_hardcore, Difficult_madness, Difficult_chaos)
OPERATIONS(Campaing_Level, ShowMap_Easy, ShowMap_Hard, ShowMap_HardCore, ShowMap_Madness, ShowMap_Chaos)
OPERATIONS(Campaing_Level, ShowMap_Easy_Elite, ShowMap_Hard_Elite, ShowMap_HardCore_Elite, ShowMap_Madness_Elite,
           ShowMap_Chaos_Elite)
