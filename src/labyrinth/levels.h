// What the labyrinth's map takes and gives. The game shows it and the practice server keeps it.
#pragma once

#include "labyrinth/level_symbols.h"

constexpr int labyrinth_levels = 15;   // of difficulty, and of the zones
constexpr int zones_for_a_level = 15;  // by which the special artefacts on sale rise
constexpr int energy_of_level(int level) { return level + 19; }

// All heroes of its teams are alike in this.
struct LevelEnemies {
    int stars, hero_level;
};
constexpr LevelEnemies enemies_of_level[labyrinth_levels] = {{3, 1},  {3, 53}, {4, 46}, {5, 19},  {5, 72},
                                                             {6, 25}, {6, 78}, {7, 30}, {7, 83},  {8, 36},
                                                             {8, 89}, {9, 42}, {9, 95}, {10, 48}, {10, 100}};

// How many times as strong as elsewhere they are, on a day without blessing or weakening.
constexpr float enemy_factor_of_level(int level) {
    constexpr std::array first_levels = {1.05f, 1.1f, 1.2f};
    return level <= std::ssize(first_levels) ? first_levels.at(level - 1) : float(level - 3) * 1.2f + 0.1f;
}

// A level that is won without a battle also takes tickets and gives what its enemies would have had.
constexpr int tickets_for_a_victory = 4;

struct LevelGood {
    const char* good;  // by its name in battles
    int count;
};

constexpr std::array<LevelGood, 7> goods_of_level(int level) {
    constexpr std::array gold = {600,  875,  1170, 1415, 1525, 1650, 1800, 1950,
                                 2100, 2250, 2400, 2550, 2700, 2850, 3000};
    constexpr std::array experience = {1176, 1464, 1680, 1820, 1928, 2052, 2204, 2348,
                                       2496, 2648, 2796, 2944, 3096, 3244, 3388};
    const auto [symbol, golden_symbol] = symbols_of_level(level);
    return {{{symbol.item, symbol.count},
             {golden_symbol.item, golden_symbol.count},
             {"g", gold.at(level - 1)},
             {"eh", experience.at(level - 1)},
             {"c", 10},
             {"s", 10},
             {"i", 10}}};
}

// Each day is blessed or cursed. Who chooses against his reputation gets the better contract.
constexpr const char* contract_of_choice(bool blessing, int reputation) {
    return blessing == (reputation > 0) ? "Contr" : "Contr_G";
}

constexpr int most_reputation = 255, reputation_for_a_frame = 100;
constexpr int price_of_a_move(int moves_today) { return 100 * moves_today + 100; }  // in crystals
