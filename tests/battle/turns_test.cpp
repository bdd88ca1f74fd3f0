/*
 * Runs small battles to check the order of turns, the gauges, victory and defeat, the clock, and
 * effects that act between turns. A step such as NewTurn or StartWave is handed to start and goes
 * on as the test lets game time pass. Several tests halt halfway, change health or the clock by
 * hand, and then run on to see what the battle makes of it.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "fight.h"
#include "heroes/unit.h"
#include "skills/blessings.h"

namespace {

std::vector<Fighter> fighters(std::initializer_list<Unit_Battle*> units) { return {units.begin(), units.end()}; }

TEST(TurnsTest, TheFastestActsFirstAndEqualsKeepTheirOrder) {
    Fight fight{{{.Speed = 120}, {.Speed = 150}}, {{.Speed = 120}}};
    EXPECT_EQ(fight.battle.All_Units_Battle, fighters({&fight.player(1), &fight.player(0), &fight.enemy()}));
}

TEST(TurnsTest, GaugesShowTheOrderOfTheTurnsToCome) {
    Fight fight{{{.Speed = 400}, {.Speed = 300}}, {{.Speed = 200}, {.Speed = 100}, {.Speed = 50}}};
    for (auto& unit : fight.battle.All_Units_Battle) unit->Speed_Unit_Fill = fight.field->add_child();
    fight.player(0).already_turn = true;
    fight.enemy(2).Cur_HP = 0;
    // Health set by hand isn't counted as a death, so the count is set too. Four of five are left
    // and the gauges step by a quarter; the fastest has had his turn and waits last, at 0.25.
    fight.battle.Count_Dead_Enemy = 1;
    fight.battle.RefreshTurnOrderBar();
    std::vector<float> gauges;
    for (auto& unit : fight.battle.All_Units_Battle) gauges.push_back(unit->Speed_Unit_Fill->fill);
    EXPECT_EQ(gauges, (std::vector<float>{0.25f, 1, 0.75f, 0.5f, 1}));  // who is dead keeps his
}

TEST(TurnsTest, ASideWinsWhenTheOtherHasFallen) {
    for (const bool wins : {true, false}) {
        const FighterStats strong{.Max_HP = 5000, .Damage = 400}, weak;
        Fight fight{{wins ? strong : weak, weak}, {wins ? weak : strong, weak}};
        EXPECT_EQ(fight.run_to_end(), wins);
        EXPECT_EQ(fight.battle.All_Player.empty(), !wins);
        EXPECT_EQ(wins ? fight.battle.Count_Dead_Enemy : fight.battle.Count_Dead_Player, 2);
    }
}

TEST(TurnsTest, WhoeverHasntWonAfterTwentyRoundsLoses) {
    Fight fight{{{.Damage = 1}}, {{.Damage = 1}}};
    EXPECT_FALSE(fight.run_to_end());
    // The counter has stepped past 20 when the battle is called off; twenty blows of 1 leave 980
    // of 1000.
    EXPECT_EQ(fight.battle.Round, 21);
    EXPECT_EQ(fight.player().Cur_HP, 980);
    EXPECT_EQ(fight.enemy().Cur_HP, 980);
}

// What every fighter has dealt, taken and left, and how long it lasted.
std::vector<Decimal> course_of_battle(int seed) {
    const std::vector<FighterStats> side(6, {.Class = 2, .Accuracy = 80, .Evasion = 10, .Crit_Chance = 30});
    Fight fight{side, side};
    // Lets chance decide again, or the seed would change nothing.
    fix_random({});
    seed_random(seed);
    const int wins = fight.run_to_end();
    // The braces make a list of two entries, the outcome and the round, not one value repeated.
    std::vector<Decimal> course{wins, fight.battle.Round};
    for (auto& unit : fight.battle.All_Units_Battle)
        course.insert(course.end(), {unit->StatSlot->damage, unit->StatSlot->getdamage, unit->Cur_HP});
    return course;
}

TEST(TurnsTest, TheSameSeedGivesTheSameBattle) {
    EXPECT_EQ(course_of_battle(1), course_of_battle(1));
    // If the seed were ignored, the check above would still pass, but this one wouldn't.
    EXPECT_NE(course_of_battle(1), course_of_battle(2));
}

TEST(TurnsTest, WhenTheTimeOfTheArenaIsUpNoOtherTurnBegins) {
    Fight fight{{{}}, {{}}};
    fight.battle.Text_Timer_Arena = fight.field->add_child();
    fight.battle.auto_battle = true;
    fight.battle.start(fight.battle.StartWave());
    EXPECT_EQ(fight.battle.timer_arena, 300);
    // A tenth of a second later 65.4 are left, shown as 1:05 with the fraction cut off.
    fight.battle.timer_arena = 65.5f;
    advance(0.1f);
    EXPECT_EQ(fight.battle.Text_Timer_Arena->text, "1:05");

    fight.battle.timer_arena = 0.01f;
    fight.run(0.1f);
    EXPECT_TRUE(fight.battle.EndBattle);
    fight.run(2);  // the blow under way still falls
    // The sum notices a blow from either side.
    const Decimal left = fight.player().Cur_HP + fight.enemy().Cur_HP;
    fight.run(10);
    EXPECT_EQ(fight.player().Cur_HP + fight.enemy().Cur_HP, left);
}

// An enemy whom the fire has killed, too, comes back to life meanwhile.
TEST(TurnsTest, WhoBurnsToDeathHasNoTurnLeft) {
    // The second fighters keep both sides standing, so the battle goes on after the first has
    // burnt.
    Fight fight{{{.Speed = 200, .passives = "171_100_1000/"}, {}}, {{.passives = "93_1_20/"}, {}}};
    fight.battle.auto_battle = true;
    fight.battle.start(fight.battle.NewTurn());
    EXPECT_TRUE(fight.run_until([&] { return Battle_Control::NowUnitTurn != &fight.player(); }));
    EXPECT_EQ(fight.player().node()->animator->state, "Unit_Dead");
}

TEST(TurnsTest, TheHealerHealsWhoHasTheSmallestShareLeft) {
    // Both wounded have a fifth left, 20 of 100 and 1000 of 5000; of equals the one listed first
    // is healed.
    Fight fight{
        {{.Damage = 500}},
        {{.Max_HP = 1000, .passives = "248_30/"}, {.Max_HP = 100, .Cur_HP = 20}, {.Max_HP = 5000, .Cur_HP = 1000}}};
    Unit_Battle::Unit_passive_248.Right = &fight.enemy(0);
    fight.strike();
    EXPECT_EQ(fight.enemy(1).Cur_HP, 100);  // as much as he can have
    // This is 30 in 100 of the blow's 500. The statistic takes the whole 150, though 80 were
    // enough to fill him up.
    EXPECT_EQ(fight.enemy(0).StatSlot->heal, 150);
    EXPECT_EQ(fight.enemy(2).Cur_HP, 1000);
}

TEST(TurnsTest, TheHealerComesTooLateForWhoHasFallen) {
    Fight fight{{{}}, {{.passives = "248_30/"}, {.Cur_HP = 20}}};
    Unit_Battle::Unit_passive_248.Right = &fight.enemy(0);
    fight.land();
    // He falls after the blow has landed but before the healing reaches him, and it must not raise
    // him.
    fight.enemy(1).Cur_HP = 0;
    fight.run(5);
    EXPECT_EQ(fight.enemy(1).Cur_HP, 0);
}

TEST(TurnsTest, TheWorldBossGrowsWithEachRound) {
    Fight fight{{{}}, {{.slot = 4, .Crit_Damage = 50}}};
    LoadData_Battle::battle_type = boss_battle;
    fight.battle.TempBossUnit = fight.field->add_child()->add<Unit>();
    fight.battle.Text_Boss_Up = fight.field->add_child();
    fight.enemy().resist_control = 10;
    // The round is set straight to 6, so a single call has to bring the boss to that round's level
    // and stars and add 8 to his Crit_Damage of 50.
    fight.battle.Round = 6;
    fight.battle.CheckNewRound();
    EXPECT_EQ(fight.enemy().Level, 50);
    EXPECT_EQ(fight.enemy().Star, 6);
    EXPECT_EQ(fight.enemy().Crit_Damage, 58);
    EXPECT_EQ(fight.enemy().Max_HP, 1);
    EXPECT_GT(fight.enemy().Damage, 99);
    EXPECT_EQ(fight.battle.Text_Boss_Up->text, localized("BossUp", 6));
}

TEST(TurnsTest, WhoLosesHisTurnGivesTheNextOneBlow) {
    Fight fight{{{.Speed = 200}}, {{}}};
    curse(fight.player(), {.type = 43, .time = 1});
    fight.battle.start(fight.battle.NewTurn());
    fight.run(1.2f);
    // Just one blow of 100 fits into this time: the enemy's, after the lost turn has passed.
    EXPECT_EQ(fight.player().Cur_HP, 900);
}

}  // namespace
