/*
 * Puts a finger on fighters and checks whether that attacks, opens the information or does
 * nothing. touch gives the turn to the player's first unit, marks the possible targets, presses,
 * lets time pass and lets go. A press of 0.3 seconds is still a tap, one of 0.54 is a hold. The
 * press timer, the click block and the attack flag are static, so touch clears the last two before
 * it presses.
 */
#include <gtest/gtest.h>

#include "fight.h"
#include "skills/blessings.h"

namespace {

// A finger on a fighter while the player's first unit is in turn.
void touch(Fight& fight, Unit_Battle& unit, float time) {
    Battle_Control::NowUnitTurn = &fight.player();
    fight.battle.start(fight.battle.CheckWhoCanBeAttacked());
    // A click block or attack left over from an earlier fight would swallow the press, as these
    // are static.
    Unit_Battle::Block_Click = Battle_Control::_isAttack = false;
    unit.Event_Point_Down();
    fight.run(time);
    // Stands for lifting the finger. The 0.36 seconds after it give the blow time to land.
    unit.ShowInfo();
    fight.run(0.36f);
}

TEST(ChosenByHandTest, TapAttacksAndHoldTells) {
    struct Finger {
        const char* why;
        int enemy;  // -1 for the own unit
        float time;
        bool attacks, tells;
    };
    for (auto [why, enemy, time, attacks, tells] : {Finger{"tap on a target", 0, 0.3f, true, false},
                                                    {"hold on a target", 0, 0.54f, false, true},
                                                    {"tap behind the front row", 1, 0.3f, false, false},
                                                    {"hold behind the front row", 1, 0.54f, false, true},
                                                    {"tap on the own unit", -1, 0.3f, false, false},
                                                    {"hold on the own unit", -1, 0.54f, false, true}}) {
        // A new fight for each case, so health lost in one can't count in the next. Slot 0 is in
        // front and shields slot 3 from a tap, but not from a hold.
        Fight fight{{{}}, {{.slot = 0}, {.slot = 3}}};
        Unit_Battle& unit = enemy < 0 ? fight.player() : fight.enemy(enemy);
        touch(fight, unit, time);
        EXPECT_EQ(unit.Cur_HP, attacks ? 900 : 1000) << why;
        EXPECT_EQ(fight.battle.unit_in_frame, tells ? &unit : nullptr) << why;
    }
}

TEST(ChosenByHandTest, NoSecondBlowWhileOneIsOnItsWay) {
    Fight fight{{{}}, {{}}};
    touch(fight, fight.enemy(), 0.1f);
    // A second tap at once. It must cost no more health, so 900 and not 800, and must not leave
    // the press timer running, for that would hold up the battle's buttons.
    fight.enemy().Event_Point_Down();
    fight.enemy().ShowInfo();
    fight.run(0.36f);
    EXPECT_EQ(fight.enemy().Cur_HP, 900);
    EXPECT_FALSE(Battle_Control::activateTimerShowInfo);
}

TEST(ChosenByHandTest, HoldAfterTheBattleOpensNothing) {
    Fight fight{{{}}, {{}}};
    // Set before the touch, so the hold runs its full time in a battle that is already over.
    fight.battle.EndBattle = true;
    touch(fight, fight.enemy(), 0.54f);
    EXPECT_FALSE(fight.battle.unit_in_frame);
    EXPECT_FALSE(Battle_Control::blockAttackInfo);
}

// The target's answer to a free attack comes late.
TEST(ChosenByHandTest, TheTurnStaysWithWhoIsYetToChoose) {
    Fight fight{{{.Damage = 500, .Speed = 200, .passives = "103_100_20/"}},
                {{}, {.Cur_HP = 500, .passives = "219_50_20/"}}};
    curse(fight.player(), {.type = 26, .time = 3, .value = {10}});
    fight.battle.start(fight.battle.NewTurn());
    // Long enough for the late answer. Enemy 1 loses 100 to the free attack and gets 200 back,
    // which shows that both have happened before the turn is checked.
    fight.run(8);
    EXPECT_EQ(fight.enemy(1).Cur_HP, 500 - 100 + 200);
    EXPECT_EQ(fight.battle.Round, 1);
    // The answer must neither hand on the turn nor leave the clicks blocked, or the player could
    // not choose a target any more.
    EXPECT_TRUE(Battle_Control::NowUnitTurn == &fight.player() && !Unit_Battle::Block_Click);
}

TEST(ChosenByHandTest, StormStrikesAllWhoeverIsTapped) {
    Fight fight{{{.passives = "165_100_60"}}, {{}, {}}};
    touch(fight, fight.enemy(1), 0.1f);
    // Stops at the first loss of the tapped enemy. The other one must have lost its 60 by the same
    // moment, without being tapped.
    fight.run_until([&] { return fight.enemy(1).Cur_HP < 1000; });
    for (int i : {0, 1}) EXPECT_EQ(fight.enemy(i).Cur_HP, 940) << i;
}

}  // namespace
