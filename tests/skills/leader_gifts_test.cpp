/*
 * Checks what leaders give to their own side and lay on the other at the start of a wave and of
 * each round. A case fills the leader's type, grade and values, starts the leader control for one
 * side, lets time pass for the delayed gifts and then reads blessings, curses and stats. The same
 * fight often serves several cases, so leftovers are cleared between them. One case runs through
 * the whole table of leader values and compares it with the heroes' forms and the localized texts.
 */
#include <gtest/gtest.h>

#include "../battle/fight.h"
#include "battle/battle_leader.h"
#include "engine/text.h"
#include "engine/words.h"
#include "generator/control_heroes.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_records.h"
#include "heroes/leader_values.h"
#include "heroes/unit.h"
#include "skills/blessings.h"
#include "skills/passive_control_leader.h"

namespace {

struct LeaderTest : ::testing::Test {
    // The fight must be declared before the two references, because they are built from its field.
    Fight fight;
    Passive_Control_Leader& control = *fight.field->add_child("Control")->add<Passive_Control_Leader>();
    Battle_Leader& leader = *fight.field->add_child("Leader")->add<Battle_Leader>();

    explicit LeaderTest(int enemies = 2)
        : fight({{}, {}, {}, {.Type = 7}, {}, {}}, std::vector<FighterStats>(enemies)) {}
    // The heroes' control is a static reference that one case sets; it is emptied here so that no
    // later test finds it.
    void TearDown() override { Control_Heroes::CH = {}; }

