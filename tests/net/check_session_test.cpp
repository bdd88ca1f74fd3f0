#include "net/check_session.h"

#include <gtest/gtest.h>

#include "main_scene.h"
#include "net/error_list.h"
#include "settings/feedback.h"

namespace {

struct CheckSessionTest : testing::Test {
    MainScene main;
    Game_Control& game = *Game_Control::GC;

    CheckSessionTest() {
        game.CS->switch_on();
        main.network.held = true;
    }
    void come_back() {
        change_focus(false);
        change_focus(true);
    }
    bool blocked() const { return game.BlockLoadingPanelFocus->shown(); }
};

TEST_F(CheckSessionTest, TheScreenIsBlockedUntilAllIsCheckedAfterEachReturn) {
    change_focus(true);
    EXPECT_FALSE(blocked()) << "the player was never away";
    for (int i = 0; i < 2; ++i) {
        come_back();
        EXPECT_TRUE(blocked());
        main.network.held = false;
        main.run(2);
        EXPECT_FALSE(blocked());
        main.network.held = true;
    }
}

TEST_F(CheckSessionTest, ABattleAndABlockedGameAreLeftAlone) {
    CurrentScene = battle_scene;
    come_back();
    CurrentScene = main_scene;
    change_focus(true);
    EXPECT_FALSE(blocked()) << "he was only away from the battle";
    ErrorList::BlockGame = true;
    come_back();
    EXPECT_FALSE(blocked());
}

TEST_F(CheckSessionTest, ARatingIsThankedForOnTheWayBack) {
    Feedback::_rewardAfterFeedback = true;
    main.network.held = false;
    come_back();
    main.run(3);
    EXPECT_TRUE(game.Panel_reward->active());
    ASSERT_EQ(game.selected_reward_slot_list.size(), 2u);
    EXPECT_EQ(game.selected_reward_slot_list[0]->Text_count_reward->text, "10000");
    EXPECT_EQ(game.selected_reward_slot_list[1]->Text_count_reward->text, "300");
    for (auto& slot : game.selected_reward_slot_list) EXPECT_EQ(slot->node()->opacity, 1);
    EXPECT_FALSE(Feedback::_rewardAfterFeedback);
}

}  // namespace
