/*
 * Checks what a blow sets off on both sides: the victim's skills and blessings, the attacker's
 * blessings and the help of a nurse or guardian. Most tests are tables of Answer rows, with a new
 * Fight for each row; hurt() sets the health left after a blow and runs NotDead, and expect()
 * compares what changes() writes about victim and attacker. The later tests call hurt() or NotDead
 * themselves for cases that need more units or a special state. Holders, targets and
 * counter-strikers are static, so tests set or empty them where they matter.
 */
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "skills/blessings.h"

namespace {

// The expected texts rest on these numbers: 10 percent of a stat of 100 shows as 10, so another
// base would shift many rows.
constexpr FighterStats fresh{.Damage = 100,
                             .Defense = 100,
                             .Speed = 100,
                             .Accuracy = 100,
                             .Evasion = 50,
                             .Crit_Chance = 30,
                             .Crit_Damage = 50,
                             .Ignore_Armor = 0};

// What has changed on him, and the effects that lie on him, but for one type: "Speed +10, 69 x2 for 3".
std::string changes(const Unit_Battle& unit, int but = 0) {
    // The order is fixed: stats, healing, debts, then positive and negative effects. Expected
    // texts must keep to it.
    std::vector<std::string> all;
    const auto compare = [&](const char* name, const auto& now, const auto& before) {
        // Both values become Decimal first, so that stats of different number types go through one
        // comparison.
        const Decimal change = Decimal(now) - Decimal(before);
        // Only the plus is written here, because to_text brings the minus itself.
        if (change != 0) all.push_back(name + std::string(change > 0 ? " +" : " ") + to_text(change));
    };
    compare("Max_HP", unit.Max_HP, unit.Basic_HP);
    compare("Damage", unit.Damage, unit.Basic_Damage);
    compare("Defense", unit.Defense, unit.Basic_Defense);
    compare("Speed", unit.Speed, unit.Basic_Speed);
    compare("Accuracy", unit.Accuracy, unit.Basic_Accuracy);
    compare("Evasion", unit.Evasion, unit.Basic_Evasion);
    compare("Crit_Chance", unit.Crit_Chance, unit.Basic_Crit_Chance);
    compare("Crit_Damage", unit.Crit_Damage, unit.Basic_Crit_Damage);
    compare("Ignore_Armor", unit.Ignore_Armor, unit.Basic_Ignore_Armor);
    compare("Damage_Reduction", unit.Damage_Reduction, unit.Basic_Damage_Reduction);
    compare("healed", unit.StatSlot->heal, 0);
    // Two kinds of debt are added into one number, so skills 243 and 196 both show as "owes".
    compare("owes", unit.trigger_robot + unit.trigger_dark_armor, 0);
    for (const auto* effects : {&unit.Unit_passive.Positive, &unit.Unit_passive.Negative})
        for (const Effect& effect : *effects)
            if (effect.type != but)
                all.push_back(std::to_string(effect.type) + " x" + std::to_string(effect.count) + " for " +
                              std::to_string(effect.time));
    std::string text;
    for (const auto& change : all) text += (text.empty() ? "" : ", ") + change;
    return text;
}

// The first player's unit hurts the first enemy, who has so much of his 1000 left.
void hurt(Fight& fight, const Decimal& left, bool magic = false) {
    Battle_Control::NowUnitTurn = &fight.player();
    // This is the health after the blow, as NotDead takes nothing off. A row can therefore name
    // the exact point at which a skill answers.
    fight.enemy().Cur_HP = left;
    fight.skills.start(fight.skills.NotDead(&fight.enemy(), &fight.player(), 100, magic));
    fight.run(2);
}

FighterStats with(const char* passives) {
    FighterStats stats = fresh;
    stats.passives = passives;
    return stats;
}

// One row of a table. The victim's and attacker's texts describe the state after the last blow,
// not after each one.
struct Answer {
    const char* cause;            // the number and values of a skill or blessing
    std::vector<Decimal> health;  // after each blow
    const char *victim, *attacker;
};

// The type given as blessing is left out of both texts, since the test laid it there itself and it
// isn't an answer.
void expect(Fight& fight, const Answer& answer, int blessing = 0) {
    for (const Decimal& left : answer.health) hurt(fight, left);
    EXPECT_EQ(changes(fight.enemy(), blessing), answer.victim) << answer.cause;
    EXPECT_EQ(changes(fight.player(), blessing), answer.attacker) << answer.cause;
}

// Rows with two healths often try a limit or a repeat. 138_40_15_2 does nothing at 401, answers at
// 400, which is 40 percent of 1000, and adds nothing at 300. Others gather up to a cap: 186_10_2
// stops at two after three blows, and 195_10_3 at three after four.
TEST(VictimsAnswersTest, Skills) {
    // Skills such as 48_20_10_5_2 count lost health in steps of 20 percent. With 350 left, 650 are
    // lost, which makes three steps: 3 * 10 Defense and 3 * 5 Ignore_Armor. With 150 left there
    // are four, and another blow at 150 adds none. Exactly one step, 800 left, gives nothing yet.
    const std::vector<Answer> answers = {
        {"45_50_30", {900, 900}, "", "45 x1 for 0, 45 x1 for 0"},
        {"46_50_30", {900, 900}, "", "46 x1 for 0, 10046 x1 for 0, 46 x1 for 0"},
        {"63_50_2", {900, 900}, "", "630 x1 for 2"},
        {"101_0_0_50_2", {900, 900}, "", "101 x1 for 2"},
        {"186_10_2", {900, 900, 900}, "", "Accuracy -20, 186 x2 for 0"},
        {"209_20_10_2", {900, 900}, "", "Damage -20, Defense -10, 209 x1 for 3"},
        {"214_10_2", {900, 900}, "", "Accuracy -20, Evasion -20, Crit_Damage -20, 214 x2 for 3"},
        {"243_50_30", {900}, "", "owes +30"},
        {"69_5_10_2", {900, 900}, "Speed +20, 69 x2 for 2", "69 x1 for 0, 69 x1 for 0"},
        {"88_50_50", {900, 1000}, "healed +50", ""},
        {"89_50_50_20_1", {900, 1000}, "healed +50", "Damage -20, Defense -20, 89 x1 for 2"},
        {"138_40_15_2", {401}, "", ""},
        {"138_40_15_2", {400, 300}, "Defense +15, Damage_Reduction +15, 138 x1 for 2", ""},
        {"184_50_10_5", {900, 900}, "Damage +10, Defense +20, 1184 x2 for 1", ""},
        {"219_40_20", {400, 300}, "healed +200", ""},
        {"233_0_0_40_20", {400, 300}, "healed +200", ""},
        {"23_40_25", {401}, "", ""},
        {"23_40_25", {400, 300}, "Damage +25, 23 x1 for 0", ""},
        {"53_40_10_20", {400, 300}, "Crit_Chance +10, Crit_Damage +20, 53 x1 for 0", ""},
        {"195_10_3", {900, 900, 900, 900}, "Defense +30, 195 x3 for 1", ""},
        {"196_10_3_20", {900}, "Defense +10, 196 x1 for 1", "owes +20"},
        {"48_20_10_5_2", {800}, "", ""},
        {"48_20_10_5_2", {350}, "Defense +30, Ignore_Armor +15, 48 x3 for 2", ""},
        {"48_20_10_5_2", {350, 150, 150}, "Defense +40, Ignore_Armor +20, 48 x4 for 2", ""},
        {"49_20_10_5_2_3", {500}, "Damage +6, Defense +20, Ignore_Armor +10, 49 x2 for 2", ""},
        {"50_20_10_5_2_3", {500}, "Defense +20, Crit_Chance +6, Ignore_Armor +10, 50 x2 for 2", ""},
        {"121_25_10", {400, 400}, "Damage_Reduction +20, 121 x2 for 0", ""},
        {"1210_25_10_5", {400}, "Defense +10, Damage_Reduction +20, 1210 x2 for 0", ""},
        {"125_40_15_2", {400, 300}, "Speed +15, 125 x1 for 2", ""},
        {"137_40_15_2", {400, 300}, "", "Damage -15, 137 x1 for 3"},
    };
    for (const Answer& answer : answers) {
        Fight fight{{fresh}, {with(answer.cause)}};
        expect(fight, answer);
    }
}

// Blessings are written in the same form as skills, so the parser of passives reads them. Only the
// first entry is used, and its time is set to 9 whatever the text says.
Effect blessing_of(const char* text) {
    std::array<Passive, 5> parsed;
    take_passives(parsed, text);
    return {.type = parsed[0].type, .time = 9, .value = parsed[0].value};
}

TEST(VictimsAnswersTest, Blessings) {
    // 521_20_10 counts steps of lost health too: 650 lost make three, so +30, and the same health
    // again adds nothing. 519_5_10 grows with each of the two blows: 2 * 5 Crit_Damage and 2 * 10
    // percent of 1000 Max_HP.
    const std::vector<Answer> answers = {
        {"521_20_10", {350, 350}, "Damage_Reduction +30, 5210 x3 for 0", ""},
        {"533_0_0_50_2", {900, 900}, "", "5330 x1 for 2"},
        {"63_50_2", {900}, "", "630 x1 for 2"},
        {"508_10_2", {900, 900}, "", "Damage -10, Defense -10, 5080 x1 for 2"},
        {"517_50_50", {900, 1000}, "healed +50", ""},
        {"519_5_10", {900, 900}, "Max_HP +200, Crit_Damage +10, 5190 x2 for 0", ""},
        {"523_40_2", {401}, "", ""},
        {"523_40_2", {400, 300}, "5230 x1 for 2", ""},
    };
    for (const Answer& answer : answers) {
        Fight fight{{fresh}, {fresh}};
        const Effect blessing = blessing_of(answer.cause);
        fight.enemy().Unit_passive.Positive.add(blessing);
        expect(fight, answer, blessing.type);
    }
}

TEST(AttackersBlessingsTest, CurseTheVictim) {
    // Here the blessing lies on the one who strikes. Most rows curse only the victim, while 514
    // and 524 also strengthen the attacker. A second blow doesn't add to either, and 180 and 181
    // lay the same curse, 1180.
    const std::vector<Answer> answers = {
        {"180_0_2_50", {900, 900}, "1180 x1 for 2", ""},
        {"181_0_2", {900}, "1180 x1 for 2", ""},
        {"511_50_2", {900}, "5110 x1 for 2", ""},
        {"514_50_10", {900, 900}, "Damage -10, Defense -10, 5150 x1 for 1", "Damage +10, Defense +10, 5140 x1 for 2"},
        {"524_50_10_2", {900, 900}, "Damage -10, Speed -10, 5241 x1 for 2", "Damage +10, Speed +10, 5240 x1 for 3"},
        {"534_10_30_2", {900, 900}, "Speed -10, 5340 x1 for 2", ""},
        {"537_10_2", {900, 900}, "Damage -10, Defense -10, Accuracy -10, 5370 x1 for 2", ""},
        {"540_10_2",
         {900},
         "Damage -10, Defense -10, Accuracy -10, Evasion -10, Crit_Chance -10, Damage_Reduction -10, 5400 x1 for 2",
         ""},
    };
    for (const Answer& answer : answers) {
        Fight fight{{fresh}, {fresh}};
        const Effect blessing = blessing_of(answer.cause);
        fight.player().Unit_passive.Positive.add(blessing);
        expect(fight, answer, blessing.type);
    }
}

TEST(AttackersBlessingsTest, SpareWhoWasntChosenAndWhoIsCursed) {
    for (const char* text :
         {"180_0_2_50", "181_0_2", "511_50_2", "514_50_10", "524_50_10_2", "534_10_30_2", "537_10_2"}) {
        Fight fight{{fresh}, {fresh}};
        const Effect blessing = blessing_of(text);
        // The victim is entered as a potential target, in a different static for 180 than for the
        // others, and must then stay free of the curse.
        fight.player().Unit_passive.Positive.add(blessing);
        (blessing.type == 180 ? Unit_Battle::PotencialTarget : Unit_Battle::AnotherPotencialTarget) = &fight.enemy();
        hurt(fight, 900);
        EXPECT_EQ(changes(fight.enemy()), "") << text;

        // The targets are shared by all fights, so they are emptied before the second half, where
        // they could be the reason for a missing curse.
        Unit_Battle::PotencialTarget = Unit_Battle::AnotherPotencialTarget = {};
        fight.battle.durable_damage = true;
        // Attacker and victim are the same unit now, under durable damage. His own blessing must
        // not turn against him.
        const Fighter poisoned = &fight.player();
        fight.skills.start(fight.skills.NotDead(poisoned, poisoned, 100, false));
        fight.run(1);
        EXPECT_EQ(changes(*poisoned, blessing.type), "") << text;
    }
}

TEST(VictimsAnswersTest, MagicAndSkillsAreNotAnswered) {
    for (const char* skill : {"45_100_30", "46_100_30", "63_100_2", "101_0_0_100_2", "209_20_10_2", "214_10_2",
                              "243_100_30", "184_100_10_5"})
        for (const bool magic : {true, false}) {
            Fight fight{{fresh}, {with(skill)}};
            // Exactly one reason is set in each pass, a magic blow or damage that comes from a
            // passive, so either has to be enough to silence the skill.
            fight.battle.get_damage_from_passive = !magic;
            hurt(fight, 900, magic);
            EXPECT_EQ(changes(fight.player()) + changes(fight.enemy()), "") << skill;
        }
}

TEST(VictimsAnswersTest, AWholeSideIsRoused) {
    // The second enemy's 64_50 raises his chance by half. The bonus of 5 goes in before that
    // raise, giving 37.5, and the half is dropped: +7. The third has no such skill and gets the
    // plain 5.
    Fight fight{{fresh}, {with("126_40_5_2"), with("64_50"), fresh}};
    hurt(fight, 400);
    EXPECT_EQ(changes(fight.enemy(1)), "Crit_Chance +7, 126 x1 for 2");  // (30 / 1.5 + 5) * 1.5
    EXPECT_EQ(changes(fight.enemy(2)), "Crit_Chance +5, 126 x1 for 2");
}

TEST(VictimsAnswersTest, AGuardOutOfTurnLastsLonger) {
    Fight fight{{fresh}, {with("48_20_10_5_2")}};
    // With this flag the effect lasts 3, where the table of skills has 2 for the same passive.
    fight.battle._isCounterStrike3 = true;
    hurt(fight, 700);
    EXPECT_EQ(fight.enemy().Unit_passive.Positive.find(48)->time, 3);
}

TEST(VictimsAnswersTest, ThreeStrikeBackAndTheLastIsReplaced) {
    Fight fight{{fresh}, {with("78_50"), with("79_50"), with("80_50"), fresh}};
    fight.enemy(3).Unit_passive.Positive.add({.type = 237, .time = 9});
    Battle_Control::NowUnitTurn = &fight.player();
    // Two of the counter-strikers are emptied first, because places filled by an earlier fight
    // would change who gets which.
    Battle_Control::UnitWithCounterStrike = Battle_Control::UnitWithCounterStrike2 = {};
    // The order of the blows decides the places. The first two units keep theirs, and the last
    // one, who has blessing 237 instead of a skill, ends up in the third.
    for (int i : {0, 1, 2, 3}) fight.skills.start(fight.skills.NotDead(&fight.enemy(i), &fight.player(), 100, false));
    EXPECT_EQ(Battle_Control::UnitWithCounterStrike, &fight.enemy(0));
    EXPECT_EQ(Battle_Control::UnitWithCounterStrike2, &fight.enemy(1));
    EXPECT_EQ(Battle_Control::UnitWithCounterStrike3, &fight.enemy(3));
}

TEST(VictimsAnswersTest, TheNurseHealsOthersWhileSheCanAct) {
    Fight fight{{fresh}, {fresh, fresh}};
    Unit_Battle& nurse = fight.enemy(1);
    Unit_Battle::Unit_passive_97.Right = &nurse;
    // The value 10 heals 10 percent of 1000, from 500 to 600, and the nurse is credited with it.
    fight.enemy().Unit_passive.Positive.add({.type = 97, .time = 9, .value = {50, 10}});
    hurt(fight, 500);
    EXPECT_EQ(fight.enemy().Cur_HP, 600);
    EXPECT_EQ(nurse.StatSlot->heal, 100);
    // Under curse 43 she can't act, so the same wound stays at 500.
    curse(nurse, {.type = 43, .time = 1});
    hurt(fight, 500);
    EXPECT_EQ(fight.enemy().Cur_HP, 500);
}

TEST(HealerGuardianTest, GivesOfHisOwnHealthOnce) {
    Fight fight{{fresh}, {fresh, with("223_25_20_10")}};
    const Unit_Battle& guardian = fight.enemy(1);
    Unit_Battle::Unit_passive_223.Right = &fight.enemy(1);
    // The limit is 25 percent, so 251 doesn't move the guardian but 200 does.
    hurt(fight, 251);
    EXPECT_EQ(guardian.Cur_HP, 1000);
    hurt(fight, 200);
    EXPECT_EQ(fight.enemy().Cur_HP, 400);
    // He pays 20 percent of his 1000 and gets 10 percent back: 1000 - 200 + 100 = 900. His healing
    // counts both the 200 given and the 100 regained, 300 in all.
    EXPECT_EQ(guardian.Cur_HP, 900);
    EXPECT_EQ(guardian.StatSlot->heal, 300);
    EXPECT_EQ(guardian.StatSlot->getdamage, 200);
    EXPECT_FALSE(fight.battle.someone_heal_long);
    // A second wound of the same depth gets no help.
    hurt(fight, 200);
    EXPECT_EQ(fight.enemy().Cur_HP, 200);
}

TEST(HealerGuardianTest, NeverDiesOfItNorHealsTheFallen) {
    Fight fight{{fresh}, {fresh, with("223_25_100")}};
    Unit_Battle& guardian = fight.enemy(1);
    Unit_Battle::Unit_passive_223.Right = &guardian;
    hurt(fight, 200);
    // At 100 percent he would give all of his 1000, but one point is kept.
    EXPECT_EQ(guardian.Cur_HP, 1);

    // His trigger is lowered again, or the second half would pass merely because he has already
    // given.
    guardian.Cur_HP = 1000, guardian.trigger_rusal = false;
    fight.enemy().Cur_HP = 200;
    fight.skills.start(fight.skills.NotDead(&fight.enemy(), &fight.player(), 100, false));
    // The victim falls after the routine has started but before the fight runs on, so the healing
    // must look at his health again when its moment comes.
    fight.enemy().Cur_HP = 0;
    fight.run(2);
    EXPECT_EQ(fight.enemy().Cur_HP, 0);
    EXPECT_EQ(guardian.Cur_HP, 1000);
}

}  // namespace
