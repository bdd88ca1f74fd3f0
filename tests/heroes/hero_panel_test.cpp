/*
 * Checks what the hero panel shows when a hero is opened: picture, stars, skins, evolution tree,
 * mastery, artefact hints and lock, as well as paging between heroes. Tests create heroes through
 * PanelStage, open one with OpenPanelUnit, and read the icons and labels of the shared menu, so
 * each opening overwrites what the one before it showed. Browsing adds three heroes and short
 * page-turn clips; a page turn needs stage time to finish, which selected() supplies before it
 * reports who is selected.
 */
#include <gtest/gtest.h>

#include "engine/clips.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "panel_stage.h"
#include "skills/passive_text.h"

namespace {

struct HeroPanelTest : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;

    // One digit per icon, in index order, so a case can state the whole row at once.
    std::string evolution_switch() const {
        std::string shown;
        for (auto& icon : menu.icon_switch_evol) shown += icon->shown() ? "1" : "0";
        return shown;
    }
};

TEST_F(HeroPanelTest, ShowsTheHeroInHisForm) {
    Unit& hero = stage.hero({.type = 2, .grade = 9, .level = 90});
    hero.isGold = true;
    hero.Skin = 2;
    hero.Pas_type = {12, 0, 5};
    hero.OpenPanelUnit();
    EXPECT_EQ(menu.Full_Image_Unit->picture, Picture("Angel_4a_skin_2"));
    EXPECT_EQ(menu.Text_Name_Unit->text, localized("name_Angel_4a"));
    EXPECT_EQ(hero.MaxLevel, 100);
    EXPECT_TRUE(menu.GoldCircle->shown());
    EXPECT_EQ(menu.Star_Unit_Info->picture, Picture("Star_big_5"));
    EXPECT_EQ(menu.ramka_skill[0]->picture, Picture("passive_12"));
    EXPECT_FALSE(menu.ramka_skill[1]->shown());
    EXPECT_TRUE(menu.ramka_skill[2]->shown());
    EXPECT_FALSE(LoadData::LD->Canvas_Army->canvas_on);

    hero.Grade = 4, hero.Star = 3;  // no final form: it has no skins
    hero.OpenPanelUnit();
    EXPECT_EQ(menu.Full_Image_Unit->picture, Picture("Angel_3b"));
    // Grade 16 has seven stars and form 7, hence picture 4b; the star picture now comes from the
    // menu's own list.
    hero.Grade = 16, hero.Star = 7, hero.Skin = 0;
    hero.OpenPanelUnit();
    EXPECT_EQ(menu.Full_Image_Unit->picture, Picture("Angel_4b"));
    EXPECT_EQ(menu.Star_Unit_Info->picture, menu.Star_unit[1]);
}

TEST_F(HeroPanelTest, TellsHowManyFormsTheStageHas) {
    menu.icon_switch_evol.push_back(stage.root->add_child());  // six
    Unit& hero = stage.hero({});
    // An icon depends on the stars and on which forms of that star exist: at three stars, forms 3,
    // 4 and 5 light icon 2, forms 3 and 4 icon 1, and a missing 4 none.
    struct Case {
        int stars;
        std::set<int> missing;
        std::string shown;
    } cases[] = {{1, {}, "000000"}, {2, {}, "100000"},  {2, {2}, "000000"}, {3, {4}, "000000"}, {3, {5}, "010000"},
                 {3, {}, "001000"}, {4, {8}, "000100"}, {4, {}, "000010"},  {5, {8}, "000001"}};
    for (auto& [stars, missing, shown] : cases) {
        hero.Star = stars;
        for (int form = 0; form < 9; ++form) hero.Full_link[form] = missing.contains(form) ? "" : "Elf_1";
        hero.OpenPanelUnit();
        EXPECT_EQ(evolution_switch(), shown) << stars;
    }
}

