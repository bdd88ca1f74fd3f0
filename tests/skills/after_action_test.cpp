/*
 * Checks what happens to a unit when its action is over: a kill strengthens it, bonuses meant for
 * one action end, and its side may gain accuracy. The tests set the state that an attack would
 * leave, such as the target and the triggers, and then run `Passive_After_Attack`. The target and
 * the unit whose turn it is are static, so a test that depends on them points them into its own
 * fight.
 */
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "skills/blessings.h"

namespace {

void end_action(Fight& fight, Unit_Battle& unit) {
    fight.skills.start(fight.skills.Passive_After_Attack(&unit, false));
    fight.run(3);
}

TEST(AfterActionTest, AKillStrengthensAlsoWhenItsBlessingRunsOut) {
    struct Case {
        int time, count, bonus;
    };
    // With two steps left, the two stacks of 10 survive and the kill adds a third: count 3, bonus
    // 30. With one step left they run out in this same action, and the kill starts again at count
    // 1, bonus 10.
    for (const auto& [time, count, bonus] : {Case{2, 3, 30}, Case{1, 1, 10}}) {
        Fight fight{{{.passives = "62_10_3"}}, {{.Cur_HP = 0}}};
        Unit_Battle& unit = fight.player();
        bless(unit, {.type = 62, .time = time, .value = {10}});
        bless(unit, {.type = 62, .time = time, .value = {10}}, again::stacks());
        Unit_Battle::PotencialTarget = &fight.enemy();
        end_action(fight, unit);
        const Effect* blessing = unit.Unit_passive.Positive.find(62);
        ASSERT_TRUE(blessing);
        EXPECT_EQ(blessing->count, count);
        EXPECT_EQ(blessing->time, 3);
        EXPECT_EQ(blessing->value[1], bonus);
        EXPECT_EQ(unit.Bonus_Damage, bonus);
        // Stacks of one type count as a single buff.
        EXPECT_EQ(unit.Count_Buff, 1);

        // The target is still dead, but with this flag set the action brings no further stack.
        fight.battle.durable_damage = true;
        end_action(fight, unit);
        EXPECT_EQ(unit.Bonus_Damage, bonus);
    }
}

// The killer has fallen in his own turn.
TEST(AfterActionTest, NobodyIsRewardedForTheKillOfAnother) {
    Fight fight{{{.Speed = 300, .Cur_HP = 0}, {.Speed = 200, .passives = "62_10_3"}}, {{.Cur_HP = 0}, {}}};
    // Curse 43 costs the second unit his turn. Its disappearance proves that the turn came, while
    // the static target still points to the dead enemy.
    curse(fight.player(1), {.type = 43, .time = 1});
    Battle_Control::NowUnitTurn = &fight.player(0);
    Unit_Battle::PotencialTarget = &fight.enemy(0);
    fight.battle.start(fight.battle.CheckNewTurn(&fight.player(0)));
    fight.run(3);
    EXPECT_TRUE(fight.player(1).Unit_passive.Negative.empty()) << "his turn has come";
    EXPECT_FALSE(fight.player(1).Unit_passive.Positive.has(62));
}

TEST(AfterActionTest, WhatHeHadForOneActionEnds) {
    Fight fight{{{.passives = "183/207/208"}}, {{}}};
    Unit_Battle& unit = fight.player();
    unit.trigger_183 = unit.trigger_207 = true;
    unit.trigger_southDragon = 12, unit.trigger_transfer_pain = 20;
    unit.Ignore_Armor = 15, unit.Crit_Damage = 70;
    // Ending twice shows that each bonus is taken back once: 15 - 12 = 3 and 70 - 20 = 50, not -9
    // and 30.
    for (int action = 0; action < 2; ++action) end_action(fight, unit);
    EXPECT_EQ(unit.Ignore_Armor, 3);
    EXPECT_EQ(unit.Crit_Damage, 50);
}

TEST(AfterActionTest, HeInspiresHisSideAndHardens) {
    Fight fight{{{.passives = "187_50_10_5"}, {}}, {{}}};
    fight.battle.avoid = true;
    end_action(fight, fight.player());
    EXPECT_EQ(fight.player(1).Accuracy, 100);
    fight.battle.avoid = false;
    // Two actions leave the ally at 110, not 120, so the gain is not added again. The unit himself
    // gets the reduction of 5 but no accuracy.
    for (int action = 0; action < 2; ++action) end_action(fight, fight.player());
    EXPECT_EQ(fight.player(0).Accuracy, 100);
    EXPECT_EQ(fight.player(1).Accuracy, 110);
    EXPECT_EQ(fight.player(0).Damage_Reduction, 5);
}

}  // namespace
