/*
 * Checks the blows a unit takes once its own attack is over: from whoever marked it, from units
 * linked to it, from the fallen and from guardians. A test sets marks, links and triggers by hand,
 * then settle() names the acting unit, starts the after-attack routine and runs the fight before
 * health is read. Many tests settle twice, to show that a strike is used up by the first time. The
 * acting unit, the chosen target and the holders of the fallen and the guardians are static, so
 * they are shared beyond a single Fight.
 */
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "skills/blessings.h"

namespace {

void settle(Fight& fight, Unit_Battle& acting) {
    // The acting unit goes both into the static turn and into the routine as its argument, so the
    // two must name the same unit.
    Battle_Control::NowUnitTurn = &acting;
    fight.skills.start(fight.skills.Passive_After_Attack_Get_Damage(&acting));
    fight.run(8);
}

// What each of a side has lost.
std::string losses(const std::array<Fighter, 6>& side) {
    // Empty slots are skipped, so the text has one number for each unit in slot order, with a
    // space after the last too. A dead unit that still has its slot counts with its whole health.
    std::string text;
    for (const Fighter& unit : side)
        if (unit) text += to_text(unit->Max_HP - unit->Cur_HP) + " ";
    return text;
}

TEST(CursersTest, WhoLaidAMarkStrikesOnce) {
    struct Case {
        int mark;
        // A pointer to a member lets a row choose which link is set. Marks 45 and 46 share one
        // link, and so do 157 and 158.
        Fighter Unit_Battle_Passive::*link;
        int lost;
    };
    for (const auto& [mark, link, lost] :
         {Case{45, &Unit_Battle_Passive::Passive_Unit_45, 50}, Case{46, &Unit_Battle_Passive::Passive_Unit_45, 50},
          Case{69, &Unit_Battle_Passive::Passive_Unit_69, 50}, Case{157, &Unit_Battle_Passive::Passive_Unit_157, 40},
          Case{158, &Unit_Battle_Passive::Passive_Unit_157, 50}}) {
        // The reduction of 20 stays for marks 157 and 158 and tells them apart: 157 takes 50 less
        // 20 percent, which is 40, while 158 takes the full 50. For the marks below 100 it is
        // cleared.
        Fight fight{{{.Damage_Reduction = 20}}, {{}}};
        Unit_Battle& acting = fight.player();
        if (mark < 100) acting.Damage_Reduction = 0;
        curse(acting, {.type = mark, .value = {50}});
        acting.Unit_passive.*link = &fight.enemy();
        // A second strike would double the loss, so the expected numbers also prove that the first
        // settling used up the mark.
        for (int turn = 0; turn < 2; ++turn) settle(fight, acting);
        EXPECT_EQ(1000 - acting.Cur_HP, lost) << mark;
        EXPECT_TRUE(acting.Unit_passive.Negative.empty()) << mark;
    }
}

TEST(CursersTest, TheAttackersSkillsDontStrengthenTheRevenge) {
    Fight fight{{{}}, {{}}};
    fight.battle.AddDamage = 300;  // to the blow that is answered
    curse(fight.player(), {.type = 157, .value = {100}});
    fight.player().Unit_passive.Passive_Unit_157 = &fight.enemy();
    settle(fight, fight.player());
    // The loss is 100, with nothing of the 300 in it.
    EXPECT_EQ(fight.player().Cur_HP, 900);
}

TEST(CursersTest, ADeadLayerStrikesNoMore) {
    Fight fight{{{}}, {{.Cur_HP = 0}}};
    Unit_Battle& acting = fight.player();
    for (const int mark : {69, 157}) curse(acting, {.type = mark, .value = {50}});
    acting.Unit_passive.Passive_Unit_69 = acting.Unit_passive.Passive_Unit_157 = &fight.enemy();
    settle(fight, acting);
    EXPECT_EQ(acting.Cur_HP, 1000);
    // Neither mark has drawn a strike, yet they end differently: 69 stays on the unit, while 157
    // is taken off even though its layer is dead.
    EXPECT_TRUE(acting.Unit_passive.Negative.has(69));
    EXPECT_FALSE(acting.Unit_passive.Negative.has(157));
}

TEST(CursersTest, ALostTurnIsCountedOnce) {
    Fight fight{{{}}, {{}}};
    Unit_Battle& acting = fight.player();
    for (const int mark : {46, 46, 10046, 630}) curse(acting, {.type = mark, .time = 1}, again::stands_beside);
    acting.Unit_passive.Passive_Unit_45 = &fight.enemy();
    settle(fight, acting);
    settle(fight, acting);
    EXPECT_EQ(acting.Count_Skip, 1);  // the blows have woken him up
    // Four curses were laid, but after the blows only the turn of 10046 is still counted, since
    // dropping that one brings the count to zero.
    drop_curse(acting, 10046);
    EXPECT_EQ(acting.Count_Skip, 0);
}

TEST(LinksTest, WhoIsLinkedStrikesOnce) {
    struct Case {
        const char* passives;
        // Lambdas that capture nothing turn into plain function pointers, so a row can carry its
        // own way of setting triggers and links.
        void (*link)(Unit_Battle& acting, Fighter striker);
        const char* lost;
    };
    // The four numbers belong to the four players, with the acting one first. An unnamed passive
    // with trigger 116 hits him and the next two, while 104_0_30 takes 30 from all four. The 15 of
    // 162_0_15 costs 150 of his 1000 health, and trigger_robot is itself the amount owed, 60. The
    // row for 193 sets two triggers and expects no loss, so it only shows that both are lowered.
    for (const auto& [passives, link, lost] : {
             Case{"",
                  [](Unit_Battle&acting, Fighter striker) {
                      acting.trigger_116 = true;
                      acting.Unit_passive.Passive_Unit_116 = striker;
                  },
                  "100 100 100 0 "},
             Case{"104_0_30",
                  [](Unit_Battle&acting, Fighter striker) {
                      acting.trigger_104 = true;
                      acting.Unit_passive.Passive_Unit_104 = striker;
                  },
                  "30 30 30 30 "},
             Case{"162_0_15",
                  [](Unit_Battle&acting, Fighter striker) {
                      acting.trigger_162 = true;
                      acting.Unit_passive.Passive_Unit_162 = striker;
                      Unit_Battle::PotencialTarget = striker;
                  },
                  "150 0 0 0 "},
             Case{"192_10_2_7",
                  [](Unit_Battle&acting, Fighter striker) {
                      acting.trigger_193 = true;
                      acting.Unit_passive.Passive_Unit_193 = striker;
                  },
                  "70 0 0 0 "},
             Case{"193",
                  [](Unit_Battle&acting, Fighter striker) {
                      acting.trigger_193 = acting.trigger_194 = true;
                      acting.Unit_passive.Passive_Unit_193 = striker;
                  },
                  "0 0 0 0 "},
             Case{"",
                  [](Unit_Battle&acting, Fighter striker) {
                      acting.trigger_robot = 60;
                      acting.Unit_passive.Passive_Unit_196 = striker;
                  },
                  "60 0 0 0 "},
             Case{"236_0_0_40",
                  [](Unit_Battle&acting, Fighter striker) {
                      acting.trigger_236 = true;
                      acting.Unit_passive.Passive_Unit_236 = striker;
                  },
                  "40 0 0 0 "},
         }) {
        Fight fight{{{}, {}, {}, {}}, {{.passives = passives}}};
        link(fight.player(), &fight.enemy());
        for (int turn = 0; turn < 2; ++turn) settle(fight, fight.player());
        EXPECT_EQ(losses(fight.battle.All_Player_Slots), lost) << passives;
        EXPECT_FALSE(fight.battle.damage_new_turn_meduza);
        EXPECT_FALSE(fight.player().trigger_193 || fight.player().trigger_194);
        // The 10 in 192_10_2_7 lowers Accuracy once, from 100 to 90, though the unit settles
        // twice.
        EXPECT_EQ(fight.player().Accuracy, std::string(passives) == "192_10_2_7" ? 90 : 100);
    }
}

TEST(LinksTest, WhoStruckHimselfLeavesItAtThat) {
    Fight fight{{{}}, {{}}};
    Unit_Battle& acting = fight.player();
    acting.trigger_116 = true;
    // The unit is its own striker here. The first settling takes nothing and also holds back the
    // 60 owed to the other link, which then falls due in the second: 1000 - 60 = 940.
    acting.Unit_passive.Passive_Unit_116 = &acting;
    acting.trigger_robot = 60;
    acting.Unit_passive.Passive_Unit_196 = &fight.enemy();
    settle(fight, acting);
    EXPECT_EQ(acting.Cur_HP, 1000);
    settle(fight, acting);
    EXPECT_EQ(acting.Cur_HP, 940);
}

TEST(LinksTest, HeHealsByWhatHeWillTake) {
    Fight fight{{{}}, {{.Cur_HP = 300}}};
    Unit_Battle &acting = fight.player(), &striker = fight.enemy();
    // The bonus must not raise this healing: the striker goes from 300 to 500, by exactly the 200
    // that the acting unit then loses.
    striker.bonus_heal = 50;
    acting.trigger_dark_armor = 200;
    acting.Unit_passive.Passive_Unit_243 = &striker;
    settle(fight, acting);
    EXPECT_EQ(striker.Cur_HP, 500);
    EXPECT_EQ(striker.StatSlot->heal, 200);
    EXPECT_EQ(acting.Cur_HP, 800);
    EXPECT_FALSE(acting.Unit_passive.Passive_Unit_243);
}

TEST(FallenTest, EachSidesFallenStrikesInARunOfItsOwn) {
    Fight fight{{{.passives = "197_0_2"}, {}, {}, {}, {}, {}}, {{.passives = "199"}, {}, {}, {}, {}, {}}};
    for (Unit_Battle* fallen : {&fight.player(), &fight.enemy()}) {
        fallen->Cur_HP = 0;
        // The fallen leave the list of their side but keep their slot, which is why the losses
        // below begin with 1000.
        std::erase(fight.battle.allies(*fallen), Fighter(fallen));
        Unit_Battle::Unit_passive_199.of(*fallen) = fallen;
    }
    fight.player().trigger_197 = fight.enemy().trigger_199 = true;
    settle(fight, fight.player(1));
    // The enemies are counted because the test doesn't fix which two are hit; the 2 comes from
    // 197_0_2. The other side's fallen is still held after this run, and his strike at the five
    // living players comes with the next settling.
    int struck = 0;
    for (const Fighter& unit : fight.battle.All_Enemy) struck += unit->Cur_HP == 900;
    EXPECT_EQ(struck, 2);
    EXPECT_EQ(fight.player(1).Cur_HP, 1000);
    EXPECT_TRUE(Unit_Battle::Unit_passive_199.Right);
    settle(fight, fight.player(1));
    EXPECT_EQ(losses(fight.battle.All_Player_Slots), "1000 100 100 100 100 100 ");
    EXPECT_FALSE(Unit_Battle::Unit_passive_199.Left || Unit_Battle::Unit_passive_199.Right);
}

TEST(FallenTest, ADeadTargetLeavesNobodyInWait) {
    // Nobody is erased from a list here, so the strike of the fallen player meets a dead enemy as
    // well. The list of targets must still be empty afterwards and the holder released.
    Fight fight{{{.Cur_HP = 0}}, {{.Cur_HP = 0}, {}}};
    Unit_Battle::Unit_passive_199.Left = &fight.player();
    fight.player().trigger_199 = true;
    settle(fight, fight.enemy(1));
    EXPECT_TRUE(fight.battle.Other_Targets_mage.empty());
    EXPECT_EQ(fight.enemy(1).Cur_HP, 1000);
    EXPECT_FALSE(Unit_Battle::Unit_passive_199.Left);
}

TEST(GuardiansTest, TheyPayAndStrike) {
    struct Case {
        const char* passives;
        int health;
        bool immortal, own_side;
        int left, attackers_loss;
    };
    // The third value is the price in percent of health: 10 percent of 1000 leaves 900. An
    // immortal guardian pays nothing and still strikes, and one whose own side attacked pays
    // without striking. With 100 health the price kills him, so no strike follows and his side's
    // list shrinks to one.
    for (const auto& [passives, health, immortal, own_side, left, attackers_loss] :
         {Case{"250_0_0_10", 1000, false, false, 900, 0}, Case{"251_0_0_10_100", 1000, false, false, 900, 100},
          Case{"251_0_0_10_100", 1000, true, false, 1000, 100}, Case{"251_0_0_10_100", 1000, false, true, 900, 0},
          Case{"251_0_0_10_100", 100, false, false, 0, 0}}) {
        Fight fight{{{}}, {{.Cur_HP = health, .passives = passives}, {}}};
        Unit_Battle& guardian = fight.enemy(0);
        Unit_Battle& acting = own_side ? fight.enemy(1) : fight.player();
        // The same holder serves guardians with passive 250 and with 251; only the trigger
        // differs.
        Unit_Battle::Unit_passive_250.Right = &guardian;
        (guardian.has(250) ? guardian.trigger_250 : guardian.trigger_251) = true;
        if (immortal) bless(guardian, {.type = 169, .time = 1});
        settle(fight, acting);
        EXPECT_EQ(guardian.Cur_HP, left) << passives;
        EXPECT_EQ(1000 - acting.Cur_HP, attackers_loss) << passives;
        EXPECT_FALSE(guardian.trigger_250 || guardian.trigger_251);
        EXPECT_EQ(fight.battle.All_Enemy.size(), left > 0 ? 2 : 1);
    }
}

}  // namespace
