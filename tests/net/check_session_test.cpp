/*
 * Sends the game to the background and back, and loses answers on the way, to see when the screen
 * is blocked and when the game enters anew. The first tests hold the network so that the check
 * after a return stays open until they release it. LostAnswer builds on the same fixture with the
 * network released, and sends its own requests through post.
 */
#include "net/check_session.h"

#include <gtest/gtest.h>

#include "engine/words.h"
#include "main_scene.h"
#include "net/error_list.h"
#include "net/request.h"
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
    // Gaining focus without having lost it is no return, so no check may start.
    change_focus(true);
    EXPECT_FALSE(blocked()) << "the player was never away";
    // The second round shows that the check works again after it has once finished.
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
    // The scene at the moment of leaving decides: the focus is lost in the battle and regained in
    // the main scene, and still nothing is blocked.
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
    // The flag must be cleared once the reward is shown, or the next return would give it again.
    EXPECT_FALSE(Feedback::_rewardAfterFeedback);
}

struct LostAnswer : CheckSessionTest {
    LostAnswer() { main.network.held = false; }

    void lose(const std::string& url, RequestOptions options = {}) {
        main.network.queue(ScriptedNetwork::Reply::lost());
        game.start(ask_and_forget(url, options));
        main.run(0.1f);
    }
    // The address is taken by value because a coroutine keeps its own copy of such a parameter
    // while it waits.
    static Task<> ask_and_forget(std::string url, RequestOptions options) {
        co_await post(std::move(url), Form("m_anything"), options);
    }
    bool told() const { return ErrorList::ErList->Text_error->text == localized("text_error_answer_lost"); }
    static bool has_entered_anew() { return find_scene("Login"); }
};

TEST_F(LostAnswer, TheGameEntersAnewOnceThePlayerIsInTheMenus) {
    CurrentScene = battle_scene;
    lose(ServerUrls::StatSetUrl);
    EXPECT_TRUE(told());
    // Five seconds are more than the four that suffice in the menus below, so the missing Login
    // scene shows that the battle holds the new entry back.
    main.run(5);
    EXPECT_FALSE(has_entered_anew()) << "he fights on";
    CurrentScene = main_scene;
    main.run(1);
    EXPECT_TRUE(game.BlockLoadingPanel->shown()) << "a second tap might pay again";
    main.run(3);
    EXPECT_TRUE(has_entered_anew());
}

TEST_F(LostAnswer, WhatOnlyTellsIsAskedAgainByThePlayer) {
    // The address decides by default whether a request may have changed something, and
    // options.changes overrides it both ways: false makes StatSetUrl harmless, and true further
    // down makes StatGetUrl lead to a new entry.
    const std::pair<std::string, RequestOptions> harmless[] = {
        {ServerUrls::StatGetUrl, {}}, {ServerUrls::ViewerChatUrl, {}}, {ServerUrls::StatSetUrl, {.changes = false}}};
    for (auto& [url, options] : harmless) {
        lose(url, options);
        EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_no_answer")) << url;
    }
    main.run(5);
    EXPECT_FALSE(has_entered_anew());
    lose(ServerUrls::StatGetUrl, {.changes = true});
    main.run(3);
    EXPECT_TRUE(has_entered_anew());
}

}  // namespace
