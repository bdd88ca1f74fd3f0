/*
 * Checks what skills do when a fighter dies: gifts are withdrawn, killers are marked or rewarded,
 * the dead may come back, and those who remain lose or gain strength. A helper plays a death in
 * two steps, first the skills of the dead and his killer, then those of each witness on both
 * sides. Cases that depend on the battle's own handling of a death start that instead. Several
 * holders of skills are static and shared by side, so a case sets those it relies on.
 */
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "battle/battle_leader.h"
#include "skills/blessings.h"
#include "skills/stats.h"

namespace {

// Only what skills make of it: the dead stays in his place.
void fall(Fight& fight, Unit_Battle& dead, Unit_Battle& killer, bool mag_damage = false) {
    // Health must be 0 before the skills start, as they are asked about a fighter who has already
    // fallen.
    dead.Cur_HP = 0;
    fight.skills.start(fight.skills.Passive_Dead_Not_Live(&dead, &killer, mag_damage));
    fight.run(8);
    // Whoever comes back is not mourned, so the witnesses' skills must not run for him.
    if (dead.ressurect) return;
    for (const auto* side : {&fight.battle.All_Player, &fight.battle.All_Enemy})
        for (const Fighter& witness : *side) {
            // The dead is still in his side's list and so is a witness of his own death, which
            // some cases rely on. The loop walks the live lists, so a skill started here must not
            // add or remove fighters.
            fight.skills.start(fight.skills.Passive_Dead_Still_Live(witness, &dead));
            fight.run(1);
        }
}

Effects& blessings(Unit_Battle& unit) { return unit.Unit_passive.Positive; }
Effects& curses(Unit_Battle& unit) { return unit.Unit_passive.Negative; }

TEST(WithdrawnTest, WhatAFighterGaveGoesWithHim) {
    for (const int type : {37, 85, 86, 87, 97}) {
        const std::string passives = std::to_string(type) + "_10_20";
        Fight fight{{{.passives = passives.c_str()}, {.Defense = 100}}, {{}}};
        Unit_Battle& ally = fight.player(1);
        // The ally holds the blessing that the passive of the same type would have given him, so
        // the giver's death has something to withdraw.
        bless(ally, {.type = type, .value = {10, 20}});
        fall(fight, fight.player(0), fight.enemy());
        EXPECT_TRUE(blessings(ally).empty()) << type;
        // Besides the blessing itself, the counter and the stats must be back at their starting
        // values.
        EXPECT_EQ(ally.Count_Buff, 0);
        EXPECT_EQ(ally.Max_HP, 1000);
        EXPECT_EQ(ally.Damage, 100);
        EXPECT_EQ(ally.Defense, 100);
        EXPECT_EQ(ally.Damage_Reduction, 0);
    }
}

TEST(WithdrawnTest, OneOfTwoHoldersLeavesTheBlessing) {
    Fight fight{{{.passives = "97_10/95"}, {}}, {{}}};
    // A count of 2 stands for two givers. One death takes off one of them, and the blessing stays
    // for the other.
    bless(fight.player(1), {.type = 97, .count = 2});
    curse(fight.enemy(), {.type = 95});
    fight.enemy().Unit_meduza_provocation = &fight.player(0);
    fall(fight, fight.player(0), fight.enemy());
    EXPECT_EQ(blessings(fight.player(1)).find(97)->count, 1);
    // The provocation points at the dead fighter, so the pointer must go together with the curse
    // of type 95.
    EXPECT_FALSE(fight.enemy().Unit_meduza_provocation);
    EXPECT_TRUE(curses(fight.enemy()).empty());
}

// As the wave's start gives it.
void share_defense(Fight& fight, const Decimal& each) {
    const auto& side = fight.battle.All_Player;
    for (const Fighter& unit : side) {
        // Each fighter gets one share for each of the others: with four on the side and a share of
        // 5 that is 15 per cent, which turns 400 into 460.
        add_bonus(*unit, defense_stat, each * (side.size() - 1));
        if (unit != &fight.player(0)) bless(*unit, {.type = 11, .value = {each}});
    }
}

TEST(WithdrawnTest, SharedDefenseIsTakenBackOnce) {
    for (const bool holder_first : {true, false}) {
        Fight fight{{{.Defense = 400, .passives = "11_5"}, {.Defense = 400}, {.Defense = 400}, {.Defense = 400}}, {{}}};
        share_defense(fight, 5);
        EXPECT_EQ(fight.player(2).Defense, 460);
        // Both orders of death are tried. If the holder of skill 11 dies first, the whole 60 goes
        // at once and the next death must take nothing more. If another dies first, one share of
        // 20 goes and leaves 440, and the holder's death takes the remaining 40.
        for (const int dead : {holder_first ? 0 : 1, holder_first ? 1 : 0}) {
            fight.player(dead).Cur_HP = 0;
            // The battle's own handling of a death is used here, and Defense is read without
            // letting time pass, so the share has to be taken back at once.
            fight.battle.start(fight.battle.Dead(&fight.player(dead), &fight.enemy(), false));
            const int left = holder_first ? 400 : 440;
            EXPECT_EQ(fight.player(2).Defense, dead == 1 ? left : 400);
        }
        EXPECT_EQ(fight.player(2).Defense, 400);
        EXPECT_FALSE(blessings(fight.player(2)).has(11));
    }
}

TEST(PartingTest, AKillerIsMarked) {
    struct Case {
        const char* passives;
        bool mag_damage, himself;
        std::vector<int> marks;
    };
    // Type 46 leaves two marks, but none after magic damage or when the dead killed himself. The
    // last case shows the chance: 49 is too low for this fight's roll.
    for (const auto& [passives, mag_damage, himself, marks] :
         {Case{"45_100_30", false, false, {45}}, Case{"46_100_30", false, false, {46, 10046}},
          Case{"46_100_30", true, false, {}}, Case{"46_100_30", false, true, {}}, Case{"46_49_30", false, false, {}}}) {
        Fight fight{{{}}, {{.passives = passives}}};
        Unit_Battle& killer = himself ? fight.enemy() : fight.player();
        fall(fight, fight.enemy(), killer, mag_damage);
        std::vector<int> laid;
        for (const Effect& mark : curses(killer)) laid.push_back(mark.type);
        EXPECT_EQ(laid, marks) << passives;
        // The link back to the dead is the same field for both types, 45 and 46, and is set
        // exactly when a mark was laid.
        EXPECT_EQ(bool(killer.Unit_passive.Passive_Unit_45), !marks.empty());
        EXPECT_EQ(killer.Count_Skip, 0);
    }
}

TEST(PartingTest, HisSideIsRousedOnce) {
    Fight fight{{{.passives = "125_0_10_2/126_0_15_2"}, {}, {}}, {{}}};
    Unit_Battle& ally = fight.player(1);
    fall(fight, fight.player(0), fight.enemy());
    EXPECT_EQ(ally.Speed, 110);
    EXPECT_EQ(ally.Crit_Chance, 5);
    // Clearing the blessings makes a second gift visible. The same fighter falls again and must
    // give nothing, so the skill has to remember that it was used.
    blessings(ally).clear();
    fall(fight, fight.player(0), fight.enemy());
    EXPECT_TRUE(blessings(ally).empty());
}

TEST(PartingTest, ALastStrikeIsVowed) {
    for (const bool by_curse : {false, true}) {
        Fight fight{{{.passives = "198"}}, {{.passives = "199"}}};
        // The holders are static and outlive a fight. The second pass expects Left to be null
        // although the first one set it, so nothing may be carried over.
        const SideHolders& holders = Unit_Battle::Unit_passive_199;
        for (const auto& [dead, killer] :
             {std::pair(&fight.player(), &fight.enemy()), {&fight.enemy(), &fight.player()}}) {
            // The flag is set anew for each death because a death resets it, which the check after
            // the fall confirms.
            fight.battle.durable_damage = by_curse;
            fall(fight, *dead, *killer);
            EXPECT_FALSE(fight.battle.durable_damage);
        }
        // Skill 198 uses the holder of 199 for its side, but not when lasting damage killed its
        // owner. Skill 199 is set off either way.
        EXPECT_EQ(holders.Left, by_curse ? nullptr : &fight.player());
        EXPECT_EQ(fight.player().trigger_198, !by_curse);
        EXPECT_EQ(holders.Right, &fight.enemy());
        EXPECT_TRUE(fight.enemy().trigger_199);
    }
}

TEST(KillerTest, HorrorSpreadsOverTheOtherAllies) {
    Fight fight{{{}}, {{}, {}, {}, {}}};
    bless(fight.player(), {.type = 180, .value = {0, 3, 50}});
    // This ally is already horrified with a time of 1. The new horror renews it to 3 and must not
    // count a second lost turn.
    curse(fight.enemy(1), {.type = 1180, .time = 1});
    // Full resistance to control keeps the horror off this one.
    fight.enemy(2).resist_control = 100;
    fall(fight, fight.enemy(0), fight.player());
    EXPECT_TRUE(curses(fight.enemy(0)).empty());
    EXPECT_TRUE(curses(fight.enemy(2)).empty());
    for (const int horrified : {1, 3}) {
        EXPECT_EQ(curses(fight.enemy(horrified)).find(1180)->time, 3);
        EXPECT_EQ(fight.enemy(horrified).Count_Skip, 1);
    }
}

TEST(KillerTest, EachKillStrengthens) {
    Fight fight{{{.passives = "238_50_20_2/239_10_10_0_3/244_0_10_2/246_50_7_8_1"}}, {{}, {}, {}}};
    Unit_Battle& killer = fight.player();
    killer.second_hit = true;
    // Three kills add up for Max_HP, by 100 each, while Damage, Evasion and Crit_Chance rise just
    // once. Cur_HP does not follow Max_HP.
    for (int kill = 0; kill < 3; ++kill) fall(fight, fight.enemy(kill), killer);
    EXPECT_EQ(killer.Damage, 120);
    EXPECT_EQ(killer.Ignore_Armor, 10);
    EXPECT_EQ(killer.Max_HP, 1300);
    EXPECT_EQ(killer.Cur_HP, 1000);
    EXPECT_EQ(killer.Evasion, 7);
    EXPECT_EQ(killer.Crit_Chance, 13);
    // Each blessing lasts one longer than the last figure of its passive: 238 ends in 2 and shows
    // 3, 239 ends in 3 and shows 4.
    for (const auto& [type, time] : std::map<int, int>{{238, 3}, {239, 4}, {244, 3}, {246, 2}})
        EXPECT_EQ(blessings(killer).find(type)->time, time) << type;
}

TEST(KillerTest, ALeaderOfType58RewardsThosePlacesThatHeNames) {
    struct Case {
        int grade;
        std::array<int, 7> values;
        int place, bonus, time;
    };
    // Places in the values count from one, while slots count from zero. With {1, 4, 10, 3} at
    // grade 5 the fighter in slot 3 stands on place 4 and gets 10 for a time of 3; with {1, 2, 10,
    // 3} he gets nothing. Grade 9 names three places before the bonus and the time.
    for (const auto& [grade, values, place, bonus, time] :
         {Case{2, {3, 4, 9}, 3, 4, 9}, Case{5, {1, 2, 10, 3}, 3, 0, 0}, Case{5, {1, 4, 10, 3}, 3, 10, 3},
          Case{0, {1, 4, 10, 3}, 3, 10, 3}, Case{9, {1, 2, 6, 15, 2}, 5, 15, 2}, Case{9, {1, 2, 6, 15, 2}, 3, 0, 0}}) {
        Fight fight{{{.slot = place}}, {{}, {}}};
        Battle_Leader& leader = *fight.field->add_child("Leader")->add<Battle_Leader>();
        leader.Type = 58, leader.Grade = grade, leader.passive_value = values;
        fight.set_up.Leader_Left = &leader;
        for (int kill = 0; kill < 2; ++kill) fall(fight, fight.enemy(kill), fight.player());
        // The bonus adds up over the two kills, but the time of the reward does not.
        EXPECT_EQ(fight.player().Bonus_Damage, 2 * bonus) << grade;
        const Effect* reward = blessings(fight.player()).find(528);
        EXPECT_EQ(reward ? reward->time : 0, time);
        // His own death by his own hand must not be rewarded as another kill.
        fall(fight, fight.player(), fight.player());
        EXPECT_EQ(fight.player().Bonus_Damage, 2 * bonus);
    }
}

TEST(KillerTest, LastingDamageIsRewardedTwice) {
    Fight fight{{{}, {.passives = "62_10_3"}}, {{}}};
    Battle_Leader& leader = *fight.field->add_child("Leader")->add<Battle_Leader>();
    leader.Type = 58, leader.Grade = 1, leader.passive_value = {1, 2, 5};
    fight.set_up.Leader_Left = &leader;
    fight.battle.durable_damage = true;
    // The enemy counts as his own killer here, so the reward has to find its way to the unit noted
    // as the last source of lasting damage. The 10 of skill 62 and the leader's 2 raise 100 to
    // 112.
    fight.enemy().last_durableDamage_unit = &fight.player(1);
    fall(fight, fight.enemy(), fight.enemy());
    EXPECT_EQ(fight.player(1).Damage, 112);
    EXPECT_EQ(blessings(fight.player(1)).find(62)->time, 3);
}

TEST(RevivalTest, WhoComesBack) {
    struct Case {
        const char* what;
        const char* passives;
        Decimal own_left;
        int angels_left;
        bool angel_lives, comes_back;
        int left_after;
    };
    // A count of -1 means that none has been set yet, so the first figure of skill 93 decides: 3
    // lets him return, 0 does not. His own lives are used before an angel's, which is why the
    // angel keeps his 1 in the first two cases.
    for (const auto& [what, passives, own_left, angels_left, angel_lives, comes_back, left_after] :
         {Case{"a phoenix at first", "93_3_20", -1, 1, true, true, 1},
          Case{"and again", "93_3_20", 2, 1, true, true, 1},
          Case{"a spent phoenix by an angel", "93_3_20", 0, 1, true, true, 0},
          Case{"by an angel", "", -1, 2, true, true, 1}, Case{"not by a spent angel", "", -1, 0, true, false, 0},
          Case{"not by a dead one", "", -1, 2, false, false, 2},
          Case{"not a phoenix without lives", "93_0_20", -1, 0, true, false, 0}}) {
        Fight fight{{{.passives = passives}, {}}, {{}}};
        Unit_Battle &dead = fight.player(0), &angel = fight.player(1);
        // The left slot of 233 serves the dead fighter's side; the 232 entry is in the right one.
        Unit_Battle::Unit_passive_233.Left = Unit_Battle::Unit_passive_232.Right = &angel;
        dead.res_count_left = own_left;
        angel.res_angel_count_left = angels_left;
        if (!angel_lives) angel.Cur_HP = 0;
        fall(fight, dead, fight.enemy());
        EXPECT_EQ(dead.ressurect, comes_back) << what;
        EXPECT_EQ(fight.battle.someone_ressurect, comes_back) << what;
        EXPECT_EQ(angel.res_angel_count_left, left_after) << what;
    }
}

TEST(RevivalTest, AnAngelBringsHimselfBack) {
    Fight fight{{{}}, {{}}};
    // Through 232 an angel may save himself though his health is 0, while in the cases above a
    // dead holder of 233 saves nobody.
    Unit_Battle::Unit_passive_232.Left = &fight.player();
    fight.player().res_angel_count_left = 1;
    fall(fight, fight.player(), fight.enemy());
    EXPECT_TRUE(fight.player().ressurect);
}

TEST(RevivalTest, HisLastLifeIsOneToo) {
    // The first figure gives him a single life, and that one must still bring him back. The second
    // enemy leaves a living fighter on his side meanwhile.
    Fight fight{{{}}, {{.passives = "93_1_100"}, {}}};
    Battle_Control::NowUnitTurn = &fight.player();
    fight.enemy().Cur_HP = 0;
    fight.battle.start(fight.battle.Dead(&fight.enemy(), &fight.player(), false));
    fight.run(2.5f);
    EXPECT_EQ(fight.enemy().Cur_HP, 1);
}

TEST(MourningTest, WhatHeHadForEachAllyBecomesLess) {
    Fight fight{{{.Defense = 400, .passives = "12_5_10"}, {.passives = "16_10_5"}, {}, {}}, {{}}};
    Unit_Battle &guard = fight.player(0), &giant = fight.player(1);
    // The counts and bonuses are set as if three allies were alive: 15 per cent on 400 makes 460,
    // and 30 on 100 makes 130. One death takes off a single share of each, 20 and 10.
    bless(guard, {.type = 12, .count = 3});
    add_bonus(guard, defense_stat, 15);
    add_bonus(guard, damage_stat, 30);
    bless(giant, {.type = 16, .count = 3});
    giant.Max_HP = 1300, giant.Cur_HP = 1000;
    fall(fight, fight.player(2), fight.enemy());
    EXPECT_EQ(guard.Defense, 440);
    EXPECT_EQ(guard.Damage, 120);
    // The giant loses 100 of Max_HP for the fallen ally, yet heals by 50, which is 5 per cent of
    // 1000.
    EXPECT_EQ(giant.Max_HP, 1200);
    EXPECT_EQ(giant.Cur_HP, 1050);

    // Who has lost all of it already only heals.
    giant.lost_shares = true;
    fall(fight, fight.player(3), fight.enemy());
    EXPECT_EQ(giant.Max_HP, 1200);
    EXPECT_EQ(giant.Cur_HP, 1100);

    // With the others gone from the list, the guard has nobody left to count, so his own fall ends
    // the blessing.
    std::erase_if(fight.battle.All_Player, [&](const Fighter& unit) { return unit != &guard; });
    fall(fight, guard, fight.enemy());
    EXPECT_FALSE(blessings(guard).has(12));
}

TEST(MourningTest, SomeGrowWithEachLoss) {
    Fight fight{{{.passives = "18_10/19_5/20_20_6/21_5_7/252_5_8"}, {}, {}}, {{}}};
    Unit_Battle& unit = fight.player(0);
    // His own death and the enemy's must add nothing, so two losses count. Bonus_Damage is 2 x (10
    // + 20), and Crit_Chance is 5 + 2 x 8.
    for (int dead : {1, 2, 0}) fall(fight, fight.player(dead), fight.enemy());
    fall(fight, fight.enemy(), unit);
    EXPECT_EQ(unit.Bonus_Damage, 60);
    EXPECT_EQ(unit.Damage_Reduction, 30);
    EXPECT_EQ(unit.Ignore_Armor, 12);
    EXPECT_EQ(unit.Crit_Damage, 64);
    EXPECT_EQ(unit.Crit_Chance, 21);
    EXPECT_EQ(unit.Count_Buff, 5);
    EXPECT_EQ(blessings(unit).find(18)->count, 2);
}

TEST(GloatingTest, WhoHasLeftMeanwhileStaysOut) {
    Fight fight{{{.passives = "142_10"}, {.passives = "142_10"}}, {{.Cur_HP = 0}, {}}};
    fight.battle.start(fight.battle.Dead(&fight.enemy(0), &fight.player(0), false));
    // He leaves after the death has been announced but before the gift arrives, so the list of
    // fighters has to be looked at again at that later moment.
    std::erase(fight.battle.All_Player, Fighter(&fight.player(1)));
    fight.run(1);
    EXPECT_EQ(fight.player(0).Speed, 110);
    EXPECT_EQ(fight.player(1).Speed, 100);
}

TEST(GloatingTest, AnEnemysDeathStrengthens) {
    Fight fight{{{.passives = "106/142_10_5/208/1440_1_2_0_30_40"}, {}}, {{}, {}}};
    Unit_Battle& unit = fight.player(0);
    fall(fight, fight.player(1), fight.enemy());
    EXPECT_TRUE(blessings(unit).empty());
    EXPECT_FALSE(unit.trigger_106_kill);
    fall(fight, fight.enemy(0), unit);
    EXPECT_TRUE(unit.trigger_106_kill);
    // The second kill switches the trigger off again, so two kills in a row leave no further turn.
    fall(fight, fight.enemy(1), unit);
    EXPECT_FALSE(unit.trigger_106_kill);
    EXPECT_EQ(unit.Speed, 120);
    EXPECT_EQ(unit.Accuracy, 110);
    EXPECT_EQ(blessings(unit).size(), 3);  // 142 once, 208 twice
    EXPECT_EQ(unit.Count_Buff, 1);
    // The passive's own figures grow with each enemy who dies: 1 + 2 x 30 gives 61, and 2 + 2 x 40
    // gives 82.
    EXPECT_EQ(unit.Pas[3].value[1], 61);
    EXPECT_EQ(unit.Pas[3].value[2], 82);
}

}  // namespace
