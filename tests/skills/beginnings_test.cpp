// Skills of a wave, a round and a turn that begin.
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "skills/blessings.h"

namespace {

using Begin = Task<> (Passive_Control::*)(Fighter);
// The three beginnings share one signature, so a table row can name the one to run.
constexpr Begin wave = &Passive_Control::Passive_Start_Wave, round_ = &Passive_Control::Passive_Start_Round,
                turn = &Passive_Control::Passive_Unit_NewTurn;

// Runs the skills of one beginning alone, without the rest of a turn such as the choice of a
// target; tests that need those go through `NewTurn`. The skip flag is cleared first, because a
// turn lost in an earlier call on the same fight would otherwise still count.
void begin(Fight& fight, Begin what, Unit_Battle& unit) {
    Battle_Control::NowUnitTurn = &unit;
    fight.battle._skip_turn = false;
    fight.skills.start((fight.skills.*what)(&unit));
    fight.run(8);
}

// A count of 1, a time of 0 and zero values are left out: +12x2:5,7 has two stacks and no time. A
// zero between other values vanishes too, so 40, 0, 100 reads as 40,100 and the places can't be
// told from the text.
std::string told(const char* sign, const Effect& effect) {
    std::string text = sign + std::to_string(effect.type);
    if (effect.count != 1) text += "x" + std::to_string(effect.count);
    if (effect.time != 0) text += "t" + std::to_string(effect.time);
    for (int value = 1; value <= 5; ++value)
        if (effect.value[value] != 0) text += (value == 1 ? ":" : ",") + to_text(effect.value[value]);
    return text + " ";
}

// What differs from how he came, and what lies on him.
std::string told(const Unit_Battle& u) {
    std::string text;
    const auto tell = [&](const char* name, const Decimal& change) {
        if (change != 0) text += name + std::string(change > 0 ? "+" : "") + to_text(change) + " ";
    };
    tell("damage", u.Damage - u.Basic_Damage);
    tell("defense", u.Defense - u.Basic_Defense);
    tell("speed", u.Speed - u.Basic_Speed);
    // Compares the greatest health, not the current one. Damage taken doesn't appear in the story,
    // so tests check `Cur_HP` separately.
    tell("health", u.Max_HP - u.Basic_HP);
    tell("accuracy", Decimal(u.Accuracy - u.Basic_Accuracy));
    tell("evasion", Decimal(u.Evasion - u.Basic_Evasion));
    tell("crit", Decimal(u.Crit_Chance - u.Basic_Crit_Chance));
    tell("critdamage", Decimal(u.Crit_Damage - u.Basic_Crit_Damage));
    tell("armor", Decimal(u.Ignore_Armor - u.Basic_Ignore_Armor));
    tell("reduction", Decimal(u.Damage_Reduction - u.Basic_Damage_Reduction));
    for (const Effect& effect : u.Unit_passive.Positive) text += told("+", effect);
    for (const Effect& effect : u.Unit_passive.Negative) text += told("-", effect);
    return text;
}

// By side and number, those with the same story together: "A02 speed+20 E1 ...".
std::string told(Fight& fight) {
    std::string text;
    for (const auto& [side, units] :
         {std::pair("A", &fight.battle.All_Player), std::pair("E", &fight.battle.All_Enemy)}) {
        // The story is the key, which joins units with equal stories. Groups come out in the
        // alphabetical order of their stories, not by unit number, and expected texts have to
        // follow that.
        std::map<std::string, std::string> who;
        for (std::size_t i = 0; i < units->size(); ++i) who[told(*(*units)[i])] += std::to_string(i);
        for (const auto& [story, numbers] : who)
            if (!story.empty()) text += side + numbers + " " + story;
    }
    return text;
}

// The first of three has the skill, against two. Every draw is 50: chances of 100 succeed, and the last one is picked.
TEST(BeginningsTest, SkillsBlessAndCurse) {
    struct Case {
        Begin begin;
        const char *skill, *story;
    };
    // A row's story shows who was reached and how much he got. In 12_5_7 the count of 2 multiplies
    // both values: defense 2 × 5 = 10 and damage 2 × 7 = 14. Rows with 49 as the chance fail
    // against the draw of 50.
    for (const auto& [what, skill, story] : {
             Case{wave, "10_5", "A0 defense+10 +10x2:5 "},
             Case{wave, "11_5", "A0 defense+10 A12 defense+10 +11:5 "},
             Case{wave, "12_5_7", "A0 damage+14 defense+10 +12x2:5,7 "},
             Case{wave, "15_10", "A0 health+200 +15x2:10 "},
             Case{wave, "86_10_5", "A012 defense+5 health+100 +86:10,5 "},
             Case{wave, "97_20_30", "A12 +97:20,30 "},
             Case{wave, "28_15", "A0 reduction+15 +28:15 "},
             Case{wave, "37_15", "A1 reduction+15 +37:15 "},
             Case{wave, "64_50", "A0 crit+2 "},
             Case{wave, "127_20_2", "A0 speed+20 +127t2:20 "},
             Case{wave, "130_20_2", "A0 crit+20 +130t2:20 "},

             Case{round_, "39_100", "E1 -39 "},
             Case{round_, "150_3_100", "E1 -150 "},
             Case{round_, "151_3_100", "E01 -151 "},
             Case{round_, "1500_3_100", "E1 -1500 "},
             Case{round_, "151_2_100", ""},
             Case{round_, "151_0_100", ""},
             Case{round_, "182_3_10_100_2",
                  "E0 damage-10 accuracy-10 -182t1:10 E1 damage-10 accuracy-10 -182t1:10 -1182t2 "},

             Case{turn, "30_2_0_2_40_50", "A12 +29t2:40,50 "},
             Case{turn, "31_10_10", "A2 damage+10 crit+10 armor+10 +31t2:10 "},
             Case{turn, "34_10_5", "A012 damage+5 +34t1:5 "},
             Case{turn, "90_100_5", "A012 damage+5 +90t1:5 "},
             Case{turn, "90_49_5", ""},
             Case{turn, "129_100_5_2_9", "A012 speed+5 +129t2:5,9 "},
             Case{turn, "140_100_20_30", "A0 defense-20 -140t1:20,30 "},
             Case{turn, "141_100_20_30", "A0 damage+30 defense-20 -141t1:20,30 "},
             Case{turn, "144_100_10_20", "A0 damage+22 speed+10 +144t1:10,22 "},

             Case{turn, "177_10_10_25_25", "A0 critdamage+25 armor+10 +177t1:10,25 "},
             Case{turn, "179_100_20_3_4", "A0 damage+20 +179t1:20,3,4 "},
             Case{turn, "200_100_20_5", "A0 damage+20 health+50 +2000:5 +200t1:20,5 "},
             Case{turn, "227_100_20_2", "A0 critdamage+20 +227t2:20 "},
             Case{turn, "234_100_20", "A0 damage+20 evasion+20 +234t1:20 "},
             Case{turn, "237_100_20", "A0 speed+20 evasion+20 +237t1:20 "},
             Case{turn, "1440_100_13_2", "A0 damage+13 +1440t2:13 "},
             Case{turn, "203_7_7", "A0 damage+7 +203t1:7 "},
             Case{turn, "205_7_7_9_9", "A0 damage+7 crit+9 +205t2:7 +1205t1:9 "},

             Case{turn, "132_4_10_20_2", ""},
             Case{turn, "132_3_10_20_2", "A012 damage+20 defense+20 +132t2:20 "},
             Case{turn, "133_100_2", "A012 +133t2 "},
             Case{turn, "183_100_20", "A012 speed+20 +183t1:20 "},
             Case{turn, "212_100_2_5_10_3", "A12 damage+5 health+100 +212t3:5,10 "},
             Case{turn, "216_100_2/63_8_9", "A12 +63t2:8,9 "},
             Case{turn, "217_100_1_2/63_8_9", "A2 +63t2:8,9 "},
             Case{turn, "217_100_1_2", ""},
             Case{turn, "245_100_2_10", "A12 +245t2:100 "},

             Case{turn, "188_100_20_30_2", "E01 defense-20 -188t2:20,30 "},
             Case{turn, "190_100_5_2_3_9", "A012 armor+5 +190t2:5 E01 reduction-9 -1190t1:9 "},
             Case{turn, "247_100_2", "E01 -247t2 "},
             Case{turn, "249_100_20_2", "A0 defense+20 +249t2:20 E1 -2049t1 "},
         }) {
        const FighterStats other{.Defense = 100};
        Fight fight{{{.Defense = 100, .passives = skill}, other, other}, {other, other}};
        // Round 3 suits 150_3, 151_3 and 132_3, while 151_2 and 132_4 must leave nothing. A 0 in
        // that place, as in 151_0, also brings nothing.
        fight.battle.Round = 3;
        begin(fight, what, fight.player());
        EXPECT_EQ(told(fight), story) << skill;
    }
}

TEST(BeginningsTest, EnemiesReachOneAllyWhereThePlayersReachThree) {
    // Both sides have the same skill and three allies. The player blesses units 1, 2 and 3, the
    // enemy just the one that the draw picks, unit 3.
    Fight fight{{{.passives = "30_3"}, {}, {}, {}}, {{.passives = "30_3"}, {}, {}, {}}};
    begin(fight, turn, fight.player());
    begin(fight, turn, fight.enemy());
    EXPECT_EQ(told(fight), "A123 +29 E3 +29 ");
}

TEST(BeginningsTest, WhoIsWatchedOverIsKnown) {
    Fight fight{{{.passives = "185/218_1_2_3_4_5/223/232_3"}, {.passives = "250/248_2/97"}, {.passives = "251"}},
                {{.passives = "202_30"}}};
    // Order matters for the places that are shared by a side, so the units begin from first to
    // last.
    for (int i : {0, 1, 2}) begin(fight, wave, fight.player(i));
    begin(fight, wave, fight.enemy());
    using U = Unit_Battle;
    // `Left` holds the unit of the players' side and `Right` that of the enemies.
    for (const SideHolders* holders :
         {&U::Unit_passive_185, &U::Unit_passive_218, &U::Unit_passive_223, &U::Unit_passive_232})
        EXPECT_EQ(holders->Left, &fight.player(0));
    EXPECT_EQ(fight.player(0).trigger_218, 5);
    EXPECT_EQ(fight.player(0).res_angel_count_left, 3);
    EXPECT_EQ(U::Unit_passive_97.Left, &fight.player(1));
    // Player 1 carries 250, but it is player 2 with 251 who ends up in this place.
    EXPECT_EQ(U::Unit_passive_250.Left, &fight.player(2));
    EXPECT_FALSE(U::Unit_passive_250.Right);
    // The 30 of skill 202 becomes the factor 1 - 30 / 100 = 0.7.
    EXPECT_EQ(fight.enemy().int_ignore_avoid, 0.7f);
}

TEST(BeginningsTest, RhythmsStackAndBeginAnew) {
    // Each player has a skill that depends on earlier turns or on the round, so one fight serves
    // three separate sequences.
    Fight fight{{{.Defense = 100, .passives = "155_0_5"}, {.passives = "204_0_100"}, {.passives = "156_10_20_2_7"}},
                {{}}};
    const auto known = [&](int player, int type) { return fight.player(player).Unit_passive.Positive.find(type); };
    // Every third round adds a stack of 5 until there are four. Round 15 adds none, which leaves
    // Defense at 100 + 4 × 5 = 120.
    for (const auto& [round, stacks] : {std::pair(3, 1), {6, 2}, {9, 3}, {12, 4}, {15, 4}}) {
        fight.battle.Round = round;
        begin(fight, turn, fight.player(0));
        EXPECT_EQ(known(0, 155)->count, stacks);
    }
    EXPECT_EQ(fight.player(0).Defense, 120);
    // The draws add up over three turns, 3 + 4 + 5 = 12. The fourth starts a new sum, so it gives
    // 6 and not 18, and the damage bonus follows the sum.
    for (const auto& [amount, sum] : {std::pair(3, 3), {4, 7}, {5, 12}, {6, 6}}) {
        script_random({double(amount)});
        begin(fight, turn, fight.player(1));
        EXPECT_EQ(known(1, 204)->value[1], sum);
        EXPECT_EQ(fight.player(1).Bonus_Damage, sum);
    }
    // The evasion from round 2 lasts one step and is gone when round 3 brings damage and crit, so
    // the stories don't overlap.
    for (const auto& [round, story] :
         {std::pair(1, ""), {2, "evasion+10 +153t1:10 "}, {3, "damage+20 crit+7 +156t2:20,7 "}}) {
        fight.battle.Round = round;
        begin(fight, turn, fight.player(2));
        EXPECT_EQ(told(fight.player(2)), story);
    }
}

TEST(BeginningsTest, ALostTurnBringsNothing) {
    // The skills are spread over several fights, with chances of 100 and short periods, so that
    // they would act if the turn were not lost.
    const char* all[] = {"30_1/31_1_1/34_1_1/90_100_1/122_100_1",
                         "129_100_1/94_10_10/103_100_10/140_100_1/144_100_1",
                         "177_1_1/179_100_1/227_100_1/234_100_1/1440_100_9",
                         "155_1_1/204_1_1/132_1_1/133_100_1/183_100_1",
                         "212_100_1/216_100_1/63_1_1/245_100_1_1/171_10_10",
                         "188_100_1/190_100_1_1_1_1/247_100_1/249_100_1"};
    for (const char* skills : all) {
        Fight fight{{{.passives = skills}, {}}, {{}}};
        // Round 6 is a multiple of 1 and 3, so the skills tied to a round have no other reason to
        // stay silent.
        fight.battle.Round = 6;
        curse(fight.player(), {.type = 43, .time = 1});
        begin(fight, turn, fight.player());
        // An empty story also shows that curse 43 itself has ended after its one step.
        EXPECT_EQ(told(fight), "") << skills;
        // The story says nothing of lost health, so this line is what proves that the free attacks
        // among the skills did not strike.
        EXPECT_EQ(fight.enemy().Cur_HP, 1000);
    }
}

TEST(BeginningsTest, SkillsOfATurnRunOutAndReturn) {
    Fight fight{{{.passives = "249_100_20_2/13/65_100"}, {}}, {{}}};
    Unit_Battle& unit = fight.player();
    // This blessing has no time and is gone after the turn begins, as the story below lists 249
    // alone.
    bless(unit, {.type = 13, .value = {30}});
    begin(fight, turn, unit);
    EXPECT_EQ(told(unit), "+249t2:20 ");
    EXPECT_TRUE(unit.ignore_avoid);
    EXPECT_EQ(fight.enemy().Unit_mimicria_provocation, &unit);
    // Index 0 is skill 249 and index 2 is 65. With their chances at 0 they can't come back, so the
    // next turns show the old effects running out: 249 goes from two steps to one and then ends,
    // and `ignore_avoid` is already false on the first.
    unit.Pas[0].value[1] = unit.Pas[2].value[1] = 0;
    for (const char* story : {"+249t1:20 ", ""}) {
        begin(fight, turn, unit);
        EXPECT_EQ(told(unit), story);
        EXPECT_FALSE(unit.ignore_avoid);
    }
}

// What a curse does at one turn: the health it takes, and what is left of it.
TEST(LastingDamageTest, HurtsAndEnds) {
    struct Case {
        Effect curse;
        int damage;
        const char* left;
        bool turn_lost = false;
    };
    // Most rows lose one step and vanish at 0. A curse 26 without a value still takes 1 health.
    // Three stacks of 170 take 3 × 5 percent of 1000, which is 150. For 163 and 164 the second
    // value is the one that hurts. 504 keeps its time of 1 here.
    for (const auto& [laid, damage, left, turn_lost] : {
             Case{{.type = 26, .time = 2, .value = {40}}, 40, "-26t1:40 "},
             Case{{.type = 26, .time = 2}, 1, "-26t1:1 "},
             Case{{.type = 170, .count = 3, .time = 1, .value = {5}}, 150, ""},
             Case{{.type = 75, .time = 1, .value = {40, 10}}, 40, ""},
             Case{{.type = 2041, .time = 2, .value = {40, 10}}, 40, "accuracy-10 -2041t1:40,10 "},
             Case{{.type = 163, .time = 1, .value = {10, 40}}, 40, ""},
             Case{{.type = 164, .time = 2, .value = {10, 40}}, 40, "defense-10 -164t1:10,40 ", true},
             Case{{.type = 102, .time = 2, .value = {40}}, 40, "-102t1:40 ", true},
             Case{{.type = 504, .time = 1, .value = {Decimal(12.5)}}, 41, "-504t1:12.5 "},
             Case{{.type = 5340, .time = 1, .value = {40, 10}}, 40, ""},
         }) {
        // The odd Damage serves the row with 504: 12.5 percent of 333 is 41.625, and 41 is taken.
        Fight fight{{{.Damage = 333, .Defense = 100}}, {{}}};
        Unit_Battle& unit = fight.player();
        Effect effect = laid;
        // The table is written before the fight exists, so the source is filled in here. Without
        // it there would be no one to credit with the damage.
        effect.source = &fight.enemy();
        curse(unit, effect);
        begin(fight, turn, unit);
        EXPECT_EQ(unit.Cur_HP, 1000 - damage) << laid.type;
        EXPECT_EQ(fight.enemy().StatSlot->damage, damage);
        // Just the rows with 164 and 102 cost him the turn as well as health.
        EXPECT_EQ(fight.battle._skip_turn, turn_lost) << laid.type;
        EXPECT_EQ(told(unit), left);
    }
}

TEST(LastingDamageTest, TheDeadAreHurtOnce) {
    Fight fight{{{.Cur_HP = 100}, {}}, {{}}};
    Unit_Battle& unit = fight.player();
    // Three stacks of 5 percent are taken from the greatest health, 1000, not from the 100 he has
    // left. That makes 150 and brings him to -50, as health isn't cut off at 0.
    curse(unit, {.type = 170, .count = 3, .time = 2, .value = {5}, .source = &fight.enemy()});
    curse(unit, {.type = 26, .time = 2, .value = {40}, .source = &fight.enemy()});
    fight.battle.start(fight.battle.NewTurn());
    // Stops shortly after the first curse has struck, before his death is dealt with. The longer
    // run below lets the battle count him and pass the turn on.
    fight.run(0.3f);
    EXPECT_TRUE(fight.battle.unit_dead_curse);
    EXPECT_EQ(unit.Cur_HP, -50);
    // Curse 26 has not been worked off: its time is still 2 because he was dead before it came up.
    EXPECT_EQ(unit.Unit_passive.Negative.find(26)->time, 2);
    // The source is credited with the whole 150, while the victim's own statistic counts the 100
    // he had to lose.
    EXPECT_EQ(fight.enemy().StatSlot->damage, 150);
    EXPECT_EQ(unit.StatSlot->getdamage, 100);
    fight.run(5);
    EXPECT_EQ(fight.battle.Count_Dead_Player, 1);
    EXPECT_NE(Battle_Control::NowUnitTurn, &unit);
}

TEST(LastingDamageTest, PoisonSlowsAnAllyDownOnce) {
    Fight fight{{{}, {}}, {{}}};
    // The third value, 100, is the chance to reach an ally, and the fourth, 15, is the speed he
    // loses.
    curse(fight.player(), {.type = 242, .time = 9, .value = {40, 0, 100, 15}});
    for (int i = 0; i < 2; ++i) {
        begin(fight, turn, fight.player());
        EXPECT_EQ(told(fight.player(1)), "speed-15 -2042t3:15 ");
        // Shortens the curse so that the second pass can show its renewal to 3 steps. The speed
        // stays at -15 and doesn't drop to -30.
        fight.player(1).Unit_passive.Negative[0].time = 1;
    }
}

// Each enemy is hit once, and the turn goes on.
TEST(FreeAttackTest, StrikesTheWholeOtherSide) {
    struct Case {
        const char* skill;
        int damage, health;
    };
    for (const auto& [skill, damage, health] :
         {Case{"103_100_60", 300, 1000}, Case{"94_10_20", 200, 1100}, Case{"171_10_60", 300, 800}}) {
        // The numbers keep the shares apart: 60 percent of Damage 500 is 300 for 103 and 171, and
        // 171 costs him 10 percent of Max_HP 2000, so 200. Skill 94 instead raises his own health
        // by 100. Speed 200 lets him begin.
        Fight fight{{{.Max_HP = 2000, .Damage = 500, .Speed = 200, .Cur_HP = 1000, .passives = skill}}, {{}, {}, {}}};
        fight.battle.start(fight.battle.NewTurn());
        fight.run(5);
        for (int i : {0, 1, 2}) EXPECT_EQ(fight.enemy(i).Cur_HP, 1000 - damage) << skill;
        EXPECT_EQ(fight.player().Cur_HP, health);
        EXPECT_TRUE(fight.battle.check_turn) << "he can choose a target now";
    }
}

// Whom it reached last isn't a further target of the attack that follows.
TEST(FreeAttackTest, LeavesTheNextBlowWhole) {
    Fight fight{{{.Speed = 200, .passives = "103_100_10/110_50"}}, {{}, {}}};
    fight.battle.start(fight.battle.NewTurn());
    fight.run(5);
    EXPECT_EQ(fight.enemy(1).Cur_HP, 1000 - 10) << "what his attacks pass on doesn't weaken it";
    // Strikes the enemy that the free attack reached last. If he were still noted as a further
    // target, the 50 of skill 110 would weaken this blow; he must lose the full 100 on top of the
    // 10.
    fight.land(fight.player(), fight.enemy(1));
    EXPECT_EQ(fight.enemy(1).Cur_HP, 1000 - 10 - 100);
}

TEST(FreeAttackTest, WhoGazesStrikesAsHardAsOthersInHisTurn) {
    // The 35 of skill 104 must not show in a blow struck in his own turn, which takes the usual
    // 100.
    Fight fight{{{.passives = "104_0_35_0"}}, {{}}};
    fight.strike();
    EXPECT_EQ(fight.enemy().Cur_HP, 1000 - 100);
}

TEST(FreeAttackTest, WhoBurnsHimselfToDeathStrikesStill) {
    // Ten percent of 2005 is 200.5, of which 200 is taken, so 150 becomes -50. The blow still
    // lands on the three enemies for 60 percent of 500, and after that the death is counted and
    // the turn passes to the other player.
    Fight fight{{{.Max_HP = 2005, .Damage = 500, .Speed = 200, .Cur_HP = 150, .passives = "171_10_60"}, {}},
                {{}, {}, {}}};
    fight.battle.start(fight.battle.NewTurn());
    fight.run(5);
    EXPECT_EQ(fight.player().Cur_HP, -50);
    EXPECT_EQ(fight.battle.Count_Dead_Player, 1);
    for (int i : {0, 1, 2}) EXPECT_EQ(fight.enemy(i).Cur_HP, 700);
    EXPECT_EQ(Battle_Control::NowUnitTurn, &fight.player(1));
}

}  // namespace
