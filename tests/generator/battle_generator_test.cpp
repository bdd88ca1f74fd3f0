/*
 * Plays the battle generator, where two sides of six slots and a leader each are set up by hand,
 * stored in the settings and launched as a battle. An edit works on a preview: a slot is selected,
 * then a type, a form and the numbers, and accepting copies the preview to the slot and stores it.
 * Many tests load the scene again to prove that the stored numbers rebuild the same slots. Others
 * follow the text that a launch hands to the battle, the way back from a battle, and the bundle of
 * pictures, which may come late or not at all.
 */
#include <gtest/gtest.h>

#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "engine/engine.h"
#include "engine/files.h"
#include "engine/scene_files.h"
#include "engine/temporary_folder.h"
#include "engine/words.h"
#include "generator/control_heroes.h"
#include "generator/select_type_unit.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"
#include "known_bundle.h"
#include "program/addresses.h"
#include "scripted_network.h"

namespace {

// The generator's scene as players see it.
struct BattleGeneratorTest : testing::Test {
    // Members are set up before the constructor's body runs, so the body writes its settings and
    // paths on the new device.
    ScriptedNetwork& network = new_device();
    TemporaryFolder folder;

    BattleGeneratorTest() {
        // The generator stores this key once a bundle was fetched. With it set and the bundle
        // already loaded, the tests start like a device that has its pictures.
        platform.settings.set("version_0437", true);
        platform.data = folder.path;
        addresses.content_host = "http://content";
        read_scene_files();
        load_known_bundle();
    }

    // The flag is static and outlives the scene, so a launch would otherwise reach into the next
    // test.
    ~BattleGeneratorTest() override { Control_Heroes::_LaunchBattle = false; }

    // Loads the scene afresh while the settings stay, which is how the tests reload. The
    // controller is a new one afterwards, so callers must take the returned reference and drop the
    // old.
    Control_Heroes& begin() {
        load_scene("Battle_Generator");
        run();
        return *Control_Heroes::CH;
    }
    void run() {
        // Ten steps make half a second. The bundle is read outside the game's clock, so each step
        // waits until it is done; otherwise the result would depend on the speed of the machine.
        for (int frame = 0; frame < 10; ++frame) {
            advance(0.05f);
            while (BundleHolder::LoadedBundle.loading()) std::this_thread::yield();
        }
    }
    Unit& slot(int index) { return *Control_Heroes::CH->AllUnitsPreview[index]; }
    // The state and the picture are set apart, so a button counts as usable only when both say so.
    bool can(const Ref<Node>& button) { return button->interactable && button->picture == Picture("Button_blue"); }

