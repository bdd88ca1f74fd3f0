/*
 * Changes an enemy's stats in place to suit the battle he stands in. The strengthening functions
 * read the chosen level, depth, wave or difficulty from shared statics, so these must be set
 * first. They combine up to three means: a factor on the main stats, points added to the rates,
 * and artefacts of types 1 to 6 through LoadSpecialStats. Nothing remembers that a fighter was
 * changed, so a second call on him adds to the first.
 */
#include "battle/enemy_strength.h"

#include "battle/battle_control.h"
#include "battle/fighter_stats.h"
#include "battle/special_stats.h"
#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "guild/guild_skill_tree.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/levels.h"
#include "trials/trial.h"

namespace {

using Rates = std::array<float, std::size(rates)>;  // in their order

void multiply_main_stats(Unit_Battle& enemy, float factor) {
    for (auto& stat : main_stats) enemy.*stat.now = floor(enemy.*stat.now * Decimal(factor));
}

void add_rates(Unit_Battle& enemy, const Rates& added) {
    for (std::size_t i = 0; i < added.size(); ++i) enemy.*rates[i].now += added[i];
}

// A level below 1 wears nothing. Callers rely on this, as their formulas can give 0 or less.
void wear_artefacts(Unit_Battle& enemy, int level) {
    for (int type = 1; type <= 6 && level >= 1; ++type) LoadSpecialStats(enemy, type, level);
}

// From `first` to `last` on the way from one place to another.
int level_on_the_way(int first, int last, int gone, int way) {
    // The double keeps the division from dropping its fraction before half_even rounds. From 1 to
    // 40 with 369 of 739 steps gone it is 1 + 39 * 369 / 739 = 20.47, so 20.
    return static_cast<int>(half_even(first + double(last - first) * gone / way));
}

void strengthen_by_difficulty(Unit_Battle& enemy, int difficulty) {
    static constexpr Rates added[] = {
        {10, 7, 10, 50, 10, 10}, {20, 14, 20, 100, 20, 20}, {30, 21, 30, 150, 30, 30}, {30, 21, 30, 150, 30, 30}};
    // Rows start at difficulty 2, so 3 takes the second one: 20 accuracy, 14 evasion, 20 critical
    // chance, 100 critical damage and 20 for the last two. Outside 2 to 5 nothing changes, which
    // also keeps the index within the table.
    if (difficulty < 2 || difficulty > 5) return;
    multiply_main_stats(enemy, Campaing_Level::enemy_factor(difficulty));
    add_rates(enemy, added[difficulty - 2]);
}

int artefact_level(int campaign_level, int difficulty) {
    if (difficulty < 2) return 0;
    // Each difficulty goes on where the one before ended: a map's first to last level gives 1 to
    // 10 at difficulty 2, 11 to 20 at 3, and 31 to 40 at 5, where it stops growing.
    return level_on_the_way(1, 10, campaign_level - 1, levels_of_a_map - 1) + 10 * (std::min(difficulty, 5) - 2);
}

}  // namespace

void give_campaign_artefacts(Unit_Battle& enemy) {
    const int level = artefact_level(Map_Levels::SelectedLevel, Campaing_Level::CurrentDifficult);
    // The halving drops the fraction, so a boss at artefact level 1 gets 0 and wears nothing.
    wear_artefacts(enemy, enemy.is_boss ? level / 2 : level);
}

void strengthen_in_campaign(Unit_Battle& enemy) {
    // The share is applied and rounded before the difficulty factor, which rounds down; the other
    // order could give a different health.
    if (const float share = Campaing_Level::share_of_health(); share < 1)
        enemy.Max_HP = round(enemy.Max_HP * Decimal(share));
    strengthen_by_difficulty(enemy, Campaing_Level::CurrentDifficult);
    give_campaign_artefacts(enemy);
}

void strengthen_in_elite_campaign(Unit_Battle& enemy) {
    const int difficulty = Campaing_Level::CurrentDifficultElite;
    strengthen_by_difficulty(enemy, difficulty);
    const int wave = Battle_Control::selected_wave;
    // Each wave after the first takes 10 off: from level 20 the second wave wears level 10 and the
    // third nothing.
    wear_artefacts(enemy, artefact_level(Map_Levels::SelectedLevelElite, difficulty) - 10 * (wave - 1));
}

void strengthen_in_dungeon(Unit_Battle& enemy) {
    constexpr int first_depth = 61, last_depth = 800;  // between them the artefacts grow from level 1 to 40
    const int depth = DungeonControl::Selected_Dungeon_Slot_Y;
    if (depth < first_depth) return;
    // Depths beyond 800 count as 800, so the level stays at 40. Depth 430 has 369 of 739 steps
    // behind it and gives level 20.
    const int gone = std::min(depth, last_depth) - first_depth;
    wear_artefacts(enemy, level_on_the_way(1, 40, gone, last_depth - first_depth));
}

// The level is kept as text. If it holds no number it counts as 0, and no artefacts are worn.
void strengthen_in_trial(Unit_Battle& enemy) { wear_artefacts(enemy, read_int(Trial::SelectedTrialLevel).value_or(0)); }

// Must hold before strengthen_in_labyrinth is called, as labyrinth_factor dereferences the
// location without a test.
bool labyrinth_is_known() { return Labyrinth::selected_location() && Labyrinth::SelectedLevel > 0; }

static float labyrinth_factor(int level) {
    const float factor = enemy_factor_of_level(level);
    const int blessings = Labyrinth::selected_location()->changes;
    // Blessings lower the factor by 0.05 each, but not below 1: 1.2 with five of them gives 1. A
    // negative count raises it by 0.1 each, so -2 turns 1.2 into 1.4.
    return blessings > 0 ? std::max(factor - 0.05f * float(blessings), 1.f) : factor - 0.1f * float(blessings);
}

void strengthen_in_labyrinth(Unit_Battle& enemy) {
    const int level = Labyrinth::SelectedLevel;
    const float more = 2.f * float(level);
    multiply_main_stats(enemy, labyrinth_factor(level));
    // Level 3 adds 6, 9, 6, 30, 6 and 6 in the order of rates, and then wears artefacts of level
    // 6.
    add_rates(enemy, {more, float(level + 6), more, 5 * more, more, more});
    if (level > 1) wear_artefacts(enemy, 2 * level);
}

void weaken_by_guild(Unit_Battle& enemy) {
    if (enemy.is_boss) return;
    // Guild skills lie in groups of six, one group for each kind: skill 5 of kind 1 is number 11.
    const auto level = [skill = guild_skill_of(enemy)](int kind) { return common_guild_skill(6 * kind + skill); };
    // A level takes off one thousandth: at level 50, 10000 health becomes 9500. Accuracy below
    // loses 0.06 points a level, so 3 at level 50.
    const auto weakened = [&](const Decimal& stat, int kind) { return truncate(stat * (1000 - level(kind)) / 1000); };
    enemy.Max_HP = weakened(enemy.Max_HP, 1);
    enemy.Defense = weakened(enemy.Defense, 2);
    enemy.Accuracy -= 0.06f * float(level(3));
}
