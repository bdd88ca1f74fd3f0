/*
 * Checks how the dungeon's idle reward is collected, and how its lamps pulse. The fixture runs the
 * dungeon's loading first, and each collect then sets the idle time, prepares an answer and taps
 * the button. A good answer pays out and holds the map still until the reward panel is closed; a
 * bad one must leave gold, time and map as they were.
 */
#include <gtest/gtest.h>

#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "dungeon/lamp_pulse.h"
#include "items/inventory.h"
#include "mode_screens.h"

namespace {

struct IdleReward : testing::Test {
    ModeScreens game;
    DungeonControl& dungeon = *DungeonControl::DC;
    Game_Control& menu = game.menu;

    IdleReward() {
        LoadData::LD->start(LoadData::LD->LoadData_Dungeon());
        dungeon.Canvas_Underground_Interface->show();
        dungeon.Panel_Auto_Info->show();
        game.run(0.3f);
        // Set after the loading has run, so that the sums in the tests start from exactly 1000.
        Game_Control::Gold = 1000;
    }
    void collect(double time, const std::string& answer) {
        game.answers["m_getLootDungeon"] = answer;
        dungeon.time_dungeon_afk = time;
        // A payout leaves the button grey, so its usual look is restored before each tap.
        dungeon.ButtonGetAuto->material.clear();
        game.tap("ButtonGetAuto");
    }
};

// The first answer field is gold, 1000 + 1500 = 2500, and the fifth is keys. Amounts of zero get
// no reward slot, so just slots 0 and 3 are selected, and their joined texts read "1500" and "2".
TEST_F(IdleReward, IsPaidOutFromHalfAMinuteOn) {
    const int keys = Inventory::Inv->Keys[1];
    collect(29.9, "1500—0—0—0—2—0");
    EXPECT_EQ(game.asked("m_getLootDungeon"), 0);
    menu.Red_Point_Mine->show();
    collect(30, "1500—0—0—0—2—0");
    EXPECT_EQ(game.asked("m_getLootDungeon"), 1);
    EXPECT_EQ(Game_Control::Gold, 2500);
    EXPECT_EQ(Inventory::Inv->Keys[1], keys + 2);
    EXPECT_EQ(menu.selected_reward_slot_list, (std::vector{menu.reward_slot[0], menu.reward_slot[3]}));
    EXPECT_EQ(menu.reward_slot[0]->Text_count_reward->text + menu.reward_slot[3]->Text_count_reward->text, "15002");
    EXPECT_EQ(dungeon.time_dungeon_afk, 0);
    EXPECT_EQ(dungeon.ButtonGetAuto->material, "Grayscale");
    EXPECT_FALSE(menu.Red_Point_Mine->shown());
    EXPECT_TRUE(menu.Panel_reward->shown());
    EXPECT_FALSE(view_moves());
    Ref<Control_Panel>(menu.Panel_reward->get<Control_Panel>())->ClosePanel();
    game.run(0.5f);
    EXPECT_TRUE(view_moves());
}

TEST_F(IdleReward, TheMapStaysMovableWithoutOne) {
    // A refusal, an empty answer, too few fields and a negative amount.
    for (const char* answer : {"Error: 009", "", "1500—0", "-5—0—0—0—0—0"}) {
        collect(50, answer);
        game.run(0.3f);
        EXPECT_TRUE(view_moves()) << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown()) << answer;
        EXPECT_EQ(Game_Control::Gold, 1000) << answer;
        // The idle time runs on during the test, so it may be above 50 but must not be reset.
        EXPECT_GE(dungeon.time_dungeon_afk, 50) << answer;
    }
}

TEST_F(IdleReward, LampsPulseUnlessAWindowLiesOverThem) {
    dungeon.Light_lamp_root->show();
    const auto pulses = [&] {
        const Vec3 before = dungeon.Light_lamp_root->scale;
        game.run(0.1f);
        return dungeon.Light_lamp_root->scale != before;
    };
    EXPECT_TRUE(pulses());
    let_view_move(false);
    EXPECT_FALSE(pulses());
}

TEST(LampPulse, GrowsAndShrinksInTwoSeconds) {
    // The scale runs in straight lines through 0.9, 1, 0.8, 0.95 and back to 0.9, half a second
    // each. At 1.75 it is midway between 0.95 and 0.9, and 1001 seconds is one second into a
    // round, hence 0.8.
    for (const auto& [time, scale] : std::map<double, float>{
             {0, 0.9f}, {0.25, 0.95f}, {0.5, 1}, {1, 0.8f}, {1.5, 0.95f}, {1.75, 0.925f}, {2, 0.9f}, {1001, 0.8f}})
        EXPECT_NEAR(LightPulseOptimized::scale_at(time), scale, 1e-5f) << time;
}

}  // namespace
