/*
 * Pins down how the list of effects treats duplicates and how changes to a stat are reckoned.
 */
#include <gtest/gtest.h>

#include "fight.h"
#include "skills/stats.h"

namespace {

TEST(EffectsTest, TheFirstOfATypeIsFoundAndRemoved) {
    Effects effects;
    effects.add({.type = 520, .time = 1});
    effects.add({.type = 28, .time = 2});
    effects.add({.type = 520, .time = 3});
    EXPECT_EQ(effects.find(520)->time, 1);
    EXPECT_TRUE(effects.has_any({1, 28}));
    // Takes only the first 520, so the one with time 3 moves from index 2 to 1. Removing the
    // absent 7 changes nothing.
    effects.remove(520);
    effects.remove(7);
    EXPECT_EQ(effects.size(), 2);
    EXPECT_EQ(effects.find(520)->time, 3);
    EXPECT_EQ(effects.index_of(520), 1);
    EXPECT_EQ(effects.index_of(7), -1);
}

TEST(StatsTest, CritChanceChangesBeforeTheShareOfPassive64) {
    Fight fight{{{.Crit_Chance = 45, .passives = "1_5/64_50"}, {.Crit_Chance = 45}}, {}};
    // With passive 64, 45 is 30 and a half more: 30 - 10 = 20, and half more makes 30. Without it,
    // 45 - 10 = 35.
    for (int i : {0, 1}) ChangeCritChance(fight.player(i), -10);
    EXPECT_EQ(fight.player(0).Crit_Chance, 30);
    EXPECT_EQ(fight.player(1).Crit_Chance, 35);
}

TEST(StatsTest, ABonusIsAShareOfTheBaseRoundedDown) {
    Fight fight{{{.Defense = 333}}, {}};
    add_bonus(fight.player(), defense_stat, 20);
    add_bonus(fight.player(), defense_stat, -15);
    EXPECT_EQ(fight.player().Defense, 349);
}

}  // namespace
