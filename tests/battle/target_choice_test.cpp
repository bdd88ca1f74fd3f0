/*
 * Checks how the computer chooses whom to strike: the estimated damage of a blow, the score of a
 * target built on it, the final pick, and a blow that hits a whole side. Small fights are set up,
 * the draws are fixed where chance has a say, and the battle's AI methods are called directly. The
 * expected scores are exact, so a change to the damage formula moves them too.
 */
#include <gtest/gtest.h>

#include "fight.h"

namespace {

TEST(TargetChoiceTest, DamageIsEstimated) {
    struct Estimate {
        const char* why;
        FighterStats attacker, target;
        Decimal damage;
    };
    // Without Crit_Damage the average critical hit adds nothing, so 1000 stays 1000 until the
    // target's stats change it.
    const FighterStats sure{.Damage = 1000, .Crit_Damage = 0};
    // The limits show in the numbers: 95 of Ignore_Armor counts as 80, so 1500 of defence works
    // like 300 and gives the same 750. The two floors multiply, 1000 * 0.25 * 0.2 = 50. Critical
    // hits add chance times extra, 1 + 0.4 * 0.5 = 1.2.
    const std::vector<Estimate> cases = {
        {"plain", sure, {}, 1000},
        {"class advantage, rounded down", {.Class = 0, .Damage = 9, .Crit_Damage = 0}, {.Class = 4}, 10},
        {"defence", sure, {.Defense = 300}, 750},
        {"pierced by at most 80", {.Damage = 1000, .Crit_Damage = 0, .Ignore_Armor = 95}, {.Defense = 1500}, 750},
        {"at least a quarter of a fifth", sure, {.Defense = 90'000, .Damage_Reduction = 95}, 50},
        {"reduction below 0 counts", sure, {.Damage_Reduction = -50}, 1500},
        {"critical hits on average", {.Damage = 1000, .Crit_Chance = 40, .Crit_Damage = 50}, {}, 1200},
        {"at least 5 of 100", {.Damage = 1000, .Crit_Chance = 0, .Crit_Damage = 100}, {}, 1050},
    };
    for (auto& [why, attacker, target, damage] : cases) {
        Fight fight{{attacker}, {target}};
        EXPECT_EQ(fight.battle.AI_Expected_Damage(fight.player(), fight.enemy()), damage) << why;
    }
    Fight lucky{{sure}, {{}}};
    lucky.player().double_damage = 20;
    EXPECT_EQ(lucky.battle.AI_Expected_Damage(lucky.player(), lucky.enemy()), 20'000);
}

// 100 of damage against 10000 of health: a score of 1000 for the share, 10000 off for the health.
TEST(TargetChoiceTest, ScoreWeighsDamageHealthAndLuck) {
    struct Score {
        const char* why;
        FighterStats target;
        float evasion, score;
    };
    // Less than 30 in 100 of health brings 50'000, so 2'999 of 10'000 earns it and 3'000 doesn't.
    // Evasion above 50 costs 50'000; at 80 it costs 2'000'000 instead, not both.
    const std::vector<Score> cases = {
        {"plain", {.Max_HP = 10'000}, 0, -9'000},
        {"no damage", {.Max_HP = 10'000}, 0, -1'000'000},
        {"a kill", {.Damage = 70, .Cur_HP = 100}, 0, 1'008'000},
        {"almost dead", {.Max_HP = 10'000, .Cur_HP = 2'999}, 0, 1'000 + 50'000 - 2'999},
        {"not quite", {.Max_HP = 10'000, .Cur_HP = 3'000}, 0, 1'000 - 3'000},
        {"hard to hit", {.Max_HP = 10'000}, 50.1f, -59'000},
        {"even chances", {.Max_HP = 10'000}, 50, -9'000},
        {"hardly ever hit", {.Max_HP = 10'000}, 80, -2'009'000},
    };
    for (auto& [why, target, evasion, score] : cases) {
        // This row has the same target as the plain one; the attacker differs, whose 1 of damage
        // counts as none.
        Fight fight{{{.Damage = score == -1'000'000 ? 1 : 100, .Crit_Damage = 0}}, {target}};
        fix_random(0);
        fight.enemy().absolut_evasion = evasion;
        EXPECT_EQ(fight.battle.AI_Target_Score(fight.player(), fight.enemy(), {}), score) << why;
    }
}

TEST(TargetChoiceTest, AlliesBringDownTogether) {
    Fight fight{{{.Crit_Damage = 0}, {.Crit_Damage = 0}, {.Crit_Damage = 0}}, {{.Max_HP = 300}, {.slot = 3}}};
    fix_random(0);
    const Fighter attacker = &fight.player(), second = &fight.player(1), third = &fight.player(2),
                  target = &fight.enemy(), other = &fight.enemy(1);
    const auto bonus = [&](const std::vector<Fighter>& forecast) {
        return fight.battle.AI_Target_Score(*attacker, *target, forecast) -
               fight.battle.AI_Target_Score(*attacker, *target, {});
    };
    // Second and third strike before the target's turn, and with the attacker's blow their 100
    // each make up its 300. Both bonuses in this test fit 50'000 / (helpers + 0.5): 20'000 for
    // two, 33'333 for one.
    EXPECT_EQ(bonus({other, second, third, target}), 20'000);
    // The target acts before the third, whose blow no longer counts, and 200 doesn't bring down
    // 300.
    EXPECT_EQ(bonus({second, target, third}), 0);
    target->Cur_HP = 200;
    EXPECT_NEAR(bonus({second}), 50'000 / 1.5, 0.01);
}

TEST(TargetChoiceTest, ForecastHoldsThisRoundAndTheNext) {
    Fight fight{{{.Speed = 100}, {.Speed = 300}}, {{.Speed = 200}, {.Speed = 150}}};
    Battle_Control::NowUnitTurn = &fight.player(1);
    fight.battle.Sort_Unit_Battle = fight.battle.All_Units_Battle;
    fight.enemy(0).already_turn = true;
    fight.enemy(1).Cur_HP = 0;
    const Fighter slow = &fight.player(0), now = &fight.player(1), enemy = &fight.enemy(0);
    // In this round only slow still has a turn to come; then follow two full rounds by speed, 300,
    // 200, 100, without the dead one.
    EXPECT_EQ(fight.battle.Get_Turn_Forecast(2), (std::vector<Fighter>{slow, now, enemy, slow, now, enemy, slow}));
}

TEST(TargetChoiceTest, TheBestOrSeldomTheNext) {
    struct Choice {
        const char* why;
        Decimal health;  // of the better target; the other has 20000
        double draw;
        int effect, chosen;
    };
    // Both would lose the same share, so health decides: at 15'001 the other is 4'999 behind and
    // can still be drawn, at 15'000 he is 5'000 behind and can't.
    for (auto [why, health, draw, effect, chosen] : {Choice{"the better one", 15'001, 15, 0, 1},
                                                     {"the next, one time in seven", 15'001, 14, 0, 0},
                                                     {"never one much worse", 15'000, 14, 0, 1},
                                                     {"nobody who can't be hurt", 15'001, 15, 231, 0}}) {
        Fight fight{{{.Damage = 2}}, {{.Max_HP = 20'000}, {.Max_HP = 20'000, .Cur_HP = health}}};
        if (effect) fight.enemy(1).Unit_passive.Positive.add({.type = effect});
        Battle_Control::NowUnitTurn = &fight.player();
        fight.battle.Targets_for_AI = fight.battle.All_Enemy;
        fix_random(0);
        // Two draws come before the one that decides; below 15 it takes the next best.
        script_random({0, 0, draw});
        fight.battle.AI_Select_Target_Think();
        EXPECT_EQ(Unit_Battle::PotencialTarget, &fight.enemy(chosen)) << why;
        script_random({});
    }
}

TEST(TargetChoiceTest, StormStrikesTheWholeSide) {
    for (const bool succeeds : {true, false}) {
        Fight fight{{{}, {}, {}}, {{.passives = succeeds ? "165_50_60" : "165_49_60"}}};
        Battle_Control::NowUnitTurn = &fight.enemy();
        fight.battle.Targets_for_AI = {&fight.player()};
        fight.battle.start(fight.battle.SelectTargetAttack_AI());
        // Stops at the first loss of health, so a storm must have hit all three by then.
        fight.run_until([&] { return fight.player().Cur_HP < 1000; });
        for (int i : {0, 1, 2}) EXPECT_EQ(fight.player(i).Cur_HP, succeeds ? 940 : i == 0 ? 900 : 1000) << i;
    }
}

}  // namespace
