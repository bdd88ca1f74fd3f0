// What skills make of a blow before its damage is counted.
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "skills/blessings.h"

namespace {

// One fighter alone against six.
struct Blow {
    Fight fight{{{.Damage = 100}}, {{}, {}, {}, {}, {}, {}}};
    // Refers into fight, so it must stay declared after it; a copied Blow would still point at the
    // fighter of the first.
    Unit_Battle& attacker = fight.player();

    Blow(const char* passives) { take_passives(attacker.Pas, passives); }
    // Runs the attack skills alone and deals no damage. Tests that look at lost health call
    // fight.land() instead.
    void land(int enemy = 0) { fight.skills.Passive_Attack(&attacker, &fight.enemy(enemy)); }
    // The places of those whom it reaches; whole blows come first.
    std::string reached() const {
        // Places are written in the order they were added, so the text also checks the order:
        // "3/12" is a whole blow on 3, then shares for 1 and 2.
        std::string places;
        for (const auto& reached : fight.battle.Other_Targets_phys)
            places += std::to_string(reached.unit->slot_position);
        places += "/";
        for (const auto& reached : fight.battle.Other_Targets_mage)
            places += std::to_string(reached.unit->slot_position);
        return places;
    }
};

TEST(BlowsTest, SkillsAddDamage) {
    struct Case {
        const char* passives;
        int damage;
    };
    // Order counts: 206 writes 450 over what stands there, while 17 adds its 234, a tenth of 2345
    // with the rest cut off. So 17 before 206 gives 450, and after it 450 + 234 = 684. A chance of
    // 50 succeeds and one of 49 fails, which is why 17_49_10 adds nothing.
    for (const auto& [passives, damage] :
         {Case{"17_50_10", 234}, Case{"17_49_10", 0}, Case{"17_100_10/206_50", 450}, Case{"206_50/17_100_10", 684},
          Case{"40_100_10", 100}, Case{"51_20/52_10", 360}, Case{"79_0_10/139_0_0_10", 0}, Case{"83_0_100_30", 30},
          Case{"192_0_0_5", 100}, Case{"235_100_10", 240}, Case{"41_100_10", 100}, Case{"44_100_2_50", 600},
          Case{"176_100_50", 600}, Case{"228_60", 600}, Case{"161", 50}}) {
        Fight fight{{{.Max_HP = 3000, .Damage = 1200, .Defense = 200, .passives = passives}, {}, {}},
                    {{.Class = 0, .Cur_HP = 250}}};
        fight.player().Cur_HP = 2345;
        for (int type : {26, 166}) curse(fight.enemy(), {.type = type});
        if (fight.player().has(161)) {
            // The text "161" carries no numbers, so they are filled in by hand, and the blessing
            // of the same type is laid before the blow.
            fight.player().Pas[0].value = {100, 0, 0, 25};
            bless(fight.player(), {.type = 161});
        }
        fight.skills.Passive_Attack(&fight.player(), &fight.enemy());
        EXPECT_EQ(fight.battle.AddDamage, damage) << passives;
    }
}

TEST(BlowsTest, AnswersAndBlowsAfterAKillAreHarder) {
    Blow answer("79_0_10/139_0_0_20");
    // Marks the attacker as the one who answers. Without it 79 and 139 add nothing, as the 0 for
    // that pair in the test above shows; with it 10 and 20 percent of a Damage of 100 make 30.
    Battle_Control::UnitWithCounterStrike2 = &answer.attacker;
    answer.land();
    EXPECT_EQ(answer.fight.battle.AddDamage, 30);

    Blow after_kill("17_100_50/106_10_40");
    // Set by hand, as nobody is killed in this test.
    after_kill.attacker.trigger_106_kill = true;
    after_kill.land();
    EXPECT_EQ(after_kill.fight.battle.AddDamage, 41);
}

TEST(BlowsTest, ArmourCountsLessForOneBlow) {
    // Each text comes to 20 in total. In the longer ones the parts add up, 5 + 15, and the 30 with
    // a chance of 0 is left out. Ignore_Armor must be 0 again after the blow, or the next one
    // would profit too.
    for (const char* passives : {"76_100_20", "106_20", "227_0_0_0_20", "76_0_30/76_100_5/76_100_15", "106_5/106_15"}) {
        Fight fight{{{.passives = passives}}, {{.Defense = 600}}};
        fight.land();
        EXPECT_EQ(fight.enemy().Cur_HP, 1000 - 60) << passives;  // else 50
        EXPECT_EQ(fight.player().Ignore_Armor, 0) << passives;
    }
}

// What the attack's end gives back is the sum of what its blows have taken.
TEST(BlowsTest, WhatLastsForTheAttackIsRememberedWhole) {
    Blow blow("183_0_0_30/207_40");
    Unit_Battle& unit = blow.attacker;
    bless(unit, {.type = 183, .time = 1});
    blow.fight.enemy().Cur_HP = 500;
    // Enemy 0 has half his health, so 207_40 gives 20 crit damage against him and none against
    // enemy 1. Going 0, 1, 0 adds 20, takes it away and adds it again, and 20 is what remains to
    // be given back.
    for (int enemy : {0, 1, 0}) {
        blow.land(enemy);
        EXPECT_EQ(unit.Ignore_Armor, 30);
        EXPECT_EQ(unit.Crit_Damage, enemy == 0 ? 70 : 50);
        // Takes off 10 so that the next blow has something to fill up to 30 again. The remembered
        // sum is then 30 + 10 + 10 = 50, not 30.
        unit.Ignore_Armor -= 10;
    }
    EXPECT_EQ(unit.trigger_southDragon, 50);
    EXPECT_EQ(unit.trigger_transfer_pain, 20);
    EXPECT_TRUE(unit.trigger_183 && unit.trigger_207);
}

TEST(BlowsTest, AttackersBlessThemselvesOnce) {
    struct Case {
        const char* passives;
        int given, blessing;
        float reduction;
        int speed;
    };
    // The passive is held twice and two blows are landed, yet the amount comes once: speed is 130,
    // not 160. With 506 there are two buffs, the one given and the 5060 that it lays.
    for (const auto& [passives, given, blessing, reduction, speed] :
         {Case{"13_100_20/13_100_20", 0, 13, 20, 100}, Case{"84_100_0_30/84_100_0_30", 0, 84, 0, 130},
          Case{"", 506, 5060, 15, 100}}) {
        Blow blow(passives);
        if (given) bless(blow.attacker, {.type = given, .value = {100, 15}});
        for (int i : {0, 1}) blow.land(i);
        EXPECT_TRUE(blow.attacker.Unit_passive.Positive.has(blessing));
        EXPECT_EQ(blow.attacker.Damage_Reduction, reduction) << blessing;
        EXPECT_EQ(blow.attacker.Speed, speed) << blessing;
        EXPECT_EQ(blow.attacker.Count_Buff, given ? 2 : 1);
    }
}

// Fighter 2 goes from 300 to 400. The attacker has less but doesn't heal himself, fighter 4 with
// 200 can't be healed, and fighter 5 is at 0. Of the two with 300 the earlier is taken.
TEST(BlowsTest, TheWeakestAllyIsHealed) {
    for (const bool by_blessing : {false, true}) {
        Fight fight{
            {{.Cur_HP = 100}, {.Cur_HP = 400}, {.Cur_HP = 300}, {.Cur_HP = 300}, {.Cur_HP = 200}, {.Cur_HP = 0}}, {{}}};
        Unit_Battle& unit = fight.player();
        if (by_blessing) {
            bless(unit, {.type = 516, .value = {10}});
        } else {
            take_passives(unit.Pas, "33_10");
        }
        fight.player(4).block_heal_get = true;
        fight.skills.Passive_Attack(&unit, &fight.enemy());
        std::vector<Decimal> health;
        for (const Fighter& ally : fight.battle.All_Player) health.push_back(ally->Cur_HP);
        EXPECT_EQ(health, (std::vector<Decimal>{100, 400, 400, 300, 200, 0}));
        EXPECT_EQ(unit.StatSlot->heal, 100);
    }
}

TEST(BlowsTest, SkillsCurseTheTarget) {
    struct Case {
        const char* passives;
        int curse, time, value;
    };
    // The place of the time in the text differs by type: it is last in 41_100_10_20_3 but comes
    // before the 35 in 102_100_2_35. The 50 of 44 isn't kept in the curse, so a value of 0 is
    // expected.
    for (const auto& [passives, type, time, value] :
         {Case{"41_100_10_20_3", 41, 3, 20}, Case{"42_100_10_20_3", 42, 3, 20}, Case{"43_100_2", 43, 2, 0},
          Case{"44_100_2_50", 44, 2, 0}, Case{"100_100_2", 100, 2, 0}, Case{"101_100_2", 101, 2, 0},
          Case{"102_100_2_35", 102, 2, 35}, Case{"134_1_15_2", 134, 2, 15}, Case{"135_3_15_2", 135, 2, 15},
          Case{"", 5330, 2, 0}}) {
        for (const bool resists : {false, true}) {
            Blow blow(passives);
            Unit_Battle& target = blow.fight.enemy();
            if (type == 5330) bless(blow.attacker, {.type = 533, .value = {100, 2}});
            // Both resistances are set because the types in the table are not all of one kind.
            if (resists) target.resist_negative = target.resist_control = 100;
            // Shared by all fights, so it is cleared before each blow; a true left by the last
            // case would pass the check below.
            Battle_Control::block_sound_hit = false;
            blow.land();
            const Effect* curse = target.Unit_passive.Negative.find(type);
            EXPECT_EQ(curse == nullptr, resists) << type;
            if (!curse) continue;
            EXPECT_EQ(curse->time, time) << type;
            EXPECT_EQ(curse->value[1], value) << type;
            EXPECT_EQ(curse->source, &blow.attacker) << type;
            EXPECT_TRUE(Battle_Control::block_sound_hit) << type;
        }
    }
}

// Curse 42 isn't laid at all, but its blow still adds 100 damage. Curse 134 is laid and takes 15
// speed, leaving the accuracy alone.
TEST(BlowsTest, WhoCantLoseAccuracyKeepsIt) {
    Blow blow("42_100_10_20_3/134_1_15_2");
    Unit_Battle& target = blow.fight.enemy();
    take_passives(target.Pas, "55");
    blow.land();
    EXPECT_FALSE(target.Unit_passive.Negative.has(42));
    EXPECT_EQ(target.Accuracy, 100);
    EXPECT_EQ(target.Speed, 85);
    EXPECT_EQ(blow.fight.battle.AddDamage, 100);
}

TEST(BlowsTest, TheSecondBlowInARowStuns) {
    Blow blow("131_100_2");
    const auto turns = [&](int enemy) {
        const Effect* stun = blow.fight.enemy(enemy).Unit_passive.Negative.find(131);
        return stun ? stun->time : 0;
    };
    // Enemy 0 is struck twice here, but with enemy 1 in between, so the blows aren't in a row and
    // nobody is stunned. The next blow on 0 follows directly and stuns him for 2.
    for (int enemy : {0, 1, 0}) blow.land(enemy);
    EXPECT_EQ(turns(0), 0);
    blow.land(0);
    EXPECT_EQ(turns(0), 2);
    blow.land(0);
    EXPECT_EQ(turns(0), 2);
    blow.land(0);
    EXPECT_EQ(turns(0), 1);  // who is stunned already
}

TEST(BlowsTest, AMarkGrowsOnOneTarget) {
    Blow blow("56_10_2");
    struct Step {
        int enemy, damage;
    };
    // The blow that lays the mark gains nothing from it. Later ones gain 10 and 20, and the limit
    // of 2 holds it at 20. Striking enemy 1 moves the mark to him, so the return to enemy 0 begins
    // at 0 again.
    for (const auto& [enemy, damage] : {Step{0, 0}, Step{0, 10}, Step{0, 20}, Step{0, 20}, Step{1, 0}, Step{0, 0}}) {
        blow.land(enemy);
        EXPECT_EQ(blow.fight.battle.AddDamage, damage);
        for (int i : {0, 1}) EXPECT_EQ(blow.fight.enemy(i).Unit_passive.Negative.has(56), i == enemy);
    }
}

// The passive is held twice, and the second reaches the next neighbour rather than the same one,
// which gives "54". The warded fighter 5 is among those reached but takes no curse, while 4 gets
// 150. With durable_damage set nothing spreads.
TEST(BlowsTest, PoisonSpreadsEvenToWhoIsWarded) {
    for (const bool lasting : {false, true}) {
        Blow blow("174_100_0_15_3/174_100_0_15_3");
        bless(blow.fight.enemy(5), {.type = 133, .time = 1});
        blow.fight.battle.durable_damage = lasting;
        blow.land();
        EXPECT_EQ(blow.reached(), lasting ? "/" : "/54");
        EXPECT_FALSE(blow.fight.enemy(5).Unit_passive.Negative.has(174));
        const Effect* poison = blow.fight.enemy(4).Unit_passive.Negative.find(174);
        EXPECT_EQ(poison ? poison->value[1] : 0, lasting ? 0 : 150);
    }
}

TEST(BlowsTest, ABlowReachesOthers) {
    struct Case {
        const char* passives;
        int target;
        const char* reached;
    };
    // Places 0 to 2 are the front row and 3 to 5 stand behind them, so 35 on enemy 1 reaches 4,
    // and on 4 nobody. 178_49 reaches nobody because its chance fails. In 110/35/230_1_100 on 0,
    // 110 gives 12, 35 the whole blow on 3, and 230 all five once more.
    for (const auto& [passives, target, reached] : {
             Case{"35", 1, "4/"},
             Case{"35", 4, "/"},
             Case{"92_100", 0, "/34"},
             Case{"92_100", 1, "/345"},
             Case{"92_100", 4, "/"},
             Case{"110", 1, "/02"},
             Case{"110", 3, "/45"},
             Case{"176_100", 5, "/34"},
             Case{"117_100", 0, "/12"},
             Case{"117_100", 4, "/012"},
             Case{"72_0_0_0_100", 2, "/01345"},
             Case{"96_50", 2, "/01345"},
             Case{"178_49", 2, "/"},
             Case{"99_100_3", 0, "/543"},
             Case{"99_100", 0, "/5"},
             Case{"105_100", 0, "/54"},
             Case{"211_9", 0, "/54321"},
             Case{"229_1_100", 0, "/54"},
             Case{"230_1_100", 0, "/12345"},
             Case{"201", 0, "5/"},
             Case{"92_100/110", 0, "/34"},              // once in an attack,
             Case{"110/35/230_1_100", 0, "3/1212345"},  // but not these
             Case{"110/201/110", 0, "/1212"},           // and this one lets others begin anew
         }) {
        Blow blow(passives);
        blow.land(target);
        EXPECT_EQ(blow.reached(), reached) << passives << " on " << target;
    }
}

// With the front standing, 117 on 4 reaches 012. Once those are at 0 health it turns to the others
// in the back row, leaving out the target itself.
TEST(BlowsTest, TheBackRowIsReachedWhenTheFrontHasFallen) {
    Blow blow("117_100");
    for (int i : {0, 1, 2}) blow.fight.enemy(i).Cur_HP = 0;
    blow.land(4);
    EXPECT_EQ(blow.reached(), "/35");
}

TEST(BlowsTest, OthersTakeTheirShare) {
    Blow blow("72_0_0_0_100_40");
    // The full attack, so that damage is dealt: the target loses 100, and the other five 40
    // percent of it.
    blow.fight.land();
    for (int i = 0; i < 6; ++i) EXPECT_EQ(blow.fight.enemy(i).Cur_HP, i == 0 ? 900 : 960) << i;
}

TEST(BlowsTest, WholeBlowsDontGoRoundForEver) {
    Blow blow("201/2010");
    // A whole blow could call for another in its turn. The attack must come to an end with enemies
    // 0 and 5 alone having lost health.
    blow.fight.land();
    for (int i = 0; i < 6; ++i) EXPECT_EQ(blow.fight.enemy(i).Cur_HP < 1000, i == 0 || i == 5) << i;
}

}  // namespace
