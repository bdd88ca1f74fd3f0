/*
 * Strikes a fighter with blows far above his health and checks which skills keep him alive, how
 * often and with how much health left. Skills are written as in the battle texts, number_value,
 * joined by a slash. Each case sets up a Fight, and health_after_blows deals the blows one after
 * another and returns the health after each.
 */
#include <gtest/gtest.h>

#include "fight.h"

namespace {

// Health after each deadly blow in a row; 0 for a dead one.
std::vector<Decimal> health_after_blows(Fight& fight, int blows) {
    std::vector<Decimal> health;
    Battle_Control::NowUnitTurn = &fight.player();
    fight.battle.value_crit = 1;
    for (int i = 0; i < blows; ++i) {
        fight.battle.start(fight.battle.GetDamage(true, true, 0, &fight.enemy(), &fight.player()));
        // A blow can take more than was left, so anything below zero is counted as 0.
        health.push_back(std::max(fight.enemy().Cur_HP, Decimal(0)));
    }
    return health;
}

TEST(SavesFromDeathTest, EachSkillSavesOnce) {
    // The length of health is also the number of blows: {1, 0} means saved once and dead at the
    // second. Since 30 leaves 300, a share of 0.05 would leave half a point, and 1 is kept
    // instead.
    struct Save {
        const char *why, *passives;
        std::vector<Decimal> health;
    };
    const std::vector<Save> saves = {
        {"none", "1_20", {0}},
        {"167", "167_1", {1, 0}},
        {"168 with a share", "168_30", {300, 0}},
        {"168 with too small a share", "168_0.05", {1, 0}},
        {"231 for as long as it lasts", "231_2", {1, 1, 1}},
        {"231 after 167", "167_1/231_2", {1, 1, 1}},
    };
    for (auto& [why, passives, health] : saves) {
        // The second, empty enemy is the ally without whom 231 does not work.
        Fight fight{{{.Damage = 5000}}, {{.passives = passives}, {}}};
        EXPECT_EQ(health_after_blows(fight, static_cast<int>(health.size())), health) << why;
    }
}

TEST(SavesFromDeathTest, ImmortalityNeedsAnAlly) {
    Fight alone{{{.Damage = 5000}}, {{.passives = "231_2"}}};
    EXPECT_EQ(health_after_blows(alone, 1), std::vector<Decimal>{0});

    Fight used_up{{{.Damage = 5000}}, {{.passives = "231_2"}, {}}};
    health_after_blows(used_up, 1);
    EXPECT_EQ(used_up.enemy().Unit_passive.Positive.find(231)->time, 2);
    // The effect is taken away before it has run out, so the second blow shows that the skill
    // doesn't start again.
    used_up.enemy().Unit_passive.Positive.clear();
    EXPECT_EQ(health_after_blows(used_up, 1), std::vector<Decimal>{0});
}

TEST(SavesFromDeathTest, WhoIsImmortalCannotKill) {
    Fight fight{{{.Damage = 5000}}, {{}}};
    fight.player().Unit_passive.Positive.add({.type = 231});
    EXPECT_EQ(health_after_blows(fight, 2), (std::vector<Decimal>{1, 1}));
}

TEST(SavesFromDeathTest, RageMakesStrongerAndInvulnerable) {
    Fight fight{{{.Damage = 5000}}, {{.Damage = 99, .passives = "167_1/169_15_3"}}};
    EXPECT_EQ(health_after_blows(fight, 2), (std::vector<Decimal>{1, 1}));
    // 15 percent of 99 is 14.85; the sum of 113.85 loses its fraction.
    EXPECT_EQ(fight.enemy().Damage, 113);
    EXPECT_EQ(fight.enemy().Unit_passive.Positive.find(169)->time, 3);
}

TEST(SavesFromDeathTest, BlessingComesBeforeTheOwnSkills) {
    Fight fight{{{.Damage = 5000}}, {{.Damage = 99, .passives = "168_30"}}};
    fight.enemy().Unit_passive.Positive.add({.type = 509, .value = {15}});
    // The first blow leaves 1 and not the 300 of skill 168, so it was the blessing that saved him.
    EXPECT_EQ(health_after_blows(fight, 2), (std::vector<Decimal>{1, 0}));
    EXPECT_EQ(fight.enemy().Damage, 113);
    EXPECT_EQ(fight.enemy().Unit_passive.Positive.find(5090)->value[1], 15);
}

}  // namespace
