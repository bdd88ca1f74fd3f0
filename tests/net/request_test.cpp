/*
 * Follows a request from post through the Blocked cover to the Reply that the caller reads.
 * Blocked covers the screen for as long as an object of it lives, and several may live at once. A
 * failed or refused answer turns the Reply false and puts a message in the error panel, so callers
 * only test the Reply.
 */
#include "net/request.h"

#include "engine/words.h"
#include "main_scene.h"
#include "stage.h"

namespace {

// Sends one request as a panel does, and keeps its answer.
struct Panel : Component {
    std::string answer = "none";

    // The cover lives in the coroutine across the wait and goes when the coroutine ends, whether
    // or not the answer could be read.
    Task<> Ask() {
        Blocked blocked;
        Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_anything"));
        if (reply) answer = reply.text;
    }
};

}  // namespace

TEST(Request, AnErrorAnywhereInAnAnswerIsShownAndNeverRead) {
    const std::tuple<std::optional<std::string>, std::string, std::string> cases[] = {
        {"5—7", "5—7", ""},
        {"5—an error", "5—an error", ""},
        {"5—Error: 006", "none", localized("text_error_006")},
        {std::nullopt, "none", localized("text_error_no_answer")},
        {"\n<!doctype html><title>Welcome to our hotel</title>", "none", localized("text_error_no_answer")},
    };
    Stage stage;
    auto* panel = stage.add<Panel>();
    for (auto& [sent, read, message] : cases) {
        // "none" can only remain if the answer was never read, which tells a refusal from an empty
        // answer.
        panel->answer = "none";
        ErrorList::ErList->Text_error->text.clear();
        stage.network.queue(sent);
        panel->start(panel->Ask());
        EXPECT_TRUE(Game_Control::GC->BlockLoadingPanel->shown());
        stage.run(0.1f);
        EXPECT_FALSE(Game_Control::GC->BlockLoadingPanel->shown());
        EXPECT_EQ(panel->answer, read);
        EXPECT_EQ(ErrorList::ErList->Text_error->text, message);
    }
}

TEST(Request, AnswersWithPlayersWordsAreErrorsOnlyIfTheyBeginLikeOne) {
    for (auto& [answer, is_error] : std::map<std::string, bool>{
             {"907—Errorson—17", false}, {"Errorson—17", false}, {"Error: 006", true}, {"Error 127", true}}) {
        // With the third member set, the text must begin with "Error" and go on with a colon or a
        // space, so the name Errorson passes. Without it, "Error" at any place makes the answer an
        // error.
        EXPECT_EQ((Reply{true, answer, true}.is_error()), is_error) << answer;
        EXPECT_TRUE((Reply{true, answer}.is_error())) << answer;
    }
}

TEST(Request, OnlyALongWaitIsSeen) {
    MainScene game;
    const Ref<Node> panel = Game_Control::GC->BlockLoadingPanel, sign = panel->find("Waiting_sign");
    for (int time = 0; time < 2; ++time) {
        const Blocked first;
        EXPECT_TRUE(panel->shown());
        game.run(0.25f);
        EXPECT_EQ(sign->opacity, 0);
        game.run(0.25f);
        // The second cover comes after half a second and must not start the wait again, or the
        // sign would still be invisible 0.05 seconds later.
        const Blocked second;
        game.run(0.05f);
        EXPECT_EQ(sign->opacity, 1);
        EXPECT_TRUE(sign->child(0)->playing());
    }
}

TEST(Request, TheLastOfSeveralUncoversTheScreen) {
    Stage stage;
    auto* panel = stage.add<Panel>();
    const auto covered = [] { return Game_Control::GC->BlockLoadingPanel->shown(); };
    stage.network.delay = 10;
    // The first request gets the longer delay and so ends last. The end of the shorter one must
    // not uncover the screen.
    panel->start(panel->Ask());
    stage.network.delay = 2;
    panel->start(panel->Ask());
    stage.run(0.2f);
    EXPECT_TRUE(covered());
    stage.run(0.5f);
    EXPECT_FALSE(covered());
}
