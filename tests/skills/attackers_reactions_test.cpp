/*
 * Checks the curses that a blow leaves on its target and the blessings it brings the attacker.
 * `Wounded` sets one attacker with the skills under test against five enemies, and `hit` hands a
 * chosen damage straight to `NotDead`. `lies_on` then writes effects and changed stats as one
 * line, which `expect` compares with the table. Adding a case therefore means writing the skill,
 * the number of hits and the two lines.
 */
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "skills/blessings.h"

namespace {

// "-32/3:20 damage-20": a curse 32 for three steps with the value 20, and what differs from the basic stats.
std::string lies_on(const Unit_Battle& unit) {
    std::ostringstream text;
    const auto add = [&](const Effect& effect, char sign) {
        text << ' ' << sign << effect.type;
        if (effect.count > 1) text << 'x' << effect.count;
        text << '/' << effect.time;
        // Zeros at the end are dropped, but inner ones stay so that later values keep their
        // places, as in 5,1,1,0,1. Values count from 1; index 0 is not printed.
        int last = 5;
        while (last > 0 && effect.value[last] == 0) --last;
        for (int i = 1; i <= last; ++i) text << (i == 1 ? ':' : ',') << to_text(effect.value[i]);
    };
    // Curses come before blessings, and changed stats follow in the order of the list below.
    // Expected lines must keep to that order, not to the order in which a skill applies things.
    for (const Effect& effect : unit.Unit_passive.Negative) add(effect, '-');
    for (const Effect& effect : unit.Unit_passive.Positive) add(effect, '+');
    // Differences from the basic stats are compared, so a unit built with Defense 100 or
    // Crit_Chance 30 still gives an empty line while nothing touches it.
    const std::pair<const char*, double> changes[] = {
        {"damage", double(unit.Damage - unit.Basic_Damage)},
        {"defense", double(unit.Defense - unit.Basic_Defense)},
        {"speed", double(unit.Speed - unit.Basic_Speed)},
        {"accuracy", unit.Accuracy - unit.Basic_Accuracy},
        {"evasion", unit.Evasion - unit.Basic_Evasion},
        {"chance", unit.Crit_Chance - unit.Basic_Crit_Chance},
        {"crit", unit.Crit_Damage - unit.Basic_Crit_Damage},
        {"ignored", unit.Ignore_Armor - unit.Basic_Ignore_Armor},
        {"reduction", unit.Damage_Reduction - unit.Basic_Damage_Reduction},
    };
    // The plus sign is switched on for the change alone; left on, it would also show in numbers
    // written afterwards.
    for (const auto& [name, change] : changes)
        if (change) text << ' ' << name << std::showpos << change << std::noshowpos;
    // Drops the leading space. An empty text needs the 0, because `substr(1)` on it would throw.
    return text.str().substr(text.str().empty() ? 0 : 1);
}

struct Target {
    const char* passives = "";
    float resist_negative = 0, resist_control = 0;
};

struct Wounded : Fight {
    explicit Wounded(const char* skills, const Target& target = {})
        : Fight{{{.Defense = 100, .passives = skills}},
                {{.Defense = 100, .Crit_Chance = 30, .passives = target.passives}, {}, {}, {}, {}}} {
        // The pointer is static and may still refer to a unit of an earlier fight that no longer
        // exists.
        Battle_Control::NowUnitTurn = &player();
        enemy().resist_negative = target.resist_negative, enemy().resist_control = target.resist_control;
    }
    void hit(bool mag_damage = false, int damage = 100) { hit(enemy(), mag_damage, damage); }
    // No attack is calculated here, so the damage is exactly the given number. Curses that depend
    // on it can be checked by hand: 10 percent of 100 is 10.
    void hit(Unit_Battle& target, bool mag_damage = false, int damage = 100) {
        skills.start(skills.NotDead(&target, &player(), damage, mag_damage));
        run(0.3f);
    }
};

// An attacker left out of a row means that he must have gained nothing, not that he goes
// unchecked.
struct Case {
    const char* skills;
    int hits;
    const char *target, *attacker = "";
};

// A new fight for each case keeps effects from leaking into the next one. Repeated hits go to the
// same target, which shows whether a skill stacks or just renews itself.
void expect(const std::vector<Case>& cases, const Target& on = {}, bool mag_damage = false) {
    for (const auto& [skills, hits, target, attacker] : cases) {
        Wounded fight(skills, on);
        for (int i = 0; i < hits; ++i) fight.hit(mag_damage);
        EXPECT_EQ(lies_on(fight.enemy()), target) << skills;
        EXPECT_EQ(lies_on(fight.player()), attacker) << skills;
    }
}

TEST(AttackersReactionsTest, WhatAHitLeaves) {
    // An x shows stacks: 26_100_10 adds 10 with each of three hits and ends as -26x3/1:30, while
    // 186_5_3 stops at three stacks, 15, after five hits. Without an x a second hit leaves the
    // values alone, as for 32_100_20_3. The random draw is 50, so a chance of 49 fails and one of
    // 50 succeeds. Where both sides get an effect, the attacker's line is the second text, and
    // 136_100_20_3 gives him 4 steps against the target's 3.
    expect({
        {"32_100_20_3", 2, "-32/3:20 damage-20"},
        {"32_49_20_3", 1, ""},
        {"57_10_2", 1, "-57/2:10 speed-10"},
        {"58_10_2_30_5", 2, "-58/2:10,30,5 speed-10"},
        {"59_10_2_30", 1, "-59/2:10,30 defense-30 speed-10"},
        {"70_100_20_3", 2, "-70/3:20 damage-20"},
        {"92_0_0_15_2", 2, "-92/2:15 defense-15"},
        {"112_15_2", 1, "-112/2:15 defense-15 accuracy-15"},
        {"113_6_2", 1, "-113/2:6 damage-6 accuracy-6 evasion-6 ignored-6"},
        {"114_6_2", 1, "-114/2:6 defense-6 accuracy-6 chance-6 reduction-6"},
        {"118_100_20_3_7", 1, "-118/3:20,7 defense-20"},
        {"119_100_20_3_7", 1, "-119/3:20,7 defense-20 accuracy-7"},
        {"136_100_20_3", 2, "-1136/3:20 damage-20 speed-20", "+136/4:20 damage+20 speed+20"},
        {"186_5_3", 5, "-186x3/0:15 accuracy-15"},
        {"186_5_0", 2, "-186/0:5 accuracy-5"},
        {"192_5_3", 2, "-192/3:5 accuracy-5"},
        // What goes on hurting.
        {"26_100_10", 3, "-26x3/1:30"},
        {"242_100_10_3_4_5", 2, "-242/3:10,3,4,5"},
        {"75_50_7_2", 2, "-75/2:50,7 accuracy-7"},
        {"164_100_10_20_3", 2, "-164/3:20,10 defense-20"},
        {"166_100_2_25", 3, "-166x3/2:75"},
        {"170_3_100_5", 1, "-170x3/1:5"},
        {"170_1000000000000_0_5", 1, ""},
        {"220_5_2_100_3", 2, "-220/2:5"},
        {"221_5_2_100_3", 1, "-220/2:5 -221/3"},
        {"221_5_2_0_3", 1, "-220/2:5"},
        // Turns, and whom he attacks.
        {"95_100_1", 2, "-95/2:1"},
        {"143_100_2", 2, "-143/2"},
        {"145_100_2", 2, "-145/2"},
        {"244", 2, ""},
        {"2200_100_2", 1, ""},
        // Several stats, or a whole side.
        {"108_20_3_0_7", 2, "-108/3:20,7 damage-20 speed-7"},
        {"109_20_3_0_7", 1, "-109/3:20,7 damage-20 accuracy-7"},
        {"120_6_20_3", 2, "-120/3:6,20 chance-6 crit-20"},
        {"162_15", 1, "-162/1:15 damage-15"},
        {"162_15", 2, "-162/2:15 damage-15"},
        {"173_1_0_15", 1, ""},
        {"210_5", 2, "-210/1:5,1,1,1,1 damage-5 defense-5 accuracy-5 chance-5"},
        // What the attacker gains.
        {"159_100_10_2", 3, "-1159x2/2:20 defense-20", "+159x2/3:20 defense+20"},
        {"160_100_10_2", 1, "-1160/2:10 damage-10 defense-10", "+160/3:10 damage+10 defense+10"},
        {"213_5_2", 5, "-213x5/2:25 accuracy-25 evasion-25 crit-25"},
        {"215_5_2_100", 2, "-215x2/2:10 accuracy-10 evasion-10 crit-10", "+2015x2/3:10 accuracy+10 evasion+10 crit+10"},
        {"238_100_20_2_1", 2, "-2038/1", "+238/3:20 damage+20"},
        {"239_5_10_7_2", 1, "-2039/2:7 speed-7 accuracy-7", "+239/3:10 ignored+10"},
        {"240_5_10_7_2_100", 1, "-2039/2:7 -2040/2 speed-7 accuracy-7", "+240/3:10 ignored+10"},
        {"240_5_10_7_2_0", 1, "-2039/2:7 speed-7 accuracy-7", "+240/3:10 ignored+10"},
        {"241_5_10_7_2_30", 2, "-2039/2:7 -2041/2:30 speed-7 accuracy-7", "+241/3:10 ignored+10"},
        {"246_100_5_6_2_7", 2, "-2046/1:7 evasion-7", "+246/3:5,6 evasion+5 chance+6"},
    });
}

TEST(AttackersReactionsTest, AWardStopsWhatResistanceDoesNot) {
    // Passive 47 with a chance of 100 keeps off 26, 222 and the curse of 246, but 162 still gets
    // through. What the attacker gains from 246 doesn't depend on the curse landing.
    expect({{"162_15", 1, "-162/1:15 damage-15"},
            {"26_100_10", 1, ""},
            {"222_5_2_100_9_3", 1, ""},
            {"246_100_5_6_2_7", 1, "", "+246/3:5,6 evasion+5 chance+6"}},
           {.passives = "47_100"});
    // Full resistance to negative effects lets 26 and 145 through. It stops 159 for both sides,
    // whereas 239 still strengthens the attacker.
    expect({{"159_100_10_2", 1, ""},
            {"26_100_10", 1, "-26/1:10"},
            {"145_100_2", 1, "-145/2"},
            {"239_5_10_7_2", 1, "", "+239/3:10 ignored+10"}},
           {.resist_negative = 100});
    // Full resistance to control takes out just that part of a mixed skill: 221 still leaves its
    // 220, and 240 its 2039 without the 2040.
    expect({{"145_100_2", 1, ""},
            {"221_5_2_100_3", 1, "-220/2:5"},
            {"238_100_20_2_1", 1, "", "+238/3:20 damage+20"},
            {"240_5_10_7_2_100", 1, "-2039/2:7 speed-7 accuracy-7", "+240/3:10 ignored+10"}},
           {.resist_control = 100});
}

TEST(AttackersReactionsTest, SteadyEyesKeepTheirAccuracy) {
    // Passive 55 removes the accuracy part and leaves the rest of the curse. 186 has no other
    // part, so nothing is laid, and in 210 the fourth value turns from 1 to 0.
    expect({{"109_20_3_0_7", 1, "-109/3:20,7 damage-20"},
            {"186_5_3", 1, ""},
            {"75_50_7_2", 1, "-75/2:50"},
            {"210_5", 1, "-210/1:5,1,1,0,1 damage-5 defense-5 chance-5"},
            {"213_5_2", 1, "-213/2:5 evasion-5 crit-5"}},
           {.passives = "55"});
    // The same curse 75 is counted as lasting damage in both runs, but as a debuff just where it
    // lowers accuracy. Two hits still count once.
    for (bool steady : {true, false}) {
        Wounded fight("75_50_7_2", {.passives = steady ? "55" : ""});
        for (int i = 0; i < 2; ++i) fight.hit();
        EXPECT_EQ(fight.enemy().Count_Damage, 1);
        EXPECT_EQ(fight.enemy().Count_Debuff, steady ? 0 : 1);
    }
}

TEST(AttackersReactionsTest, SomeNeedABlowAndSomeMagic) {
    // The last argument makes the hits magic. The first five skills leave nothing then, though
    // they work with ordinary blows in the long table, or would for 238. 173 is the reverse and
    // needs magic, but with 0 as its first number it leaves nothing even so.
    expect({{"70_100_20_3", 1, ""},
            {"95_100_1", 1, ""},
            {"143_100_2", 1, ""},
            {"162_15", 1, ""},
            {"238_100_20_2_1", 1, ""},
            {"173_1_0_15", 2, "-173/1:15 damage-15 speed-15"},
            {"173_0_0_15", 1, ""}},
           {}, true);
}

TEST(AttackersReactionsTest, TheLatestBlowCounts) {
    for (const auto& [skills, hits, target, attacker] :
         {Case{"60_10_2_30_5", 2, "-60/2:10,60,5 speed-10"}, Case{"242_100_10_3", 2, "-242/3:20,3"},
          Case{"163_100_10_20_3", 2, "-163/3:20,20 defense-20"}}) {
        Wounded fight(skills);
        // Damage of 100 and then 200 makes the part that depends on it 30 and then 60 for skill
        // 60. The line shows 60, so the later value replaces the earlier one and isn't added to
        // it.
        for (int damage : {100, 200}) fight.hit(false, damage);
        EXPECT_EQ(lies_on(fight.enemy()), target) << skills;
    }
    Wounded fight("239_5_40_7_2");
    // The bonus is drawn between 5 and 40. The second draw is smaller and still replaces the
    // first: 12, neither 30 nor 42.
    for (int draw : {30, 12}) {
        script_random({double(draw)});
        fight.hit();
        EXPECT_EQ(fight.player().Ignore_Armor, draw);
    }
}

TEST(AttackersReactionsTest, TrapsFixStatsUntilTheyEnd) {
    Wounded fight("225_100_40_30_4");
    Unit_Battle& unit = fight.enemy();
    fight.hit();
    // The second hit comes with 10, 10 and 5 in place of 40, 30 and 4. It renews the time to 5,
    // while the stats fixed by the first hit stay at 40 and 30.
    fight.player().Pas[0].value = {100, 10, 10, 5};
    fight.hit();
    EXPECT_EQ(lies_on(unit), "-225/5");
    EXPECT_EQ(unit.fire_trap_accuracy, 40);
    EXPECT_EQ(unit.fire_trap_crit_damage, 40);
    EXPECT_EQ(unit.fire_trap_reductionDamage, 30);
    EXPECT_EQ(unit.fire_trap_ignoreDefense, 30);
    EXPECT_EQ(unit.fire_trap_evasion, -1);
}

// Gives the places as digits, so "34" means the fourth and fifth enemy. It reads five places, so
// the fight must have five enemies.
std::string who_has(Fight& fight, int curse) {
    std::string places;
    for (int place = 0; place < 5; ++place)
        if (fight.enemy(place).Unit_passive.Negative.has(curse)) places += std::to_string(place);
    return places;
}

TEST(AttackersReactionsTest, SomeReachWhoStandsBesideOrAll) {
    Wounded fight("222_5_2_100_9_3/107_20_3_100");
    // The ward on place 1 explains its absence from "0234": 107 reaches the whole side but is
    // stopped there.
    fight.enemy(1).Pas[0] = {47, {100}};
    fight.hit(fight.enemy(4));
    EXPECT_EQ(who_has(fight, 220), "4");
    EXPECT_EQ(who_has(fight, 222), "34");  // the third neighbour's place is empty
    EXPECT_EQ(who_has(fight, 107), "0234");
}

TEST(AttackersReactionsTest, TurnsAreTaken) {
    Wounded fight("105_0_0_50/26_100_10/244/2200_100_2");
    Unit_Battle &attacker = fight.player(), &behind = fight.enemy(4);
    // These flags are normally set in the course of a fight; here they stand ready before the
    // first hit.
    attacker.trigger_105 = attacker.second_hit = true;
    Unit_Battle::AnotherPotencialTarget = &fight.enemy(1);
    fight.hit(fight.enemy(1));
    EXPECT_EQ(lies_on(fight.enemy(1)), "-26/1:5 -2044/1");  // counted from half of the damage
    fight.hit(behind);
    EXPECT_EQ(lies_on(behind), "-105/1 -26/1:10 -2044/1 -2200/2");
    // Of the four curses, 26 does damage and the other three cost turns.
    EXPECT_EQ(behind.Count_Skip, 3);
    fight.hit(fight.enemy(2));
    // The 105 was used up on place 4, so a later hit on place 2 doesn't lay it again.
    EXPECT_EQ(who_has(fight, 105), "4");
}

TEST(AttackersReactionsTest, AProvocationTakesTheOthersPlace) {
    Wounded fight("95_100_1");
    // With 2049 already on him, 95 isn't laid beside it, yet the attacker becomes the one who
    // provokes.
    curse(fight.enemy(), {.type = 2049, .time = 1});
    fight.hit();
    EXPECT_EQ(lies_on(fight.enemy()), "-2049/1");
    EXPECT_EQ(fight.enemy().Unit_meduza_provocation, &fight.player());
}

}  // namespace
