/*
 * Checks who strikes or acts outside the usual order of turns: counter-strikes by the one who was
 * attacked, and second blows or further turns for the one who has just acted. The cases call the
 * skill directly, wait for the flag that announces the action, then let a short time pass and
 * compare health. Flags of the battle are static in part, so they are set before each try. A
 * chance of 50 succeeds with the roll used here and 49 fails.
 */
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "skills/blessings.h"

namespace {

TEST(CounterStrikeTest, WhoHasTheSkillTwiceAnswersOnce) {
    Fight fight{{{}}, {{.passives = "36_100/36_100"}}};
    fight.battle.avoid = true;
    fight.skills.start(fight.skills.CounterStrike(&fight.enemy(), &fight.player()));
    EXPECT_TRUE(fight.run_until([&] { return fight.battle._isCounterStrike; }));
    EXPECT_TRUE(Unit_Battle::temp_avoid);
    fight.run(0.36f);
    // One blow costs 100, so 900 shows that the second copy of the skill did not strike too.
    EXPECT_EQ(fight.player().Cur_HP, 900);
}

TEST(CounterStrikeTest, TheFirstThatFitsStrikesOrHandsTheTurnOn) {
    struct Case {
        const char* why;
        const char* passives;
        int blessing;
        bool in_turn, answers, strikes;
    };
    // An answer and a strike are two results. If the striker is the one whose turn it is, the call
    // still returns true, but his turn is marked as taken and no blow follows.
    for (const auto& [why, passives, blessing, in_turn, answers, strikes] :
         {Case{"two skills strike once", "139/78", 0, false, true, true},
          Case{"a blessing is enough", "", 237, false, true, true},
          Case{"nobody answers himself", "80", 0, true, true, false},
          Case{"nothing left to strike with", "36", 0, false, false, false}}) {
        Fight fight{{{}}, {{.passives = passives}}};
        Unit_Battle& striker = fight.enemy();
        if (blessing) bless(striker, {.type = blessing, .time = 1});
        Battle_Control::NowUnitTurn = in_turn ? &striker : &fight.player();
        EXPECT_EQ(fight.skills.CounterStrike3(&striker, &fight.player()), answers) << why;
        EXPECT_EQ(fight.battle._isCounterStrike3, strikes) << why;
        EXPECT_EQ(striker.already_turn, in_turn) << why;
        fight.run(0.36f);
        EXPECT_EQ(fight.player().Cur_HP, strikes ? 900 : 1000) << why;
    }
}

TEST(CounterStrikeTest, LeavesHisOwnBlowWhole) {
    Fight fight{{{}, {}}, {{.Speed = 200, .passives = "110_100"}}};
    Battle_Control::NowUnitTurn = &fight.player();
    // He strikes out of turn first and then in his own turn. Skill 110_100 carries each blow in
    // full to the neighbour, so both players lose 2 x 100.
    fight.battle.Attack(&fight.enemy(), &fight.player());  // his own turn comes next
    fight.run(5);
    for (int i : {0, 1}) EXPECT_EQ(fight.player(i).Cur_HP, 800) << i;
}

TEST(SecondActionTest, WhoActsAgain) {
    enum Then { nothing, strikes, strikes_critically, has_a_turn };
    struct Case {
        const char* why;
        const char* passives;
        void (*given)(Fight&);
        Then then;
    };
    const auto as_it_is = [](Fight&) {};
    for (const auto& [why, passives, given, then] : {
             // In round 6, 148_3 fits and 148_4 does not, as 6 divides by 3 but not by 4; 148_0
             // must never fit. Skill 244 looks at the target's health, 500 of 1000, so 50 is
             // enough and 49 is not.
             Case{"a further turn", "24_50", as_it_is, has_a_turn},
             Case{"no luck", "24_49/25_49", as_it_is, nothing},
             Case{"a second blow", "25_50", as_it_is, strikes},
             Case{"two skills, one blow", "25_50/148_1", as_it_is, strikes},
             Case{"it was avoided", "24_50/25_50", [](Fight& f) { f.battle.avoid = true; }, nothing},
             Case{"the turn is handed on", "24_50/25_50", [](Fight& f) { f.battle._skip_turn = true; }, nothing},
             Case{"he sleeps", "25_50", [](Fight& f) { curse(f.player(), {.type = 105, .time = 1}); }, nothing},
             Case{"the target is dead", "25_50/148_1", [](Fight& f) { f.enemy().Cur_HP = 0; }, nothing},
             Case{"it was the second", "25_50/148_1", [](Fight& f) { f.player().second_hit = true; }, nothing},
             Case{"weak enough", "244_50", as_it_is, strikes_critically},
             Case{"too strong", "244_49", as_it_is, nothing},
             Case{"in his round", "148_3", as_it_is, strikes},
             Case{"not in his round", "148_4", as_it_is, nothing},
             Case{"never in his round", "148_0", as_it_is, nothing},
             Case{"after a kill", "106", [](Fight& f) { f.player().trigger_106_kill = true; }, has_a_turn},
             Case{"without a kill", "106", as_it_is, nothing},
             Case{"in rage", "140", [](Fight& f) { f.player().trigger_berserk = true; }, has_a_turn},
         }) {
        Fight fight{{{.passives = passives}}, {{.Cur_HP = 500}}};
        Unit_Battle &unit = fight.player(), &target = fight.enemy();
        Battle_Control::NowUnitTurn = &unit;
        // A value left from the previous case would end the wait below at once.
        Battle_Control::_isAttack = false;
        fight.battle.Round = 6;
        given(fight);
        const Decimal health = target.Cur_HP;
        fight.skills.start(fight.skills.Passive_Second_Hit(&unit, &target));
        // In the case where the blow was already the second, the flag goes in as true and has to
        // come out as false, so the skill must reset it.
        EXPECT_EQ(unit.second_hit || unit.trigger_106_kill, then != nothing) << why;
        if (then != nothing) fight.run_until([&] { return fight.battle.check_turn || Battle_Control::_isAttack; });
        EXPECT_EQ(fight.battle.check_turn, then == has_a_turn) << why;
        // A further turn brings no blow of its own to measure, so the health check is skipped.
        if (then == has_a_turn) continue;
        fight.run(0.36f);
        EXPECT_EQ(health - target.Cur_HP, then == strikes ? 100 : then == strikes_critically ? 150 : 0) << why;
        EXPECT_FALSE(unit.trigger_berserk) << why;
    }
}

TEST(SecondActionTest, AStrikeInHisRoundHardensHimOnce) {
    Fight fight{{{.passives = "149_3_20_2"}}, {{}}};
    fight.battle.Round = 3;
    for (int time : {2, 2}) {
        // Without this reset the second pass would count as the end of a second blow.
        fight.player().second_hit = false;
        fight.skills.start(fight.skills.Passive_Second_Hit(&fight.player(), &fight.enemy()));
        Effect& shield = *fight.player().Unit_passive.Positive.find(149);
        // The time is read and set to 1 in one step, so the next pass can show that it is renewed
        // to 2. Damage_Reduction stays at 20 and must not grow to 40.
        EXPECT_EQ(std::exchange(shield.time, 1), time);
        EXPECT_EQ(fight.player().Damage_Reduction, 20);
    }
}

}  // namespace
