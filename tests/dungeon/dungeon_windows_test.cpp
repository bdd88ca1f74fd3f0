/*
 * Opens dungeon windows through one panel button and checks what they show and whether the map
 * beneath still moves. The fixture adds the dungeon first, because the camera controller hangs on
 * its grid.
 */
#include <gtest/gtest.h>

#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "stage.h"

namespace {

struct DungeonWindows : testing::Test, Stage {
    DungeonControl& dungeon = *add<DungeonControl>();
    DungeonCameraController& view = *dungeon.DungeonCameraGrid->add<DungeonCameraController>();
    Control_Panel& button = *add<Control_Panel>();
    Game_Control& menu = *Game_Control::GC;

    // The target's name selects the window, so it has to be set before OpenPanel is called.
    void open(const char* window) {
        run(0.3f);
        button.Target->name = window;
        button.OpenPanel();
    }
};

TEST_F(DungeonWindows, EachLampMakesTheNextDearerAndThereIsRoomForTen) {
    menu.color_red = {1, 0, 0};
    dungeon.Dung_try_purchase = 3;
    struct Case {
        int crystals, lamps;
        bool affordable, for_sale;
    };
    // With three purchases made the price is 200 in each case: 199 crystals fall one short, 200
    // just suffice, and ten lamps held end the sale whatever the crystals.
    for (auto [crystals, lamps, affordable, for_sale] :
         {Case{199, 0, false, false}, {200, 9, true, true}, {500, 10, true, false}}) {
        Game_Control::Crystals = crystals;
        dungeon.Dungeon_Try = lamps;
        open("Panel_PurchaseLamp");
        EXPECT_EQ(dungeon.Text_DungTryCost->text, "200");
        EXPECT_EQ(dungeon.Text_DungTryCost->colour == white, affordable) << crystals;
        EXPECT_EQ(menu.Button_PurchaseLamp->takes_touches, for_sale) << crystals;
    }
}

TEST_F(DungeonWindows, TheDungeonStandsStillBeneathThem) {
    dungeon.max_height = 1;
    dungeon.value_gold_afk = 7;
    open("Panel_AllMyDungMine");
    EXPECT_EQ(dungeon.total_afk_income_gold, 7);
    EXPECT_FALSE(view.on());
    run(0.3f);
    button.ClosePanel();
    // Closing takes a moment, and the view is freed only after it.
    EXPECT_FALSE(view.on());
    run(0.3f);
    EXPECT_TRUE(view.on());
}

}  // namespace
