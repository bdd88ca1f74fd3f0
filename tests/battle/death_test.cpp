/*
 * Kills fighters in small battles and checks what death changes: it counts once, shakes living
 * neighbours, can pull down a bound comrade, and may be followed by a revival that keeps only part
 * of what the fighter had. A death is started through kill, then game time has to run, because its
 * consequences unfold over time and the expectations would otherwise look too early.
 */
#include <gtest/gtest.h>

#include "fight.h"
#include "skills/blessings.h"

namespace {

// Only starts the death: no time passes here, so the caller must run the fight. The killer is
// player 0 whoever falls, even one of his own side.
void kill(Fight& fight, Unit_Battle& unit) {
    Battle_Control::NowUnitTurn = &fight.player();
    unit.Cur_HP = 0;
    fight.battle.start(fight.battle.Dead(&unit, &fight.player(), false));
}

TEST(DeathTest, NobodyDiesTwice) {
    Fight fight{{{}}, {{}, {}}};
    kill(fight, fight.enemy());
    // This second death comes before any time has passed, the third one a second later. Neither
    // may be counted again.
    kill(fight, fight.enemy());
    fight.run(1);
    kill(fight, fight.enemy());
    fight.run(1);
    EXPECT_EQ(fight.battle.Count_Dead_Enemy, 1);
    EXPECT_EQ(fight.battle.All_Enemy.size(), 1);
    EXPECT_FALSE(fight.enemy().node()->shown());
}

TEST(DeathTest, LivingNeighboursAreShaken) {
    Fight fight{{{}, {}, {}, {}, {}, {}}, {{}, {}, {}, {}, {}, {}}};
    const auto clips = [](auto& slots) {
        std::vector<std::string> all;
        for (auto& unit : slots) all.push_back(unit->node()->animator->state);
        return all;
    };
    const std::string shock = "Unit_Shockwave_";
    // He has no health but is never passed to kill, so he plays no death clip, and being dead he
    // isn't shaken either.
    fight.player(0).Cur_HP = 0;
    kill(fight, fight.player(4));
    kill(fight, fight.enemy(0));
    fight.run(0.6f);
    EXPECT_EQ(
        clips(fight.battle.All_Player_Slots),
        (std::vector<std::string>{"", shock + "left", shock + "left_up", shock + "down", "Unit_Dead", shock + "up"}));
    // The shock reaches slots 1, 3 and 4 around slot 0. Slots 2 and 5 are out of its reach and
    // keep an empty state.
    EXPECT_EQ(clips(fight.battle.All_Enemy_Slots),
              (std::vector<std::string>{"Unit_Dead", shock + "up", "", shock + "left", shock + "left_up", ""}));
}

TEST(DeathTest, WhoIsBoundToHisSideFallsWithItsLastOther) {
    Fight fight{{{}}, {{}, {}}};
    // He is never struck himself: the second death counted below is his, and it ends the battle.
    fight.enemy(1).Unit_passive.Positive.add({.type = 231});
    kill(fight, fight.enemy(0));
    fight.run(3);
    EXPECT_EQ(fight.battle.Count_Dead_Enemy, 2);
    EXPECT_TRUE(fight.battle.EndBattle);
}

TEST(DeathTest, ThePhoenixComesBackWithLessEachTime) {
    // Each return costs 20% of the base 1000, hence 800, 600 and 400, and after 3 returns none is
    // left. The second enemy keeps the side alive while the phoenix lies dead.
    Fight fight{{{}}, {{.Max_HP = 1000, .Damage = 50, .passives = "93_3_20/"}, {}}};
    Unit_Battle& phoenix = fight.enemy();
    phoenix.Unit_passive.Negative.add({.type = 43});
    for (const int type : {37, 5, 86, 11, 12}) phoenix.Unit_passive.Positive.add({.type = type, .value = {10, 20}});
    // Only the current value drops. The base stays 50, and that is what he must have again after
    // his return.
    phoenix.Damage = 1;
    phoenix.trigger_183 = true;
    for (const int health : {800, 600, 400}) {
        phoenix.ressurect = true;
        kill(fight, phoenix);
        fight.run(3);
        EXPECT_EQ(phoenix.Cur_HP, health);
        EXPECT_EQ(fight.battle.All_Enemy.size(), 2);
    }
    EXPECT_EQ(phoenix.res_count_left, 0);
    EXPECT_EQ(phoenix.Damage, 50);
    EXPECT_EQ(phoenix.Max_HP, 1100);
    EXPECT_EQ(phoenix.Damage_Reduction, 10);
    EXPECT_EQ(phoenix.Bonus_Defense, 30);
    EXPECT_FALSE(phoenix.trigger_183);
    EXPECT_TRUE(phoenix.Unit_passive.Negative.empty());
    std::vector<int> kept;
    for (auto& effect : phoenix.Unit_passive.Positive) kept.push_back(effect.type);
    EXPECT_EQ(kept, (std::vector{37, 86, 11}));
}

TEST(DeathTest, WhatDeathTakesLeavesNoTrace) {
    Fight fight{{{}}, {{.passives = "93_1_20/"}, {}}};
    Unit_Battle& phoenix = fight.enemy();
    curse(phoenix, {.type = 162, .time = 9, .value = {10}});
    for (const int type : {69, 86}) bless(phoenix, {.type = type, .time = 9, .value = {10, 20}});
    phoenix.Rising_texts = fight.field->add_child();
    const Ref<Node> wound = phoenix.Rising_texts->add_child();
    phoenix.ressurect = true;
    kill(fight, phoenix);
    fight.run(1);
    EXPECT_FALSE(wound->shown());
    curse(phoenix, {.type = 89, .time = 9, .value = {10}});  // a blow from before his death has its answer late
    EXPECT_TRUE(fight.run_until([&] { return !phoenix.dead_anim; }));
    EXPECT_TRUE(phoenix.Unit_passive.Negative.empty());
    EXPECT_FALSE(phoenix.trigger_162);
    EXPECT_EQ(phoenix.Count_Debuff, 0);
    EXPECT_EQ(phoenix.Count_Buff, 1);
    EXPECT_EQ(phoenix.Speed, 100);
    // One of the two blessings outlived him. The count falls to 0 here, so it was 86, and it was
    // still counted exactly once.
    lift_blessing(phoenix, 86);
    EXPECT_EQ(phoenix.Count_Buff, 0);
}

TEST(DeathTest, AnAngelBringsBackAndProtects) {
    for (const int skill : {232, 233}) {
        // 30 is the share of health given back, 300 of 1000. The last value, 2, is how long the
        // shelter lasts, which only 232 grants.
        const std::string passives = std::to_string(skill) + "_1_30_2/";
        Fight fight{{{.passives = passives.c_str()}, {}}, {{}}};
        (skill == 232 ? Unit_Battle::Unit_passive_232 : Unit_Battle::Unit_passive_233).Left = &fight.player(0);
        fight.player(1).ressurect = true;
        kill(fight, fight.player(1));
        EXPECT_TRUE(fight.run_until([&] { return !fight.player(1).dead_anim; }));
        EXPECT_EQ(fight.player(1).Cur_HP, 300);
        const Effect* shelter = fight.player(1).Unit_passive.Positive.find(232);
        EXPECT_EQ(shelter ? shelter->time : 0, skill == 232 ? 2 : 0);
    }
}

}  // namespace