TEST_F(HeroPanelTest, AnOpenEquipmentTabStaysOpen) {
    Unit& first = stage.hero({});
    Unit& second = stage.hero({});
    // Tabs 2 and 4 survive the change of hero, but the tree on tab 3 falls back to tab 1.
    for (int tab : {2, 4, 3}) {
        first.OpenPanelUnit();
        menu.SwitchInfoHeroes(tab);
        second.OpenPanelUnit();
        EXPECT_EQ(Game_Control::Heroes_Info_tab, tab == 3 ? 1 : tab);
        EXPECT_EQ(menu.Panel_Info_left->shown(), tab == 3);
        menu.SwitchInfoHeroes(1);
    }
}

TEST_F(HeroPanelTest, OnlyFinalFormsHaveSkins) {
    for (auto [grade, skins] : {std::pair(5, false), {6, true}, {12, true}}) {
        stage.hero({.grade = grade}).OpenPanelUnit();
        EXPECT_EQ(menu.Button_Skins->shown() && menu.Button_Skins_2->shown() && menu.Button_Skins_3->shown(), skins);
    }
}

TEST_F(HeroPanelTest, TheTreeTellsWhatAFormWouldBe) {
    Unit& angel = stage.hero({.type = 2, .grade = 13});  // five red stars: form 7 by way of 1 and 4
    angel.OpenPanelUnit();
    menu.SwitchInfoHeroes(3);
    const auto place = [&](int form) { return menu.AllUnits_Evol[2]->Need_Evol_Unit[form]->get<EvolutionLinks>(); };
    EXPECT_EQ(angel.lit_evol_line_count, 4) << "the light reaches the red stars";
    EXPECT_EQ(place(3)->Full_Image_Unit_Evolution->material, menu.Grayscale);
    EXPECT_EQ(place(4)->Full_Image_Unit_Evolution->material, "");

    EXPECT_TRUE(menu.Text_NextEvolution_5->shown());

    // The panel tells of the chosen place and not of the hero: form 3 has three stars and so a cap
    // of 60.
    place(3)->OpenFusionPanel();
    EXPECT_EQ(menu.Text_Name_Unit_Evol->text, localized("name_Angel_3a"));
    EXPECT_EQ(menu.Full_Image_Unit_Fuse->picture, Picture("Angel_3a"));
    EXPECT_EQ(menu.Text_level_evol_info_1->text, localized("MaxStatEvol", 60));

    // The red stars continue the hero's own form, so name and passives are those of form 7.
    const std::string passives = menu.AllUnits_Evol[2]->Passive[7];
    menu.Evolution_Unit_5->OpenFusionPanel();
    EXPECT_EQ(menu.Text_Name_Unit_Evol->text, localized("name_Angel_4b"));
    EXPECT_EQ(menu.Evolution_Unit_5->Pas_type[0], read_passives(passives)[0].type);
}

TEST_F(HeroPanelTest, TheTreeMarksWhatComesNext) {
    // Forms 0 to 8 and the red stars whose frames stand out.
    const auto marked = [&](int grade) {
        // A fresh hero each time, but the same places in the tree; frames left over from the grade
        // before would show up in the result.
        Unit& hero = stage.hero({.type = 58, .grade = grade});
        hero.LoadEvolutionTree();
        std::vector<int> forms;
        const auto stands_out = [](const EvolutionLinks& place) { return place.Next_Ramka_NextEvolution->shown(); };
        for (int form = 0; form < 9; ++form)
            if (stands_out(*menu.AllUnits_Evol[58]->Need_Evol_Unit[form]->get<EvolutionLinks>())) forms.push_back(form);
        if (stands_out(*menu.Evolution_Unit_5)) forms.push_back(9);
        return forms;
    };
    EXPECT_EQ(marked(0), (std::vector{1, 2}));
    EXPECT_EQ(marked(2), (std::vector{4, 5}));
    EXPECT_EQ(marked(5), std::vector{8});
    EXPECT_EQ(marked(7), std::vector{9});
    // The text for red stars belongs to grades that already have them: absent at 7, there at 23,
    // gone at 24, where ten stars are reached.
    EXPECT_FALSE(menu.Text_NextEvolution_5->shown());
    EXPECT_EQ(marked(23), std::vector{9});
    EXPECT_TRUE(menu.Text_NextEvolution_5->shown());
    marked(24);
    EXPECT_FALSE(menu.Text_NextEvolution_5->shown());
}