    void lead(int type, int grade, std::array<int, 7> values) {
        leader.Type = type, leader.Grade = grade, leader.passive_value = values;
        fight.set_up.Leader_Left = &leader;
    }
    // Lists the places from 0 to 5 with the two values of the blessing, so the order in the text
    // does not depend on the order in which the leader names them.
    std::string gifts(int blessing) {
        std::string text;
        for (int place = 0; place < 6; ++place)
            for (const Effect& effect : fight.player(place).Unit_passive.Positive)
                if (effect.type == blessing)
                    text +=
                        std::to_string(place) + ":" + to_text(effect.value[1]) + "," + to_text(effect.value[2]) + " ";
        return text;
    }
};

TEST_F(LeaderTest, GivesToThePlacesThatHisGradeNames) {
    struct Case {
        int type, grade;
        std::array<int, 7> values;
        int blessing;
        const char* gifts;
    };
    // With {1, 4, 2, 30, 15} the first three figures are places counted from one, so 0, 3 and 1
    // receive 30 and 15. For type 51 the grade decides how far the gift goes: place 1 alone at
    // grade 3, places 1 and 4 at grade 1.
    for (const auto& [type, grade, values, blessing, expected] : {
             Case{8, 9, {1, 4, 2, 30, 15}, 517, "0:30,15 1:30,15 3:30,15 "},
             Case{28, 8, {1, 2, 40, 7, 25}, 522, "0:40,25 1:40,25 "},
             Case{28, 11, {1, 2, 40, 7, 25}, 522, ""},
             Case{17, 6, {0, 0, 25}, 502, "0:25,0 2:25,0 "},
             Case{51, 3, {2, 5, 20}, 513, "1:5,0 "},
             Case{51, 1, {2, 5, 20}, 513, "1:20,0 4:20,0 "},
             Case{2, 9, {1, 2, 3}, 517, ""},
         }) {
        lead(type, grade, values);
        // All cases share one fight, so earlier gifts would show up again. The stats are not
        // reset, which the checks after the loop make use of.
        for (int place = 0; place < 6; ++place) fight.player(place).Unit_passive.Positive.clear();
        control.start(control.Passive_Start_Battle(LeaderPosition::left));
        fight.run(0.8f);
        EXPECT_EQ(gifts(blessing), expected) << type << " of grade " << grade;
    }
    // Of the gifts above, the 25 from type 17 reached place 0 but not place 1, and it takes a
    // quarter off here.
    EXPECT_EQ(fight.player(0).int_ignore_avoid, 0.75f);
    EXPECT_EQ(fight.player(1).int_ignore_avoid, 1);
}

struct FullFieldTest : LeaderTest {
    FullFieldTest() : LeaderTest(6) {}
};

// Those who act when somebody is struck or falls give nothing before.
TEST_F(FullFieldTest, EachGradeOfEachLeaderGivesWhatItsTextTells) {
    fix_random(1);  // no chance fails
    for (const auto& [type, leader] : leader_values())
        for (int grade = 1; grade < std::ssize(leader.by_grade); ++grade) {
            const bool has_form = !hero_record(type).forms[form_index(grade)].empty();
            // Values and a form must exist together. The assertion ends the test, since the steps
            // below need the values to be there.
            ASSERT_EQ(!leader.by_grade[grade].empty(), has_form) << type << " of grade " << grade;
            if (!has_form) continue;

            const Fields told = split(leader.by_grade[grade], "/");
            std::array<int, 7> values{};
            // More than seven figures, or one that is no number, makes this throw instead of
            // passing unnoticed.
            for (std::size_t i = 0; i < told.size(); ++i) values.at(i) = read_int(told[i]).value();
            const std::string key = formatted("LeaderPassive_{0}_{1}", type, grade);
            // Each placeholder is replaced by its own number in brackets, so the text shows which
            // figures it uses. Eight are passed because the check below looks for one more than
            // the seven that may exist.
            const std::string text = localized(key, "<1>", "<2>", "<3>", "<4>", "<5>", "<6>", "<7>", "<8>");
            // The text has to mention the last figure and none after it: with three figures, <3>
            // must appear and <4> must not.
            EXPECT_NE(text.find(formatted("<{0}>", int(told.size()))), text.npos) << key << text;
            EXPECT_EQ(text.find(formatted("<{0}>", int(told.size()) + 1)), text.npos) << key << text;

            lead(type, grade, values);
            // Whatever the previous grade gave is wiped, otherwise a leader who gives nothing
            // would seem to give.
            for (const Fighter& unit : fight.battle.All_Units_Battle) unit->Unit_passive = {};
            control.start(control.Passive_Start_Battle(LeaderPosition::left));
            control.start(control.Passive_New_Round(LeaderPosition::left));
            fight.run(0.8f);
            const bool gives = std::ranges::any_of(fight.battle.All_Units_Battle, [](const Fighter& unit) {
                return !unit->Unit_passive.Positive.empty() || !unit->Unit_passive.Negative.empty();
            });
            EXPECT_EQ(gives, type != 22 && type != 58 && type != 61) << key;
        }
}

TEST_F(LeaderTest, LeavesSomeTypesOut) {
    Node* asleep = fight.field->add_child("Heroes");
    asleep->hide();
    auto& heroes = *asleep->add<Control_Heroes>();
    Control_Heroes::CH = &heroes;
    // The list is indexed by type, so ten entries are needed to reach entry 8.
    for (int type = 0; type < 10; ++type)
        heroes.AllUnits_Evol.push_back(fight.field->add_child("Type")->add<EvolutionInfoTree>());
    // Fighters of Type 7 are left out of the gift of leader 8. The values name place 4, where the
    // fixture has put such a fighter, and so place 3 is absent from the result.
    heroes.AllUnits_Evol[8]->exception_2 = 7;
    lead(8, 9, {1, 4, 2, 30, 15});
    control.start(control.Passive_Start_Battle(LeaderPosition::left));
    fight.run(0.2f);
    // The gift is delayed: nothing has come after 0.2, and it is there after 0.3.
    EXPECT_EQ(gifts(517), "");
    fight.run(0.1f);
    EXPECT_EQ(gifts(517), "0:30,15 1:30,15 ");
}

struct Led {
    int type, grade;
    std::array<int, 7> values;
};

// What comes upon the first fighter of each side, in its order. The one on the left has a skill for the wave's start
// (10) and one for the round's (182).
std::string first_effects(const Led& left, const Led& right) {
    Fight fight{{{.passives = "10_5/182_1_5"}, {}}, {{}}};
    fight.field->add_child("Control")->add<Passive_Control_Leader>();
    const auto place = [&](const Led& led) {
        Battle_Leader& leader = *fight.field->add_child("Leader")->add<Battle_Leader>();
        leader.Type = led.type, leader.Grade = led.grade, leader.passive_value = led.values;
        return Ref<Battle_Leader>(&leader);
    };
    fight.set_up.Leader_Left = place(left), fight.set_up.Leader_Right = place(right);

    std::string order;
    const auto note = [&](const char* side, const Effects& effects) {
        for (const Effect& effect : effects) {
            const std::string came = side + std::to_string(effect.type) + " ";
            // An effect is written down when it is first seen. The side's letter and the closing
            // space keep 10 from being found inside 510.
            if (order.find(came) == order.npos) order += came;
        }
    };
    fight.battle.start(fight.battle.StartWave());
    // Time moves in small steps so that the order of arrival can be seen. Effects that come within
    // the same step are listed left side first, so their order proves nothing.
    for (int frame = 0; frame < 200; ++frame) {
        advance(0.02f);
        note("L", fight.player().Unit_passive.Positive);
        note("R", fight.enemy().Unit_passive.Positive);
        note("R", fight.enemy().Unit_passive.Negative);
    }
    return order;
}

TEST(LeadersTurnTest, TheyOpenAWaveBeforeTheFightersAndARoundAfterThem) {
    // Both leaders' gifts, 517 and 522, come before skill 10 of the fighter.
    EXPECT_EQ(first_effects({8, 9, {1, 4, 2, 30, 15}}, {28, 8, {1, 2, 40, 7, 25}}), "L517 R522 L10 R182 ");
    // These two leaders act with the round, so the fighters' 10 and 182 are already there when 520
    // and 510 arrive.
    EXPECT_EQ(first_effects({40, 1, {100, 10, 5}}, {18, 1, {1, 7}}), "L10 R182 L520 R510 ");
}

TEST_F(LeaderTest, HardensHisSideAnewInEachRound) {
    Unit_Battle& unit = fight.player();
    unit.Basic_Defense = 95;
    lead(40, 1, {100, 10, 5});
    for (int round = 0; round < 10; ++round) {
        // The start of the round has to take the old bonus away before the leader gives the new
        // one, or the values would climb over ten rounds. Ten per cent of 95 is 9.5, and 104 is
        // the sum with the half dropped.
        fight.skills.start(fight.skills.Passive_Start_Round(&unit));
        control.start(control.Passive_New_Round(LeaderPosition::left));
        fight.run(0.8f);
        EXPECT_EQ(unit.Defense, 104);
        EXPECT_EQ(unit.Damage_Reduction, 5);
    }
}

TEST_F(LeaderTest, HisGradeTellsWhatHardens) {
    lead(40, 2, {50, 10, 5});
    control.start(control.Passive_New_Round(LeaderPosition::left));
    fight.run(0.8f);
    // At grade 1 the last figure goes to Damage_Reduction; at grade 2 it goes to Ignore_Armor,
    // under a blessing type of its own.
    EXPECT_EQ(fight.player().Ignore_Armor, 5);
    EXPECT_EQ(fight.player().Damage_Reduction, 0);
    EXPECT_TRUE(fight.player().Unit_passive.Positive.has(5200));
}

TEST_F(LeaderTest, WeakensEachEnemyOnce) {
    struct Case {
        int grade;
        std::array<int, 7> values;
        std::array<float, 2> resistance;  // against curses, and against lost turns
        int shown_value;
    };
    for (const auto& [grade, values, resistance, shown_value] :
         {Case{1, {2, 30}, {80, 100}, 30}, Case{4, {5, 2}, {100, 70}, 20}, Case{9, {}, {50, 100}, 20},
          Case{10, {}, {100, 100}, 0}, Case{5, {2, 2}, {100, 100}, 0}}) {
        lead(52, grade, values);
        Unit_Battle &warded = fight.enemy(0), &enemy = fight.enemy(1);
        // The ward is given again in each case, and the last argument keeps the repeat from
        // altering it.
        bless(warded, {.type = 133}, again::changes_nothing);
        enemy.Unit_passive.Negative.clear();
        enemy.resist_negative = enemy.resist_control = 100;
        // Two waves show that the weakness is not laid twice: grade 1 leaves 80 and not 60.
        for (int wave = 0; wave < 2; ++wave) {
            control.start(control.Passive_Start_Battle(LeaderPosition::left));
            fight.run(0.8f);
        }
        EXPECT_FLOAT_EQ(enemy.resist_negative, resistance[0]) << grade;
        EXPECT_FLOAT_EQ(enemy.resist_control, resistance[1]) << grade;
        const Effect* weakness = enemy.Unit_passive.Negative.find(535);
        EXPECT_EQ(weakness ? weakness->value[1] : 0, shown_value) << grade;
        EXPECT_TRUE(warded.Unit_passive.Negative.empty());
    }
}

TEST_F(LeaderTest, WoundsEnemiesAndPicksAnewWhoBlocks) {
    lead(21, 1, {2, 12, 8});
    fight.enemy(0).Pas[0] = {47, {60}};
    fight.enemy(1).Pas[0] = {55};
    // The first number picks enemy 0, and the 50 stays under the 60 of his skill 47, so he blocks.
    // The wound then goes to the other enemy.
    script_random({0, 50});  // the first enemy, who blocks
    control.start(control.Passive_New_Round(LeaderPosition::left));
    fight.run(0.8f);
    EXPECT_EQ(fight.enemy(0).Unit_passive.Negative.size() + fight.enemy(1).Unit_passive.Negative.size(), 1);
    const Effect& wound = *fight.enemy(1).Unit_passive.Negative.find(504);
    // Skill 55 keeps the accuracy of the wounded, so the wound has to store 0 as the amount to
    // give back.
    EXPECT_EQ(wound.value[2], 0);
    EXPECT_EQ(fight.enemy(1).Accuracy, 100);
    EXPECT_EQ(fight.enemy(1).Count_Damage, 1);
}

// From the right-hand side, whose enemies are the player's heroes.
TEST_F(LeaderTest, AWoundTakesAccuracyUntilTheNextAction) {
    lead(21, 1, {6, 12, 8});
    // The leader changes sides, so the left place is left empty and just one leader acts.
    fight.set_up.Leader_Right = std::exchange(fight.set_up.Leader_Left, {});
    fight.player(1).Pas[0] = {55};
    fight.player(2).Unit_passive.Positive.add({.type = 503});
    const auto accuracy = [&] {
        return std::array{fight.player(0).Accuracy, fight.player(1).Accuracy, fight.player(2).Accuracy};
    };
    control.start(control.Passive_New_Round(LeaderPosition::right));
    fight.run(0.8f);
    // The first loses 8, the last figure of the values. Skill 55 and blessing 503 protect the
    // other two, though they are wounded as well.
    EXPECT_EQ(accuracy(), (std::array<float, 3>{92, 100, 100}));
    for (int place : {0, 1, 2}) {
        EXPECT_TRUE(fight.player(place).Unit_passive.Negative.has(504));
        fight.skills.start(fight.skills.Passive_After_Attack(&fight.player(place), false));
    }
    fight.run(0.1f);
    // The end of an action removes the wound and returns what it took. The two protected ones must
    // stay at 100 and not rise to 108.
    EXPECT_EQ(accuracy(), (std::array<float, 3>{100, 100, 100}));
    EXPECT_TRUE(fight.player().Unit_passive.Negative.empty() && fight.enemy().Unit_passive.Negative.empty());
}

}  // namespace