    void choose_form(int form) {
        auto& generator = *Control_Heroes::CH;
        // The form is looked up in the tree of the type selected last, so SelectTypeUnit has to
        // come first.
        const auto& tree = *generator.AllUnits_Evol[generator.selectedTypeUnit];
        generator.SelectEvolutionUnit(tree.Need_Evol_Unit[form]->get<EvolutionLinks>());
    }
    void write(const Ref<Node>& field, const std::string& text, void (Control_Heroes::*change)()) {
        // The handler reads the field, so the text has to be there before the call.
        field->text = text;
        (*Control_Heroes::CH.*change)();
    }
    // A whole edit in the order the picker needs: slot, type, form, level, accept. The slot is
    // stored by the last step, and nothing before it counts.
    void put(int index, int type, int form, int level = 1) {
        auto& generator = *Control_Heroes::CH;
        generator.SelectUnit(&slot(index));
        generator.SelectTypeUnit(type);
        choose_form(form);
        write(generator.Level_Input, std::to_string(level), &Control_Heroes::ChangeLevel);
        generator.AcceptSelectUnit();
    }
    // A missing key gives -1, which tells it apart from a stored 0.
    int stored(const std::string& key) { return platform.settings.get(key, -1); }
};

TEST_F(BattleGeneratorTest, AFirstSetUpIsEmptyAndStoredAsSuch) {
    auto& generator = begin();
    EXPECT_TRUE(generator.Panel_Prebattle->shown());
    EXPECT_FALSE(can(generator.Button_Launch));
    EXPECT_FALSE(slot(0).Image_sprite->shown());
    for (auto key : {"slot_0_star", "slot_11_grade", "slot_5_type", "slot_6_level", "left_leader_type",
                     "right_leader_grade", "left_leader_star"})
        EXPECT_EQ(stored(key), 0) << key;
    // Heroes have no class of their own in the settings; this key is used for creatures.
    EXPECT_FALSE(platform.settings.has("slot_0_class"));
}

TEST_F(BattleGeneratorTest, LevelsStayWithinWhatTheStarsAllow) {
    auto& generator = begin();
    // Form 0 allows level 20, form 3 at least 60, form 6 80, and 100 once it is red. Too high a
    // level is cut to the limit, so 35 becomes 20. Empty, negative or too long for an int becomes
    // 1, so the last case gives 1 and not the limit. A written 0 stays 0.
    struct Case {
        int form;
        bool red;
        const char *written, *kept;
    } cases[] = {{0, false, "", "1"},     {0, false, "-4", "1"},  {0, false, "0", "0"},
                 {0, false, "35", "20"},  {6, false, "81", "80"}, {6, true, "100", "100"},
                 {6, true, "150", "100"}, {3, false, "60", "60"}, {1, false, "99999999999", "1"}};
    for (auto& [form, red, written, kept] : cases) {
        generator.SelectUnit(&slot(0));
        generator.SelectTypeUnit(2);
        choose_form(form);
        // ChangeRed switches back and forth. It works here because the slot is never accepted, so
        // each new pick starts without red: two red cases in a row both reach 100.
        if (red) generator.ChangeRed();
        write(generator.Level_Input, written, &Control_Heroes::ChangeLevel);
        EXPECT_EQ(generator.Level_Input->text, kept) << form << " " << written;
        EXPECT_EQ(std::to_string(generator.PreviewSlotUnit->Level), kept);
    }
}

TEST_F(BattleGeneratorTest, ARedFormHasUpToFiveRedStars) {
    auto& generator = begin();
    generator.SelectUnit(&slot(0));
    generator.SelectTypeUnit(7);
    // Form 1 can't be red, so the switch isn't even shown; form 8 offers it.
    choose_form(1);
    EXPECT_FALSE(generator.circle_red->shown());
    choose_form(8);
    EXPECT_TRUE(generator.circle_red->shown());
    generator.ChangeRed();
    // A red form starts at 5 stars and adds what is written: 3 gives 8, while 9 is cut to 5 and
    // gives 10. An empty field counts as 0 and keeps the plain 5.
    struct Case {
        const char *written, *kept;
        int star;
        const char* picture;
    } cases[] = {
        {"", "0", 5, "Star_big_5"}, {"3", "3", 8, "Star_unit_outline_3"}, {"9", "5", 10, "Star_unit_outline_5"}};
    const Unit& preview = *generator.PreviewSlotUnit;
    for (auto& [written, kept, star, picture] : cases) {
        write(generator.Star_Input, written, &Control_Heroes::ChangeStar);
        EXPECT_EQ(generator.Star_Input->text, kept);
        EXPECT_EQ(preview.Star, star);
        EXPECT_EQ(preview.Stars_icon->shown() ? preview.Stars_icon->picture : Picture(), Picture(picture));
    }
    // Without red the form falls back to its own 4 stars, and the field for red stars goes away.
    generator.ChangeRed();
    EXPECT_EQ(preview.Star, 4);
    EXPECT_FALSE(generator.Star_Input->active());
}

TEST_F(BattleGeneratorTest, AHeroIsTheSameAfterAReloadAndAnotherEdit) {
    // Without red the grade is the form's number. With red it is the form plus 3, and 3 more for
    // each red star: form 8 with 3 stars gives 8 + 3 + 9 = 20, form 7 with 5 gives 7 + 3 + 15 =
    // 25. Stars and grade together are therefore enough to find the form again.
    struct Case {
        int type, form, red_stars, star, grade;  // red_stars -1: no red form
        const char* picture;
    } cases[] = {{2, 0, -1, 1, 0, "b_Angel_1"},       {2, 4, -1, 3, 4, "b_Angel_3b"},
                 {2, 7, -1, 4, 7, "b_Angel_4b"},      {56, 6, 0, 5, 9, "b_Knight_4a"},
                 {7, 8, 3, 8, 20, "b_FallenAng_4b2"}, {58, 7, 5, 10, 25, "b_MorskieTvari_4b1"}};
    for (auto& [type, form, red_stars, star, grade, picture] : cases) {
        SCOPED_TRACE(picture);
        auto* generator = &begin();
        generator->SelectUnit(&slot(3));
        generator->SelectTypeUnit(type);
        choose_form(form);
        // The slot may still hold a red form from the case before, because the settings survive
        // the reload. The switch is touched only when it stands wrong.
        if (generator->Galka_red->shown() != (red_stars >= 0)) generator->ChangeRed();
        if (red_stars >= 0) write(generator->Star_Input, std::to_string(red_stars), &Control_Heroes::ChangeStar);
        write(generator->Level_Input, "17", &Control_Heroes::ChangeLevel);
        generator->AcceptSelectUnit();

        // Run three times: right after accepting, after a reload, and after the slot is opened and
        // accepted without a change. The last one catches a picker that fills itself wrongly from
        // a slot.
        const auto check = [&] {
            EXPECT_EQ(std::tuple(slot(3).Type, slot(3).Star, slot(3).Grade, slot(3).Level),
                      std::tuple(type, star, grade, 17));
            EXPECT_EQ(slot(3).Image_sprite->picture, Picture(picture));
            EXPECT_EQ(slot(3).Text_Level->text, "17");
        };
        check();
        generator = &begin();
        check();
        generator->SelectUnit(&slot(3));
        generator->AcceptSelectUnit();
        check();
    }
}

TEST_F(BattleGeneratorTest, ACreatureHasTheStarsOfItsCardAndItsOwnClass) {
    auto* generator = &begin();
    generator->SelectUnit(&slot(6));
    // For a creature the type is not enough; a card must be chosen before the slot can be
    // accepted. The card at index 6 gives 7 stars.
    generator->SelectTypeUnit(130);
    EXPECT_FALSE(can(generator->Button_SelectUnit));
    generator->SelectNeutralUnit(generator->AllNeutralPreview[6]);
    generator->AcceptSelectUnit();
    generator = &begin();
    // The class is stored as a number, and the reload turns 3 back into Defender.
    EXPECT_EQ(stored("slot_6_class"), 3);
    EXPECT_EQ(slot(6).Class, "Defender");
    EXPECT_EQ(slot(6).Star, 7);
    EXPECT_EQ(slot(6).Image_sprite->picture, Picture("Neutral_p_130"));
    generator->SelectUnit(&slot(6));
    EXPECT_TRUE(can(generator->Button_SelectUnit));
    // Opening the slot again must find the card from the stars and put the frame on it.
    EXPECT_EQ(generator->Selected_Evolution_Ramka_neutral->parent(), generator->AllNeutralPreview[6]->node());
}

TEST_F(BattleGeneratorTest, ALeaderHasAFormButNoLevel) {
    auto* generator = &begin();
    generator->SelectLeader(generator->Right_Leader);
    EXPECT_FALSE(can(generator->Button_SelectUnit));
    generator->SelectTypeLeader(12);
    // Form 6 turned red gives 5 stars and grade 6 + 3 = 9, as for a hero, but there are no red
    // stars or levels to write.
    choose_form(6);
    generator->ChangeRed();
    EXPECT_FALSE(generator->Level_Input->shown() || generator->Star_Input->shown());
    generator->AcceptSelectUnit();
    generator = &begin();
    const Battle_Leader& leader = *generator->Right_Leader;
    EXPECT_EQ(std::tuple(leader.Type, leader.Stars, leader.Grade, leader.Class), std::tuple(12, 5, 9, "Slayer"));
    EXPECT_EQ(leader.Avatar_leader->picture, Picture("a_Assasin_4a"));
    // A leader alone doesn't make a side, so the launch stays closed.
    EXPECT_FALSE(can(generator->Button_Launch));

    generator->SelectLeader(generator->Right_Leader);
    EXPECT_TRUE(generator->Galka_red->shown());
    // Deleting stores the empty leader at once, without a further accept.
    generator->DeleteUnit();
    EXPECT_EQ(stored("right_leader_type"), 0);
    EXPECT_FALSE(leader.Avatar_leader->shown());
}

TEST_F(BattleGeneratorTest, StoredNumbersOutsideTheTablesLeaveTheSlotEmpty) {
    // Types 67 and 99 are gaps in the table and 246 is one past its end; levels end at 100 and
    // stars at 10. In {2, 2, 2, 1} each number is possible alone, but no form has 2 stars with
    // grade 2. The largest and smallest int are there for sums that could overflow.
    struct Case {
        int type, star, grade, level;
    } cases[] = {{67, 1, 0, 1},  {99, 1, 0, 1},  {246, 1, 0, 1},        {-1, 1, 0, 1},         {2, 11, 29, 1},
                 {2, 0, 30, 1},  {2, 1, -1, 1},  {2, 5, 2147483647, 1}, {2, 2, 2, 1},          {2, 1, 0, -1},
                 {2, 1, 0, 101}, {130, 0, 0, 1}, {130, 11, 0, 1},       {2147483647, 1, 0, 1}, {-2147483648, 1, 0, 1}};
    for (auto& [type, star, grade, level] : cases) {
        platform.settings.set("slot_0_type", type);
        platform.settings.set("slot_0_star", star);
        platform.settings.set("slot_0_grade", grade);
        platform.settings.set("slot_0_level", level);
        platform.settings.set("left_leader_type", type);
        platform.settings.set("left_leader_star", star);
        // A leader has no level, so a case whose only fault is the level would leave him valid. He
        // gets the grade -1 there, and both checks can expect an empty place.
        platform.settings.set("left_leader_grade", level == 1 ? grade : -1);
        auto& generator = begin();
        EXPECT_EQ(slot(0).Type, 0) << type << " " << star << " " << grade << " " << level;
        EXPECT_EQ(generator.Left_Leader->Type, 0) << type << " " << star << " " << grade;
    }
}

TEST_F(BattleGeneratorTest, ASlotWhoseFormIsNotFoundAsksForANewOne) {
    begin();
    put(0, 2, 3);
    // None of these links leads to a form of type 2. The slot keeps its picture from the stored
    // numbers, but the picker opens with no form chosen, so it can't be accepted unchanged.
    for (auto link : {"", "Form_6_8", "Slot_1"}) {
        platform.settings.set("slot_0_link", link);
        auto& generator = begin();
        EXPECT_TRUE(slot(0).Image_sprite->shown());
        generator.SelectUnit(&slot(0));
        EXPECT_TRUE(generator.Units_Heroes_root->active());
        EXPECT_FALSE(can(generator.Button_SelectUnit));
        EXPECT_FALSE(generator.PreviewSlotUnit->node()->shown());
    }
}

TEST_F(BattleGeneratorTest, TheOneMarkGoesToTheChosenType) {
    auto& generator = begin();
    // A type stands at its number less one, so the gaps at 66 and 98 are the types 67 and 99. Code
    // that walks through the table must expect empty entries.
    EXPECT_EQ(generator.AllUnitsType.size(), 245u);
    EXPECT_FALSE(generator.AllUnitsType[66] || generator.AllUnitsType[98] || generator.AllLeaderType[99]);
    generator.SelectUnit(&slot(0));
    EXPECT_TRUE(generator.Text_no_type->active());
    // The filter hides type 1 but leaves the three types below, which can still be tapped.
    generator.ShowClass(1);
    EXPECT_FALSE(generator.AllUnitsType[0]->node()->shown());
    for (int type : {56, 66, 100}) {
        Node* button = generator.AllUnitsType[type - 1]->node();
        ASSERT_TRUE(button->active()) << type;
        button->tap();
        EXPECT_EQ(generator.selectedTypeUnit, type);
        // There is a single mark, and it is moved under the chosen button. Its place is checked
        // too, as it must be the same under each new parent.
        EXPECT_EQ(generator.SelectedType->parent(), button);
        EXPECT_EQ(generator.SelectedType->position, (Vec3{-8, 0}));
    }
}

TEST_F(BattleGeneratorTest, AnotherFormTakesBackTheMarksOfTheLast) {
    auto& generator = begin();
    generator.SelectUnit(&slot(0));
    generator.SelectTypeUnit(2);  // 0 - 1 - 3 - 6 and 1 - 4 - 7
    const auto picture_of = [&](int form) {
        return generator.AllUnits_Evol[2]->Need_Evol_Unit[form]->get<EvolutionLinks>()->Full_Image_Unit_Evolution;
    };
    // Form 7 is reached by 0 - 1 - 4 - 7, so 4 keeps its colours and 6 turns grey. Form 6 goes by
    // 3 instead, and the two change places.
    choose_form(7);
    EXPECT_EQ(picture_of(6)->material, "Grayscale");
    EXPECT_EQ(picture_of(4)->material, "");
    choose_form(6);
    EXPECT_EQ(picture_of(6)->material, "");
    EXPECT_EQ(picture_of(4)->material, "Grayscale");
    // Both types use the same nodes: picture_of still asks the tree of type 2, yet finds the
    // picture of type 8. The grey must be gone, and the form chosen for the other type must not
    // count as chosen here.
    generator.SelectTypeUnit(8);  // has the same tree
    EXPECT_EQ(picture_of(4)->material, "");
    EXPECT_EQ(picture_of(4)->picture, Picture("b_Hydra_3b"));
    EXPECT_FALSE(can(generator.Button_SelectUnit));
}

TEST_F(BattleGeneratorTest, ExtraStatsAreStoredWhenAccepted) {
    auto& generator = begin();
    put(1, 2, 0);
    // Slot 4 is empty, so this number belongs to nobody. Accepting the stats of slot 1 must set it
    // to 0, since the stats of the other slots are written as well.
    platform.settings.set("slot_4_pas_evasion", 7);
    // Set on the unit alone, not in the settings; it has to reach them by the accept and come back
    // after the reload.
    slot(1).pas_crit_damage = 15;
    slot(1).Button_Stats->tap();
    EXPECT_EQ(generator.Total_Stat_CritDamage->text, "15%");
    generator.Slider_Evasion->slider->set(40);
    EXPECT_EQ(generator.Total_Stat_Evasion->text, "40%");
    // The slider changes the total on the panel, but the unit keeps its 0 until the change is
    // accepted.
    EXPECT_EQ(slot(1).pas_evasion, 0);
    generator.AcceptStatsChange();
    EXPECT_EQ(stored("slot_1_pas_evasion"), 40);
    EXPECT_EQ(stored("slot_4_pas_evasion"), 0);
    begin();
    EXPECT_EQ(slot(1).pas_evasion, 40);
    EXPECT_EQ(slot(1).pas_crit_damage, 15);
}

TEST_F(BattleGeneratorTest, ALaunchTellsTheBattleOfBothSides) {
    auto* generator = &begin();
    // Slots 0 to 5 are the left side and 6 to 11 the right. One hero on the left isn't enough; the
    // launch opens when the right has one too.
    put(2, 2, 1, 10);
    EXPECT_FALSE(can(generator->Button_Launch));
    put(6, 2, 1, 10);
    ASSERT_TRUE(can(generator->Button_Launch));
    // These are set on the slot after it was accepted, so the launch must read the slots and not
    // the settings. The four numbers differ so that swapped fields show: the damage reduction, 4,
    // is written before the ignored defence, 3.
    slot(2).isGold = true;
    slot(2).pas_crit_chance = 1;
    slot(2).pas_crit_damage = 2;
    slot(2).pas_ignorDefense = 3;
    slot(2).pas_damageReduction = 4;
    const auto& angel = *generator->AllUnits_Evol[2];
    const std::string accuracy = std::to_string(angel.basic_accuracy), passives = angel.Passive[1];
    // Works out the four expected stats with the game's own calculator, using the preview as a
    // spare hero. The calculator works on Unit::SelectedUnit, so that must point to the hero, with
    // his basic values filled in, before the call.
    const auto stats = [&](bool gold) {
        Unit& hero = *generator->PreviewSlotUnit;
        hero.isGold = gold;
        hero.HP_Basic = angel.basic_hp, hero.Damage_Basic = angel.basic_damage;
        hero.Defense_Basic = angel.basic_defense, hero.Speed_Basic = angel.basic_speed;
        Unit::SelectedUnit = &hero;
        HeroStatCalculator::Calculate_Max_Stats(2, false, false, 0, false, 10);
        std::string text;
        for (int stat : {hero.HP, hero.Damage, hero.Defense, hero.Speed}) text += std::to_string(stat) + "—";
        return text;
    };
    const auto zeros = [](int count) {
        std::string text;
        for (; count > 0; --count) text += "0—";
        return text;
    };
    // An empty slot on the left is one empty field and 29 zeros, thirty fields like a filled one.
    // On the right a slot has eleven, so the five empty ones there make the 55 zeros below.
    const std::string nobody = "—" + zeros(29);
    // The left hero is gold and the right one is not, so their stats are worked out apart.
    const std::string left = "0—2—1—10—0—1—0—" + stats(true) + accuracy + "—0—1—2—4—3—" + passives + "—" + zeros(12);
    const std::string right = "2—1—10—2—Animal—" + stats(false) + accuracy + "—" + passives + "—";

    generator->Button_Launch->tap();
    EXPECT_EQ(LoadData_Battle::battle_type, 99);
    // The hero of slot 2 stands third among the six on the left, and the one of slot 6 first on
    // the right. The two groups of three zeros at the end are there because neither side has a
    // leader.
    EXPECT_EQ(LoadData_Battle::data_for_BattleGenerate, nobody + nobody + left + nobody + nobody + nobody + "⌓0⌽" +
                                                            right + zeros(55) + "‖" + "0—0—0—" + "0—0—0—");
    run();
    // The controller is taken again, as the launch may have replaced the one from before.
    generator = &*Control_Heroes::CH;
    EXPECT_FALSE(generator->Panel_Prebattle->shown());
    const auto &own = Battle_Control::BC->All_Player_Slots[2], &enemy = Battle_Control::BC->All_Enemy_Slots[0];
    ASSERT_TRUE(own && enemy);
    EXPECT_EQ(own->Unit_Image->picture, Picture("b_Angel_2"));
    // The enemy has no extra stats and shows the plain critical chance of 10; the own hero has 1
    // more, 11, so the extra stats have reached the battle.
    EXPECT_EQ(std::tuple(own->Crit_Chance, own->Crit_Damage), std::tuple(11, 52));
    EXPECT_EQ(std::tuple(enemy->Type, enemy->Star, enemy->Crit_Chance), std::tuple(2, 2, 10));
    // The set-up comes back as it was launched, ready to be launched again.
    generator->ShowPanelAfterEnd();
    EXPECT_EQ(slot(2).Image_sprite->picture, Picture("b_Angel_2"));
    EXPECT_TRUE(can(generator->Button_Launch));
}

TEST_F(BattleGeneratorTest, ABattleWaitsBehindTheNextSetUp) {
    begin();
    put(0, 2, 1, 10);
    put(6, 2, 1, 10);
    Control_Heroes::CH->Button_Launch->tap();
    run();
    Control_Heroes& generator = *Control_Heroes::CH;
    Battle_Control& battle = *Battle_Control::BC;
    // Waits until the battle shows its controls, for 20 rounds of half a second at the most, so
    // that a battle that never gets there fails the test and doesn't hang it.
    for (int times = 0; times < 20 && !battle.Canvas_UI->canvas_on; ++times) run();

    generator.ShowPanelAfterEnd();
    // The set-up is opened over a running battle, which has to stand still: the clock's scale is 0
    // until the panel is closed.
    EXPECT_EQ(game_clock.scale, 0);
    slot(0).Button_Stats->tap();
    run();
    EXPECT_EQ(generator.Panel_Stats->opacity, 1) << "it opens although the battle stands still";
    generator.Button_Close_root->tap();
    EXPECT_FALSE(generator.Panel_Prebattle->shown());
    EXPECT_GT(game_clock.scale, 0);

    // Once the battle is over the clock must not be stopped by the set-up, because without the
    // close button nothing would start it again.
    battle.FinishBattle(false);
    run();
    generator.ShowPanelAfterEnd();
    EXPECT_TRUE(generator.Panel_Prebattle->shown());
    EXPECT_FALSE(generator.Button_Close_root->shown()) << "there is no battle to go back to";
    EXPECT_GT(game_clock.scale, 0);

    battle.open_controls(true);
    LoadData_Battle::battle_type = generated_battle;
    battle.ExitBattle();
    EXPECT_FALSE(generator.Button_Close_root->shown()) << "nor when the player has left it";
}

TEST_F(BattleGeneratorTest, TheRepeatSwitchLetsTheNextBattleFollowTheResult) {
    begin();
    put(0, 2, 1, 10);
    put(6, 2, 1, 10);
    Control_Heroes::CH->Button_Launch->tap();
    run();
    // Ten rounds of half a second, five seconds in all.
    const auto wait = [&] {
        for (int times = 0; times < 10; ++times) run();
    };
    const Ref<Battle_Control> first = Battle_Control::BC;
    first->FinishBattle(false);
    wait();
    // The Ref turns empty when its battle is destroyed. Here the repeat is still off, so the
    // finished battle has to stay however long the player waits.
    EXPECT_TRUE(first);
    // Switched on after the result is already shown, the repeat must still start the next battle,
    // with its switch lit and no result of the old one.
    first->EnableGenRepeat();
    wait();
    EXPECT_FALSE(first);
    EXPECT_TRUE(Battle_Control::BC->Image_Gen_activated->shown());
    EXPECT_FALSE(Battle_Control::BC->Panel_Lose->shown());
    // The switch is static and would make the battles of later tests repeat.
    Battle_Control::gen_repeat = false;
}

TEST_F(BattleGeneratorTest, ABundleCountsAsFetchedOnlyWhenItIsHere) {
    const std::string bundle = known_bundle();
    // Undoes what the fixture prepared: no bundle in memory and no key in the settings, as on a
    // device that has never fetched one.
    BundleHolder::LoadedBundle.unload();
    platform.settings = Settings();
    // The failed download comes first, while nothing is stored yet. The set-up must open without
    // pictures too, but the key may be written only after the download that worked.
    for (bool there : {false, true}) {
        network.reply = [&, there](auto&, auto&) { return there ? std::optional(bundle) : std::nullopt; };
        auto& generator = begin();
        EXPECT_TRUE(generator.Panel_Prebattle->shown());
        EXPECT_FALSE(generator.BackLoadData->shown());
        EXPECT_EQ(platform.settings.has("version_0437"), there);
        EXPECT_EQ(generator.progressText->text, there ? localized("StatusDownloadAsset", 110, "3", "3") : "");
    }
    EXPECT_EQ(network.sent.back().url, "http://content/Bundle_0_4_33/Android/resources");

    // The next time it comes from this device, unless the host has another one.
    for (auto [version, downloads] : {std::pair("", 0), {"new", 1}, {"new", 0}}) {
        // Out of memory, the bundle has to be read again from the device or the host; the list of
        // requests is emptied so that only this start is counted.
        BundleHolder::LoadedBundle.unload();
        network.version = version;
        network.sent.clear();
        begin();
        EXPECT_TRUE(BundleHolder::LoadedBundle);
        EXPECT_EQ(std::ranges::count(network.sent, HttpRequest::Download, &HttpRequest::kind), downloads);
    }
}

TEST_F(BattleGeneratorTest, PicturesThatArriveLateComeIntoTheOpenPicker) {
    const std::string bundle = known_bundle();
    BundleHolder::LoadedBundle.unload();
    network.reply = [&](auto&, auto&) { return bundle; };
    // Answers are kept back until this is cleared, so the picker is opened and used before the
    // pictures are there.
    network.held = true;
    auto& generator = begin();
    generator.SelectUnit(&slot(0));
    generator.SelectTypeUnit(2);
    choose_form(4);
    const auto first_form = generator.AllUnits_Evol[2]->Need_Evol_Unit[0]->get<EvolutionLinks>();
    // No picture yet, although the form can already be chosen.
    EXPECT_EQ(first_form->Full_Image_Unit_Evolution->picture, Picture());
    // From here nothing is tapped again: the pictures must find their way into the open tree and
    // the preview by themselves.
    network.held = false;
    run();
    EXPECT_EQ(first_form->Full_Image_Unit_Evolution->picture, Picture("b_Angel_1"));
    EXPECT_EQ(generator.PreviewSlotUnit->Image_sprite->picture, Picture("b_Angel_3b"));
    EXPECT_TRUE(can(generator.Button_SelectUnit)) << "the choice stays";
}

TEST_F(BattleGeneratorTest, AnEditBeforeThePicturesArriveKeepsTheOtherSlots) {
    begin();
    put(0, 2, 3);
    BundleHolder::LoadedBundle.unload();
    network.held = true;
    begin();
    // Slot 1 is accepted while the bundle is still on its way. If the other slots were empty until
    // then and were stored with it, the 2 of slot 0 would be lost as 0.
    put(1, 12, 0);
    network.held = false;
    run();
    EXPECT_EQ(stored("slot_0_type"), 2);
    EXPECT_EQ(slot(1).Type, 12);
}

}  // namespace