TEST_F(HeroPanelTest, ShowsMasteryOfTheType) {
    Mastery_Control& mastery = *Mastery_Control::MC;
    // Levels and tiers are indices into this table, so level 3 fills 0.3.
    mastery.FillCircle = {0, 0.1f, 0.2f, 0.3f};
    // Bonuses count from 1, with 0 for the empty picture, while colours index directly: bonus 2 is
    // damage, colour 1 red.
    mastery.Image_bonus = {Picture("health"), Picture("damage")};
    mastery.Image_color = {Picture("none"), Picture("red")};
    // Mastery units are indexed from 0 and types from 1, so type 12 is entry 11.
    Mastery_Unit& type = *mastery.All_Mastery_Units[11];
    type.mastery_level_1 = 3, type.tier_1 = 2, type.bonus_mastery_1 = 2, type.color_mastery_1 = 1;
    type.mastery_level_2 = 1;
    // A tier without a level must not show: the third slot stays at 0.
    type.tier_3 = 2;
    stage.hero({.type = 12}).OpenPanelUnit();
    struct Case {
        float level, tier;
        const char *bonus, *colour;
    } cases[] = {{0.3f, 0.2f, "damage", "red"}, {0.1f, 0, "Sprite_Empty", "none"}, {0, 0, "Sprite_Empty", "none"}};
    for (int i = 0; i < 3; ++i) {
        const Slot_Mastery& slot = *mastery.All_Slots_Mastery[i];
        EXPECT_EQ(slot.Mastery_back_icon->fill, cases[i].level);
        EXPECT_EQ(slot.Mastery_tier_icon->fill, cases[i].tier);
        EXPECT_EQ(slot.Mastery_bonus_icon->picture, Picture(cases[i].bonus));
        EXPECT_EQ(slot.Mastery_color_icon->picture, Picture(cases[i].colour));
    }
}

TEST_F(HeroPanelTest, BetterArtefactsAreMarked) {
    Unit& hero = stage.hero({});
    const auto& slots = Inventory::Inv->UnitArtifacts;
    const auto artefact = [&](int type) {
        Item* made = stage.add<Item>();
        made->art_type = type, made->art_set = 1, made->art_rarity = 1;
        return made;
    };
    hero.OpenPanelUnit();
    EXPECT_FALSE(menu.Red_Point_Hero_art->shown() || menu.Button_Artefact_EquipAll->takes_touches);

    // An empty place calls for what the bag has.
    Inventory::Inv->All_Inventory_Art = {artefact(5)};
    hero.OpenPanelUnit();
    EXPECT_TRUE(slots[4]->icon_plus_emptyArt->shown() && menu.Button_Artefact_EquipAll->takes_touches);
    EXPECT_FALSE(menu.Red_Point_Hero_art->shown());

    // Slot 0 is worn and has something better waiting, slot 4 is still empty; just the former
    // earns a red point.
    hero.Artefacts[0] = artefact(1);
    hero.PotencialArtefacts[0] = artefact(1);
    hero.PotencialArtefacts[4] = Inventory::Inv->All_Inventory_Art[0];
    hero.OpenPanelUnit();
    EXPECT_TRUE(menu.Red_Point_Hero_art->shown());
    EXPECT_TRUE(slots[0]->Red_Point_slot_art->shown());
    EXPECT_FALSE(slots[4]->Red_Point_slot_art->shown());
}

