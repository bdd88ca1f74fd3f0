/*
 * Opens the labyrinth's windows through a single Control_Panel and checks what they show, refuse
 * or stop. Each test first puts the player's and the labyrinth's values in place, because the
 * texts, colours and buttons are worked out when the window opens. The window is picked by the
 * name of the button's target, so one button serves for all of them.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "labyrinth/character_movement.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "stage.h"

namespace {

struct LabyrinthWindows : testing::Test {
    // Comes first because the members below are taken from it or added to it.
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Labyrinth& labyrinth = *stage.add<Labyrinth>();
    Control_Panel& button = *stage.add<Control_Panel>();

    LabyrinthWindows() {
        set_language("English");
        menu.color_red = {1, 0, 0, 1};
    }

    // Tells whether the window really opened. The target is hidden first, so that a window left
    // open by an earlier call doesn't count.
    bool opens(const char* window) {
        button.Target->name = window;
        button.Target->hide();
        button.JustOpen();
        return button.Target->shown();
    }
};

TEST_F(LabyrinthWindows, LeavingTellsWhoIsLeftAndStopsTheWalk) {
    TileMapGrid& run = *stage.add<TileMapGrid>();
    run.Effect.clear();  // nothing drifts here
    CharacterMovement& hero = *stage.add<CharacterMovement>();
    hero.movementSpeed = 3;
    hero.joystick = stage.add<Stick>();
    // 3 of 12 enemies are left, so the text tells of 12 - 3 = 9 beaten ones.
    run.enemy_count_start = 12, run.enemy_count_left = 3;
    EXPECT_TRUE(opens("Panel_ExitLab"));
    EXPECT_EQ(run.Text_Exit_info_not_full->text, localized("Text_info_lab_exit_not_full", 9, 12));
    // The hero would otherwise walk on behind the window.
    EXPECT_EQ(hero.movementSpeed, 0);
    run.enemy_count_left = 0;
    EXPECT_TRUE(opens("Panel_ExitLab"));
    EXPECT_TRUE(run.Text_Exit_info_full->shown() && !run.Text_Exit_info_not_full->shown());
}

TEST_F(LabyrinthWindows, AnUpgradeShowsBothLevelsAndWhatIsMissing) {
    Zone_Labyrinth& zone = *button.node()->add<Zone_Labyrinth>();
    zone.level_zone = 4, zone.number_zone = 7, zone.weather = 2;
    // A zone of level 4 pays the fourth entry: 400 gold, 400 experience and 5 ingots.
    labyrinth.Cost_Upgrade_Gold = labyrinth.Cost_Upgrade_Exp = {1, 2, 3, 400};
    labyrinth.Cost_Upgrade_Ingote = {1, 2, 3, 5};
    labyrinth.percent_best_synth = 1.25f;
    labyrinth.income_rune_ice = 3;
    // Exactly the price, which is enough. The 4 ingots are one too few, and that alone locks the
    // button and turns their cost red.
    Game_Control::Gold = Inventory::Inv->Exp_heroes_bottle = 400;
    Inventory::Inv->Ingot = 4;
    EXPECT_TRUE(opens("Panel_ZoneUpgrade"));
    EXPECT_FALSE(labyrinth.Button_UpgradeZone->takes_touches);
    EXPECT_EQ(labyrinth.Text_cost_zone_gold->colour, white);
    EXPECT_EQ(labyrinth.Text_cost_zone_ingot->colour, menu.color_red);
    EXPECT_EQ(labyrinth.Text_zone_have_gold->text, "/ 400");
    EXPECT_EQ(labyrinth.text_best_synt_chance_before->text, localized("info_chance_best_synth_1", "+1.75%"));
    EXPECT_EQ(labyrinth.text_best_synt_chance_after->text, localized("info_chance_best_synth_2", "+1.752%"));
    EXPECT_EQ(labyrinth.text_rune_income_2->text, "+4/" + localized("time_d"));
    EXPECT_TRUE(labyrinth.Text_preview->shown() && !labyrinth.Image_Preview_zone_2->shown());

    Inventory::Inv->Ingot = 5;
    // Decides what the preview shows: the picture once it's ready, a text before that.
    zone.texture_ready = true;
    EXPECT_TRUE(opens("Panel_ZoneUpgrade"));
    EXPECT_TRUE(labyrinth.Button_UpgradeZone->takes_touches && labyrinth.Image_Preview_zone_2->shown());
}

TEST_F(LabyrinthWindows, ALocationOpensOnceTheDayIsChosen) {
    Map_Labyrinth& location = *button.node()->add<Map_Labyrinth>();
    location.numberLocation = 5, location.weather = 3;
    // Refused while _lab_changes_map is false: the window stays closed and an error is shown
    // instead.
    EXPECT_FALSE(opens("Panel_MapLabInfo"));
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_20005"));
    labyrinth._lab_changes_map = true;
    EXPECT_TRUE(opens("Panel_MapLabInfo"));
    EXPECT_EQ(std::pair(Labyrinth::SelectedMap, Labyrinth::SelectedWeather), std::pair(5, 3));
    // Static, so it would outlast this test and reach the next one.
    Labyrinth::SelectedMap = 0;
}

TEST_F(LabyrinthWindows, EachMoveOfADayIsDearer) {
    labyrinth.changedMap = 2;
    // After two moves the next one costs 300. 250 crystals are too few and 300 just enough, and
    // the window opens either way.
    for (int crystals : {250, 300}) {
        Game_Control::Crystals = crystals;
        EXPECT_TRUE(opens("Panel_RefreshLabMap"));
        EXPECT_EQ(labyrinth.Text_LabChangeMapCost->text, "300");
        EXPECT_EQ(labyrinth.Button_ChangeLocationLab->takes_touches, crystals == 300);
    }
}

}  // namespace
