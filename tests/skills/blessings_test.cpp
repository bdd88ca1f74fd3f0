/*
 * Lays blessings and curses on fighters, lets their time run out through the skill moments of a
 * small fight, and checks that the stats come back. An effect changes the stats when bless or
 * curse lays it, and its end gives the amount back. Most tests therefore compare a stat before,
 * during and after a rest or a turn. Tests that add an effect straight to the list skip the first
 * change, so they see the end alone. The later tests cover lost turns, resistance, healing, and
 * the words and pictures that effects need.
 */
#include "skills/blessings.h"

#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "battle/battle_leader.h"
#include "engine/files.h"
#include "engine/words.h"
#include "known_bundle.h"
#include "skills/common_deeds.h"
#include "skills/effect_table.h"

namespace {

// An effect with a time of 1 laid before this call is usually gone after it, and the tests lean on
// that. The task is started first and the fight then run on, so that anything the moment waits for
// can finish.
void act_and_rest(Fight& fight, Unit_Battle& unit, bool skip = false) {
    fight.skills.start(fight.skills.Passive_After_Attack(&unit, skip));
    fight.run(1);
}

// A turn, and what follows it.
void take_turn(Fight& fight, Unit_Battle& unit) {
    // Cleared by hand because the tests read it after the turn; a turn lost earlier would
    // otherwise still show as lost.
    fight.battle._skip_turn = false;
    fight.skills.start(fight.skills.Passive_Unit_NewTurn(&unit));
    fight.run(3);
    act_and_rest(fight, unit);
}

// The leader is hung on the field as a component and set_up gets only a pointer to him, so he must
// be put there before the moment that is to ask for him.
Battle_Leader& lead(Fight& fight, int type, int grade) {
    Battle_Leader& leader = *fight.field->add_child("Leader")->add<Battle_Leader>();
    leader.Type = type, leader.Grade = grade;
    fight.set_up.Leader_Left = &leader;
    return leader;
}

// One line of text to compare before and after, so a failed check shows which stat has moved.
std::string stats(const Unit_Battle& u) {
    std::ostringstream text;
    for (const Decimal& stat : {u.Max_HP, u.Cur_HP, u.Damage, u.Defense, u.Speed}) text << to_text(stat) << ' ';
    // Rounded to hundredths, so that the small float error of adding and taking away an amount
    // doesn't count as a difference: 20.001 and 20 both become 2000.
    for (float stat :
         {u.Accuracy, u.Evasion, u.Crit_Chance, u.Crit_Damage, u.Ignore_Armor, u.Damage_Reduction, u.int_ignore_avoid})
        text << std::round(stat * 100) << ' ';
    // The provocation is turned into a bool, so the text says whether it is set and not which
    // address it holds.
    text << u.block_heal_get << u.trigger_162 << bool(u.Unit_meduza_provocation) << u.fire_trap_accuracy << " icons "
         << u.Count_Buff << u.Count_Debuff << u.Count_Damage << u.Count_Skip;
    return text.str();
}

// The one type whose end gives what it never took.
constexpr int generous = 118;

// Walks both tables over types 1 to 5499, leaving out those that never count down. It needs no
// list of types, so a new rule in that range is tested as soon as it has a countdown.
TEST(EffectTableTest, WhatRunsOutLeavesNothingBehind) {
    for (const auto& [rule_of, lay] : {std::pair(&blessing_rule, &bless), std::pair(&curse_rule, &curse)}) {
        for (int type = 1; type < 5500; ++type) {
            const CountedDown countdown = rule_of(type).countdown;
            if (countdown == CountedDown::never || type == generous) continue;
            // Passive 64 is there because it changes how much crit chance an effect moves; taking
            // and giving back must agree on that too.
            Fight fight{{{.Defense = 500, .Crit_Chance = 20, .passives = "64_32"}}, {}};
            lead(fight, 17, 1);
            Unit_Battle& unit = fight.player();
            const std::string before = stats(unit);
            lay(unit, {.type = type, .time = 2, .value = {4, 1, 1, 1, 1}}, again::renews);
            // The second amount is 6 where the first was 4. An end that gave back the first
            // amount, or both, would leave a difference in the stats.
            lay(unit, {.type = type, .time = 2, .value = {6, 1, 1, 1, 1}}, again::replaces);
            Moment moment{&unit};
            // Two steps for a time of 2. The queue is applied after each count, since that is what
            // takes the ended effects out of the lists.
            for (int step = 0; step < 2; ++step) {
                count_down(moment, countdown);
                ApplyRemovalQueue(moment);
            }
            EXPECT_EQ(stats(unit), before) << "effect " << type;
            EXPECT_TRUE(unit.Unit_passive.Positive.empty() && unit.Unit_passive.Negative.empty()) << type;
        }
    }
}

TEST(BlessingsTest, ALaterOneOfItsTypeIsTakenAsTheSkillSays) {
    struct Case {
        // The fields after the way of laying are what is expected of the first effect found,
        // except bonus, which is the fighter's whole Bonus_Damage.
        Again again;
        int count, time, value, bonus;
    };
    // The first blessing has time 5 and amount 10, the second time 2 and amount 7. Renewing takes
    // the new time and keeps 10, lengthening keeps the longer 5, and stacking makes 10 + 7 = 17.
    // With a limit of one stack the time is still renewed to 2, but the amount stays 10.
    for (const auto& [again, count, time, value, bonus] :
         {Case{again::renews, 1, 2, 10, 10}, Case{again::lengthens, 1, 5, 10, 10}, Case{again::replaces, 1, 2, 7, 7},
          Case{again::changes_nothing, 1, 5, 10, 10}, Case{again::stacks(), 2, 2, 17, 17},
          Case{again::stacks(1), 1, 2, 10, 10}, Case{again::stacks_in_its_time(), 2, 5, 17, 17},
          Case{again::stands_beside, 1, 5, 10, 17}}) {
        Fight fight{{{}}, {}};
        Unit_Battle& unit = fight.player();
        EXPECT_TRUE(bless(unit, {.type = 34, .time = 5, .value = {10}}, again));
        // The second call returns true only where a separate effect is added; a stack or a
        // replacement returns false although it changes the stats.
        EXPECT_EQ(bless(unit, {.type = 34, .time = 2, .value = {7}}, again), again.how == Again::stands_beside);
        // When two stand beside each other, find gives the earlier one, so its value stays 10
        // while the bonus is 17.
        const Effect& first = *unit.Unit_passive.Positive.find(34);
        EXPECT_EQ(first.count, count) << again.how;
        EXPECT_EQ(first.time, time) << again.how;
        EXPECT_EQ(first.value[1], value) << again.how;
        EXPECT_EQ(unit.Bonus_Damage, bonus) << again.how;
        EXPECT_EQ(unit.Count_Buff, unit.Unit_passive.Positive.size());
    }
}

// Four hits with a limit of three: 100 + 3 * 10 = 130, and the fourth adds nothing. The end must
// take off all three tens, not the ten of a single stack.
TEST(BlessingsTest, StacksWithOneAmountGiveItBackForEach) {
    Fight fight{{{.Defense = 100}}, {}};
    Unit_Battle& unit = fight.player();
    for (int hit = 0; hit < 4; ++hit)
        bless(unit, {.type = 195, .time = 1, .value = {10}}, again::stacks_in_its_time(3));
    EXPECT_EQ(unit.Defense, 130);
    act_and_rest(fight, unit);
    EXPECT_EQ(unit.Defense, 100);
}

TEST(CountdownTest, TwinsAreCountedOnTheFirst) {
    Fight fight{{{}}, {}};
    Unit_Battle& unit = fight.player();
    // For both types the first twin has amount 5 and time 1, the second amount 20 and time 9.
    // After one rest the second is gone as well, with its 9 still to run.
    for (const int type : {209, 531})
        for (const int amount : {5, 20})
            curse(unit, {.type = type, .time = amount == 5 ? 1 : 9, .value = {amount}}, again::stands_beside);
    act_and_rest(fight, unit);
    EXPECT_EQ(unit.Bonus_Damage, -25 + 2 * 5);  // the first one's amount twice
    EXPECT_EQ(unit.Bonus_Speed, 0);             // each its own
    EXPECT_TRUE(unit.Unit_passive.Negative.empty());
}

// Unlike the twins above, these have their own times. The amounts equal the times, so the sum
// tells which has ended: 3 + 1 + 2 = 6, then 5 without the 1, then 3 without the 2.
TEST(CountdownTest, StolenSpeedEndsApart) {
    Fight fight{{{}}, {}};
    Unit_Battle& unit = fight.player();
    for (const int time : {3, 1, 2}) bless(unit, {.type = 1440, .time = time, .value = {time}}, again::stands_beside);
    take_turn(fight, unit);
    EXPECT_EQ(unit.Bonus_Damage, 5);
    take_turn(fight, unit);
    EXPECT_EQ(unit.Bonus_Damage, 3);
    EXPECT_EQ(unit.Unit_passive.Positive.size(), 1);
}

TEST(CountdownTest, OnlyTwelveAreWalkedAndATypeGoesFromBothSides) {
    Fight fight{{{}}, {}};
    Unit_Battle& unit = fight.player();
    bless(unit, {.type = 92, .time = 5});
    // Eleven curses fill the first places, so 92 comes twelfth and 32 thirteenth. 92 runs out and
    // takes the blessing of the same type with it, though that had time 5; 32 isn't reached and
    // keeps its time of 1.
    for (int type = 1000; type < 1011; ++type) curse(unit, {.type = type});
    for (int type : {92, 32}) curse(unit, {.type = type, .time = 1, .value = {10}});
    act_and_rest(fight, unit);
    EXPECT_FALSE(unit.Unit_passive.Positive.has(92));
    EXPECT_FALSE(unit.Unit_passive.Negative.has(92));
    EXPECT_EQ(unit.Unit_passive.Negative.find(32)->time, 1);
}

TEST(CountdownTest, CritChanceComesBackAroundPassive64) {
    Fight fight{{{.passives = "64_50"}, {.passives = "64_50"}, {}, {}}, {}};
    // Fighters 0 and 1 have the passive, 2 and 3 don't.
    for (int i : {0, 2}) {
        Unit_Battle &weakened = fight.player(i), &sharpened = fight.player(i + 1);
        // Added straight to the list, so nothing is taken at the start and the change from 45 is
        // the work of the end alone. An amount of 10 moves crit chance by 10 without the passive
        // and by 15 with 64_50: 45 becomes 55 or 60 here, and 35 or 30 for the blessing.
        weakened.Unit_passive.Negative.add({.type = 120, .time = 1, .value = {10, 20}});
        sharpened.Unit_passive.Positive.add({.type = 126, .time = 1, .value = {10}});
        for (Unit_Battle* unit : {&weakened, &sharpened}) {
            unit->Crit_Chance = 45;
            act_and_rest(fight, *unit);
        }
        EXPECT_EQ(weakened.Crit_Chance, i == 0 ? 60 : 55);
        EXPECT_EQ(weakened.Crit_Damage, 70);
        EXPECT_EQ(sharpened.Crit_Chance, i == 0 ? 30 : 35);
    }
}

// Fighter 0 is immune by passive 55, fighter 1 by blessing 503, and fighter 2 not at all. The
// immune lose no accuracy to the curse, so giving 15 back would leave them at 115; evasion and
// speed come back for all three.
TEST(CountdownTest, AccuracyStaysWithWhoIsImmuneWhenTheCurseEnds) {
    Fight fight{{{.passives = "55"}, {}, {}}, {}};
    bless(fight.player(1), {.type = 503, .time = 9});
    for (int i : {0, 1, 2}) {
        Unit_Battle& unit = fight.player(i);
        unit.Unit_passive.Negative.add({.type = 134, .time = 1, .value = {15}});
        act_and_rest(fight, unit);
        EXPECT_EQ(unit.Accuracy, i == 2 ? 115 : 100);
        EXPECT_EQ(unit.Evasion, 15);
        EXPECT_EQ(unit.Speed, 115);
    }
}

TEST(CountdownTest, ALeadersGradeHoldsHisEffects) {
    struct Case {
        int type, grade;
        bool lasts;
    };
    // No time is given, so the leader's grade decides what stays. 501 holds at grade 2 and goes at
    // 3, while 510 goes at 5 and holds at 6.
    for (const auto& [type, grade, lasts] : {Case{501, 2, true}, Case{501, 3, false}, Case{502, 1, false},
                                             Case{503, 9, true}, Case{510, 6, true}, Case{510, 5, false}}) {
        Fight fight{{{}}, {}};
        lead(fight, 18, grade);
        Unit_Battle& unit = fight.player();
        bless(unit, {.type = type, .value = {25}});
        fight.skills.start(fight.skills.Passive_Start_Round(&unit));
        act_and_rest(fight, unit);
        EXPECT_EQ(unit.Unit_passive.Positive.has(type), lasts) << type << " under grade " << grade;
        EXPECT_EQ(unit.int_ignore_avoid, 1);
    }
}

// In a lost turn the curse 92 is counted twice and the stun 43 once: from 3 each they go to 1 and
// 2. The second turn ends 92 and brings Defense back from 400 to 500. The third still loses the
// turn though the stun runs out in it, so a time of 3 costs three turns.
TEST(NewTurnTest, AStunnedFighterLosesHisTurnsAndHisCursesRunTwice) {
    Fight fight{{{.Defense = 500}}, {{}}};
    Unit_Battle& unit = fight.player();
    curse(unit, {.type = 43, .time = 3});
    curse(unit, {.type = 92, .time = 3, .value = {20}});
    EXPECT_EQ(unit.Count_Skip, 1);
    take_turn(fight, unit);
    EXPECT_TRUE(fight.battle._skip_turn);
    EXPECT_EQ(unit.Unit_passive.Negative.find(43)->time, 2);
    EXPECT_EQ(unit.Unit_passive.Negative.find(92)->time, 1);
    EXPECT_EQ(unit.Defense, 400);
    take_turn(fight, unit);
    EXPECT_FALSE(unit.Unit_passive.Negative.has(92));
    EXPECT_EQ(unit.Defense, 500);
    take_turn(fight, unit);
    EXPECT_TRUE(fight.battle._skip_turn);
    EXPECT_EQ(unit.Count_Skip, 0);
    take_turn(fight, unit);
    EXPECT_FALSE(fight.battle._skip_turn);
}

TEST(NewTurnTest, FearTakesTheTurnOnce) {
    Fight fight{{{}}, {{.passives = "38_100"}, {.passives = "38_100"}}};
    take_turn(fight, fight.player());
    EXPECT_TRUE(fight.battle._skip_turn);
    fix_random(100);
    // With the draw fixed at 100 a chance of 99 fails, so neither enemy frightens him.
    for (int i : {0, 1}) fight.enemy(i).Pas[0].value[1] = 99;
    take_turn(fight, fight.player());
    EXPECT_FALSE(fight.battle._skip_turn);
}

TEST(NewTurnTest, BlessingsThatActAtATurn) {
    Fight fight{{{.Max_HP = 1005, .Cur_HP = 500}}, {{}}};
    Unit_Battle& unit = fight.player();
    bless(unit, {.type = 526, .value = {100, 10}});
    bless(unit, {.type = 532, .value = {10, 20, 2}});
    // The round is set by hand because the healing depends on it: none in round 2, 120 in round 3.
    // A tenth of 1005 is 100.5, of which 100 is added to Max_HP, and Cur_HP doesn't rise with it.
    // The 20 in 5260 is two turns of 10.
    fight.battle.Round = 2;
    take_turn(fight, unit);
    EXPECT_EQ(unit.Max_HP, 1105);
    EXPECT_EQ(unit.Cur_HP, 500);
    fight.battle.Round = 3;
    take_turn(fight, unit);
    EXPECT_EQ(unit.Cur_HP, 500 + 120);
    EXPECT_EQ(unit.Unit_passive.Positive.find(5260)->value[1], 20);
    EXPECT_EQ(unit.Unit_passive.Positive.find(5320)->time, 1);
}

TEST(EffectTableTest, EveryEffectHasWordsAndAPictureWithASign) {
    load_known_bundle();
    const std::string signs = read_file(game_folder() / "data/signs.json").value();
    const auto has_sign = [&](const std::string& picture) {
        // The name must be followed by a quote or a space; otherwise passive_1 would be found
        // inside passive_10.
        return signs.find(picture + '"') != signs.npos || signs.find(picture + ' ') != signs.npos;
    };
    EXPECT_TRUE(has_words("fear"));
    for (int type = 1; type <= 11'000; ++type) {
        const char* lost_turn = lost_turn_text(type);
        EXPECT_TRUE(!lost_turn || has_words(lost_turn)) << lost_turn;
        // Compares addresses, not contents: types without a rule share the entry that type 0 gets.
        // A type is passed over only if neither table has a rule of its own for it.
        if (&blessing_rule(type) == &blessing_rule(0) && &curse_rule(type) == &curse_rule(0)) continue;
        const std::string number = std::to_string(type);
        EXPECT_TRUE(has_words("PassiveName_" + number) && has_words("PassiveInfoEffect_" + number)) << number;
        EXPECT_TRUE(bundle_picture("passive_" + number) && has_sign("passive_" + number)) << number;
    }
}

// A resist_control of 60 stops the stun but not the weakening, which takes Damage from 100 to 90.
// The ward is asked for separately and blocks before a kind matters.
TEST(GateTest, AWardBlocksAndResistanceIsDrawnForEachKind) {
    Fight fight{{{.passives = "47_40"}, {}, {}}, {}};
    EXPECT_FALSE(CheckBlockNegative(fight.player(0)).block_negative);
    bless(fight.player(0), {.type = 133, .time = 1});
    EXPECT_TRUE(CheckBlockNegative(fight.player(0)).block_negative);
    fight.player(1).resist_control = 60;
    EXPECT_TRUE(weaken(fight.player(1), {.type = 32, .value = {10}}));
    EXPECT_FALSE(hinder(fight.player(1), {.type = 43, .time = 1}));
    EXPECT_EQ(fight.player(1).Count_Skip, 0);
    EXPECT_EQ(fight.player(1).Damage, 90);
}

TEST(CommonDeedsTest, AHealCountsWholeAndFillsOnlyWhatIsMissing) {
    Fight fight{{{}, {.Max_HP = 2000, .Cur_HP = 1950}}, {}};
    Unit_Battle &healer = fight.player(0), &hurt = fight.player(1);
    hurt.bonus_heal = 50;
    PercentHeal(healer, hurt, 10);
    // A tenth of 2000 is 200, and the bonus of 50 percent makes it 300. The healer is credited
    // with all 300 although only 50 was missing.
    EXPECT_EQ(healer.StatSlot->heal, 300);
    EXPECT_EQ(hurt.Cur_HP, 2000);
    hurt.Cur_HP = 100, hurt.block_heal_get = true;
    PercentHeal(healer, hurt, 10);
    EXPECT_EQ(hurt.Cur_HP, 100);
    // block_heal_get is still set, so heal returns the counted amount even for one who can't take
    // it. The large amount must come back exact to the last digit, and 5 percent on 100 gives 104,
    // not 105.
    for (const auto& [better, amount, healed] :
         {std::tuple(0, 12'345'678, 12'345'678), {5, 100, 104}, {50, 100, 150}}) {
        hurt.bonus_heal = static_cast<float>(better);
        EXPECT_EQ(heal(hurt, amount, healer), healed);
    }
}

TEST(CommonDeedsTest, HealthShrinksWithItsBlessing) {
    Fight fight{{{.Max_HP = 2005}}, {}};
    Unit_Battle& unit = fight.player();
    bless(unit, {.type = 212, .time = 1, .value = {5, 10}});
    EXPECT_EQ(unit.Max_HP, 2205);
    // Max_HP is changed while the blessing lasts, to show that its end takes off the 200 it gave
    // and not a share of the present 2500. Cur_HP of 2450 is then cut to the new limit of 2300.
    unit.Max_HP = 2500, unit.Cur_HP = 2450;
    act_and_rest(fight, unit);
    EXPECT_EQ(unit.Max_HP, 2300);
    EXPECT_EQ(unit.Cur_HP, 2300);
}

// Also that no number stands in two families of a moment.
TEST(MomentsTest, WithoutSkillsNothingHappensAndNothingWaits) {
    Fight fight{{{}}, {{}}};
    const Fighter unit = &fight.player(), other = &fight.enemy();
    auto& skills = fight.skills;
    const std::string before = stats(*unit);
    const auto reports = latest_reports();
    skills.Passive_Attack(unit, other);
    skills.Passive_check_defender(unit);
    // The fight isn't run on here, so a task that waited for even a moment would still be running
    // when it is checked.
    for (const RunningTask& task :
         {skills.start(skills.Passive_Start_Wave(unit)), skills.start(skills.Passive_Start_Round(unit)),
          skills.start(skills.Passive_Unit_NewTurn(unit)), skills.start(skills.NotDead(unit, other, 10, false)),
          skills.start(skills.Passive_Dead_Not_Live(unit, other, false)),
          skills.start(skills.Passive_Dead_Still_Live(unit, other)),
          skills.start(skills.Passive_After_Attack_Get_Damage(unit)),
          skills.start(skills.Passive_After_Attack(unit, false))})
        EXPECT_FALSE(task.running());
    EXPECT_EQ(latest_reports(), reports);
    EXPECT_EQ(stats(*unit), before);
}

}  // namespace