TEST_F(HeroPanelTest, CoveredHeroesAreRefusedInAFusion) {
    Unit& hero = stage.hero({});
    // The cover is up in both rounds; the lock decides which message explains it.
    hero.Block_double->show();
    Game_Control::selected_position_setup_army = "Fusion";
    for (auto [locked, code] : {std::pair(true, "10002"), {false, "040"}}) {
        hero.isBlock = locked;
        hero.OpenPanelUnit();
        EXPECT_EQ(ErrorList::ErList->Text_error->text, localized(std::string("text_error_") + code));
    }
}

struct Browsing : HeroPanelTest {
    std::array<Unit*, 3> heroes{&stage.hero({}), &stage.hero({}), &stage.hero({})};

    Browsing() { clips()["Switch_heroes_menu_right"].length = clips()["Switch_heroes_menu_left"].length = 0.2; }
    // Runs longer than the 0.2 clips, so a turn under way has ended. A hero outside the three
    // would give 3.
    int selected() {
        stage.run(0.3f);
        return int(std::ranges::find(heroes, Unit::SelectedUnit.get()) - heroes.begin());
    }
};

TEST_F(Browsing, TheLastHeroIsFollowedByTheFirst) {
    heroes[2]->OpenPanelUnit();
    menu.NextUnitInfo();
    menu.NextUnitInfo();  // the page is still turning
    // From 2 one turn leads to 0; had the second call counted, it would be 1.
    EXPECT_EQ(selected(), 0);
    menu.PrevUnitInfo();
    EXPECT_EQ(selected(), 2);
    menu.PrevUnitInfo();
    EXPECT_EQ(selected(), 1);
}

TEST_F(Browsing, StaysWithinTheShownHeroes) {
    auto& shown = menu.List_Units_ForFastSwitch;
    heroes[2]->OpenPanelUnit();
    shown.pop_back();  // a filter hides him
    menu.PrevUnitInfo();
    // The hero on view is no longer in the list, so going back lands on its last entry.
    EXPECT_EQ(selected(), 1);
    shown.clear();
    menu.NextUnitInfo();
    EXPECT_EQ(selected(), 1);
}

TEST_F(Browsing, WaitsForPendingLevelsAndTheTutorial) {
    heroes[0]->OpenPanelUnit();
    menu._unit_lvl_up = true;
    menu.NextUnitInfo();
    EXPECT_EQ(Unit::SelectedUnit.get(), heroes[0]);
    menu._unit_lvl_up = false;
    Story::TutorialStep = 34;
    menu.NextUnitInfo();
    // Also covers the refusal above: a turn begun there would have ended by now.
    EXPECT_EQ(selected(), 0);
}

TEST_F(Browsing, WaitsForAClosingPanel) {
    heroes[0]->OpenPanelUnit();
    Control_Panel::is_anim = true;
    menu.NextUnitInfo();
    EXPECT_FALSE(menu.Full_Image_Unit_anim->playing());
    // A static flag: left on, it would hold up paging in later tests.
    Control_Panel::is_anim = false;
}

TEST_F(Browsing, ALockIsRememberedOnThisDevice) {
    heroes[0]->OpenPanelUnit();
    menu.SwitchBlockUnit();
    // The fallback is the opposite of the expected value, here and below, so a missing entry
    // fails.
    EXPECT_TRUE(platform.settings.get("Unit_block_1234", false));
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_10002"));
    heroes[1]->OpenPanelUnit();
    EXPECT_FALSE(menu.icon_block_unit_evol_coll_on_1->shown());
    heroes[0]->OpenPanelUnit();
    EXPECT_TRUE(menu.icon_block_unit_evol_coll_on_1->shown());
    EXPECT_FALSE(menu.icon_block_unit_evol_coll_off_1->shown());
    menu.SwitchBlockUnit();
    EXPECT_FALSE(platform.settings.get("Unit_block_1234", true));
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_10003"));
}

}  // namespace
