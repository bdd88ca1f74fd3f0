/*
 * Opens the battle's info panels on prepared units and leaders and reads back the texts, icons,
 * colours and places they show. One fixture supplies a fight with its panel nodes, and a second
 * one adds a leader with a described skill. The panels take their values when they are opened, so
 * a test changes the unit first and opens afterwards. What depends on a press or on closing needs
 * game time to run as well.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "fight.h"
#include "generator/control_heroes.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "player/player_state.h"
#include "skills/skill_info.h"
#include "stage.h"

namespace {

struct InfoPanelsTest : ::testing::Test {
    Fight fight{{{}}, {{}}};
    Battle_Control& battle = fight.battle;
    Unit_Battle& unit = fight.player();

    InfoPanelsTest() {
        Stage::fill(battle, *fight.field);
        battle.Color_info_larger = {0, 1, 0}, battle.Color_info_less = {1, 0, 0};
        // Each list gets exactly five icons, so that the strings of marks compared below have a
        // fixed length.
        for (auto* icons : {&battle.ramka_skill, &battle.Skill_positive, &battle.Skill_negative}) {
            icons->clear();
            for (int i = 0; i < 5; ++i) icons->push_back(icon());
        }
    }

    Ref<Skill_Info> icon() {
        Node* node = fight.field->add_child();
        Stage::fill(*node->add<Skill_Info>(), *node);
        return node->get<Skill_Info>();
    }
    void open() { battle.open_unit_panel(unit); }
};

TEST_F(InfoPanelsTest, StatsAreToldAsTheyCount) {
    struct Stat {
        std::function<void(Unit_Battle&)> is;
        Ref<Node> InfoPanels::*where;
        const char* told;
    };
    // The rows share one unit, and each change stays for the rows after it. They show the limits:
    // accuracy over 100 keeps its raw value in brackets, critical chance is at least 5 and
    // critical damage at most 250, speed doesn't fall below 1 nor defence below 0, and damage not
    // below a fifth of its base, 200 of 1000.
    for (const auto& [is, where, told] : std::vector<Stat>{
             {[](auto& u) { u.Accuracy = 150; }, &InfoPanels::Text_value_accuracy, "100% (150%)"},
             {[](auto& u) { u.Accuracy = 19.5f; }, &InfoPanels::Text_value_accuracy, "20%"},
             {[](auto& u) { u.fire_trap_accuracy = 30; }, &InfoPanels::Text_value_accuracy, "30%"},
             {[](auto& u) { u.Evasion = 0.05f; }, &InfoPanels::Text_value_evasion, "0%"},
             {[](auto& u) { u.Evasion = 12.5f; }, &InfoPanels::Text_value_evasion, "12.5%"},
             {[](auto& u) { u.Crit_Chance = 3; }, &InfoPanels::Text_value_chance_crit, "5%"},
             {[](auto& u) { u.Crit_Chance = 19.54842f; }, &InfoPanels::Text_value_chance_crit, "19.5%"},
             {[](auto& u) { u.Crit_Damage = 300; }, &InfoPanels::Text_value_crit_damage, "250%"},
             {[](auto& u) { u.Speed = Decimal(1) / 2; }, &InfoPanels::Text_Info_Unit_Speed, "1"},
             {[](auto& u) { u.Defense = -10; }, &InfoPanels::Text_Info_Unit_Defense, "0"},
             {[](auto& u) { u.Damage = 100, u.Basic_Damage = 1000; }, &InfoPanels::Text_Info_Unit_Damage, "200"}}) {
        is(unit);
        open();
        EXPECT_EQ((battle.*where)->text, told);
    }
    // Both still hold from the last opening: 200 is less than the base damage of 1000, and 250
    // more than the base critical damage of 50.
    EXPECT_EQ(battle.Text_Info_Unit_Damage->colour, battle.Color_info_less);
    EXPECT_EQ(battle.Text_value_crit_damage->colour, battle.Color_info_larger);
}

TEST_F(InfoPanelsTest, SkillsAndEffectsHaveAnIconEach) {
    unit.Pas[0].type = 7, unit.Pas[4].type = 9;
    unit.leader_remove_skill_count = 2;
    Battle_Leader& leader = *fight.field->add_child()->add<Battle_Leader>();
    // The leader is of the unit's own type, and he is set before the panel opens, which is when
    // the arrows are decided.
    leader.Type = unit.Type;
    fight.set_up.Leader_Left = &leader;
    unit.Unit_passive.Positive.add({.type = 11, .count = 3, .time = 0});
    unit.Unit_passive.Positive.add({.type = 505, .count = 1, .time = 2});
    open();

    // Writes one mark per icon, so a failure shows at once which place is wrong.
    const auto shown = [](const auto& icons, auto part) {
        std::string all;
        for (const auto& icon : icons) all += part(*icon)->shown() ? 'x' : '-';
        return all;
    };
    const auto itself = [](const Skill_Info& icon) { return icon.node(); };
    const auto part = [](Ref<Node> Skill_Info::*member) { return [=](const Skill_Info& i) { return i.*member; }; };
    // Skills keep their places, gaps included: types were given to places 0 and 4 only.
    EXPECT_EQ(shown(battle.ramka_skill, itself), "x---x");
    // A count of 2 marks the last two of the five places, 3 and 4, though place 3 has no skill.
    EXPECT_EQ(shown(battle.ramka_skill, part(&Skill_Info::up_arrow_leader_skill)), "---xx");
    // Unlike skills, effects fill the icons from the left without gaps, in the order they were
    // added.
    EXPECT_EQ(shown(battle.Skill_positive, itself), "xx---");
    EXPECT_EQ(shown(battle.Skill_negative, itself), "-----");
    EXPECT_EQ(battle.Skill_positive[0]->Text_Skill_Count->text, "x3");
    // A time of 0 hides the time badge, and likewise a count of 1 hides the count badge of the
    // next icon.
    EXPECT_FALSE(battle.Skill_positive[0]->Back_Dark_time->shown());
    EXPECT_FALSE(battle.Skill_positive[1]->Back_Dark_count->shown());
    EXPECT_EQ(battle.Skill_positive[1]->Text_Skill_Time->text, "2");
    EXPECT_TRUE(battle.Skill_positive[1]->back_brightness->shown());
}

TEST_F(InfoPanelsTest, OneSkillIsToldAtATime) {
    CurrentScene = battle_scene;
    unit.Pas[0].type = 17, unit.Pas[1].type = 40;
    open();
    const Ref<Skill_Info> first = icon(), second = icon();
    second->skill_number = 1;
    // Both icons write to the same text, so a second telling would overwrite the first and be
    // noticed.
    second->Text_passive_name = first->Text_passive_name;
    const std::string& told = first->Text_passive_name->text;
    first->Select();
    EXPECT_EQ(told, localized("PassiveName_17"));
    second->Select();
    EXPECT_EQ(told, localized("PassiveName_17"));
    // The second icon was refused, yet its release ends the first one's telling, and its next
    // press tells of skill 40.
    second->UnSelect();
    second->Select();
    EXPECT_EQ(told, localized("PassiveName_40"));
    first->UnSelect();
}

// Whoever is pressed meanwhile: the card that was shown goes back to its own side.
TEST_F(InfoPanelsTest, TheCardGoesBackWhenThePanelCloses) {
    Node* slot = unit.node()->parent();
    open();
    EXPECT_EQ(slot->parent(), battle.Ramka_Unit_Info);
    battle.Start_Close_Unit_Info();
    // The selection is gone while the panel is still closing, so the way back must not depend on
    // it.
    Unit_Battle::SelectedUnitInfo = {};
    fight.run(0.2f);
    EXPECT_EQ(slot->parent(), battle.Left_Army);
    EXPECT_FALSE(battle.Panel_Unit_Info->shown());
}

TEST_F(InfoPanelsTest, SpecialStatsAreListedInGroups) {
    const auto lines = [&] {
        std::string all;
        for (const auto& separator : battle.Separators) all += separator->shown() ? '|' : ' ';
        return all;
    };
    // Lines are addressed by fixed numbers, such as 25 below, so both lists must be long enough
    // before the window opens.
    for (auto* list : {&battle.Text_full_info_special, &battle.Text_stat_fullinfo_special})
        while (list->size() < 36) list->push_back(fight.field->add_child());
    battle.Separators.resize(4);
    open();
    // The switch toggles, so the window has to start hidden for the first call to open it.
    battle.Special_Window->hide();
    battle.SwitchSpecialWindow();
    EXPECT_EQ(lines(), "    ");
    EXPECT_EQ(battle.Special_Window->position.x, -423);

    unit.damage_slot_2 = 7.5f;
    // This call closes the window again. The next one opens it and lists the new value.
    battle.SwitchSpecialWindow();
    EXPECT_FALSE(battle.Special_Window->shown());
    battle.SwitchSpecialWindow();
    EXPECT_EQ(lines(), "||| ");
    EXPECT_TRUE(battle.Text_full_info_special[25]->shown());
    // A line whose stat has nothing to tell stays hidden, even right before one that is shown.
    EXPECT_FALSE(battle.Text_full_info_special[24]->shown());
    EXPECT_EQ(battle.Text_stat_fullinfo_special[25]->text, "7.5%");
}

struct LeaderPanelTest : InfoPanelsTest {
    Battle_Leader& leader = *fight.field->add_child("Leader")->add<Battle_Leader>();
    EvolutionInfoTree& type = *fight.field->add_child()->add<EvolutionInfoTree>();

    LeaderPanelTest() {
        Stage::fill(leader, *fight.field);
        fight.set_up.Leader_Left = &leader;
        leader.is_left_leader = true;
        leader.Type = 1, leader.Grade = 1, leader.Stars = 3;
        Node* hidden = fight.field->add_child();
        hidden->hide();
        Control_Heroes& generator = *hidden->add<Control_Heroes>();
        battle.Unit_leader_preview = hidden->add<Unit>();
        // The list is indexed by type: the leader's type 1 finds this entry, and place 0 stays
        // empty.
        generator.AllUnits_Evol = {{}, &type};
        Control_Heroes::CH = &generator;
        type.skill_ready = true;
        // The numbers between the slashes fill the text in order. The expected text has 10 and 20,
        // then 0 for the three that aren't given.
        type.skill_leader_value = {"", "10/20"};
        type.exception_1 = 3, type.exception_2 = 5;
        Battle_Control::NowUnitTurn = &unit;
        // These flags are shared by all battles, so they are set here instead of being taken as
        // they were left.
        Unit_Battle::Block_Click = Battle_Control::_isAttack = false;
    }
    // Presses without letting go and waits 0.6 seconds, long enough for the panel to open, then
    // gives the text it shows.
    const std::string& told() {
        leader.Event_Point_Down();
        fight.run(0.6f);
        return battle.Text_leader_preview_skill->text;
    }
};

TEST_F(LeaderPanelTest, ALongPressTellsOfHisSkill) {
    const std::string text = told();
    EXPECT_TRUE(text.starts_with(localized("LeaderPassive_1_1", 10, 20, 0, 0, 0))) << text;
    EXPECT_TRUE(text.ends_with(localized("class_name_evol_3") + ", " + localized("class_name_evol_5"))) << text;
    EXPECT_TRUE(battle.Panel_Leader_Info->shown());
}

TEST_F(LeaderPanelTest, AShortPressTellsNothing) {
    leader.Event_Point_Down();
    fight.run(0.3f);
    // Ends the press after 0.3 seconds. The wait that follows proves that the panel was called
    // off, not merely late.
    leader.ShowInfoLeader();
    fight.run(0.6f);
    EXPECT_FALSE(battle.leader_in_frame);
}

TEST_F(LeaderPanelTest, WithoutASkillItSaysWhy) {
    type.skill_ready = false;
    EXPECT_EQ(told(), localized("InDeveloping"));
    battle.Close_Leader_Info();
    // The skill is still not ready, but now the text names the low rank: too few stars are checked
    // before readiness.
    leader.Stars = 1;
    EXPECT_EQ(told(), localized("LeaderSkillNeedRare"));
    EXPECT_FALSE(battle.ramka_skill_leader_battle->shown());
}

}  // namespace
