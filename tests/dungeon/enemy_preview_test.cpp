/*
 * Builds a small map from a server text, selects an enemy's cell and checks the preview that the
 * canned answer fills in. The request carries the signed column, while the map's arrays are read
 * by the index made from it, so both are set before SelectEnemyDung.
 */
#include <gtest/gtest.h>

#include "dungeon/dungeon_control.h"
#include "formations/slot.h"
#include "mode_screens.h"

namespace {

TEST(DungeonEnemies, AreShownWithWhatTheyGuard) {
    ModeScreens game;
    DungeonControl& dungeon = *DungeonControl::DC;
    // Column, depth, zone, beaten, lamp, enemy, his grade, walls and power.
    dungeon.BuildDungeonTilemap("0—22—1—1—0—0—0—0—0—-3—21—4—0—0—5—0—0—2—1—20—2—0—0—5—0—0—0");
    // Answers arrive while the game runs, hence the 0.4 seconds before anything is checked.
    const auto look = [&](const std::string& answer) {
        DungeonControl::Selected_Dungeon_Slot_X = -3;
        DungeonControl::Selected_Dungeon_Slot_X_Array = column_index(-3);
        DungeonControl::Selected_Dungeon_Slot_Y = 21;
        game.answers["m_dungeon_load_enemy_preview"] = "5—0—1000—100—50—100—0—0—0—0—0—0—0—0—0—0—0—0—0—0—" + answer;
        dungeon.SelectEnemyDung();
        game.run(0.4f);
    };
    look("");
    EXPECT_EQ(game.last_form()["width"], "-3");
    EXPECT_EQ(game.last_form()["height"], "21");
    EXPECT_EQ(dungeon.Dungeon_enemy_slot[0]->Text_Level->text, "61");
    EXPECT_FALSE(dungeon.Dungeon_enemy_slot[1]->node()->shown());
    EXPECT_TRUE(game.menu.D_Reward_array[3]->shown());
    EXPECT_FALSE(game.menu.D_Reward_array[0]->shown());
    EXPECT_TRUE(dungeon.Button_Select_Hero_Dungeon->shown());
    EXPECT_TRUE(game.menu.Alpha_Panel_Level_Info_dungeon->active());

    // The same preview with this mark at its end means that the cell can't be attacked, so the
    // hero button gives way to the message.
    look("⌽");
    EXPECT_TRUE(dungeon.Text_unableToAttack->shown());
    EXPECT_FALSE(dungeon.Button_Select_Hero_Dungeon->shown());
}

}  // namespace
