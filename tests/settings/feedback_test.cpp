/*
 * Rates the game with stars, collects the reward and writes mails to the support, with a queued
 * network answer and a recorded list of opened pages. The fixture builds the panel and puts the
 * shared static values back to a known start. confirm() runs the request to its end, after which
 * the tests look at gold, crystals, the panel and the pages.
 */
#include "settings/feedback.h"

#include <gtest/gtest.h>

#include "engine/platform.h"
#include "program/addresses.h"
#include "settings/ui_mail_button.h"
#include "stage.h"

namespace {

struct FeedbackTest : testing::Test {
    Stage stage;
    Feedback& feedback = *stage.add<Feedback>();
    std::vector<std::string> pages;

    FeedbackTest() {
        // The two colours must differ, as stars() tells a lit star by comparing with the first.
        feedback.active_star = {1, 1, 0};
        feedback.inactive_star = {0, 0, 0};
        feedback.Button_Close_Feedback = stage.add<Control_Panel>();
        feedback.Button_Close_Feedback->Target = feedback.Panel_Feedback;
        feedback.Button_StartFeedback->takes_touches = false;
        // These are static and outlive each test, so whatever an earlier one left in them would
        // change the outcome here.
        Feedback::alreadyshowedFeedback = Feedback::_rewardAfterFeedback = Control_Panel::is_anim = false;
        Game_Control::Gold = Game_Control::Crystals = 0;
        addresses.Google = "https://store.example";
        addresses.support_mail = "help@game.example";
        platform.open_page = [this](auto& page) { pages.push_back(page); };
    }
    ~FeedbackTest() override {
        // The function set in the constructor holds this fixture's address and must be gone before
        // the fixture is.
        platform.open_page = [](auto&) {};
    }
    std::string stars() const {
        std::string lit;
        for (auto& star : {feedback.star_feedback_1, feedback.star_feedback_2, feedback.star_feedback_3,
                           feedback.star_feedback_4, feedback.star_feedback_5})
            lit += star->colour == feedback.active_star ? '*' : '-';
        return lit;
    }
    void confirm(std::optional<std::string> answer) {
        // The answer has to be waiting before the coroutine asks for it. The run afterwards gives
        // it time to finish and the panel time to close.
        stage.network.queue(std::move(answer));
        feedback.start(feedback.StartFeedback());
        stage.run(0.6f);
    }
};

TEST_F(FeedbackTest, StarsAreLitUpToTheChosenOne) {
    // Zero chooses no star, so there is nothing to send yet.
    feedback.SelectStarFeedback(0);
    EXPECT_FALSE(feedback.Button_StartFeedback->takes_touches);
    // Goes downwards, because a lower choice must also put out the stars lit by the higher one
    // before it.
    for (auto [star, lit] : {std::pair(5, "*****"), std::pair(3, "***--"), std::pair(1, "*----")}) {
        feedback.SelectStarFeedback(star);
        EXPECT_EQ(stars(), lit);
        EXPECT_TRUE(feedback.Button_StartFeedback->takes_touches);
    }
}

TEST_F(FeedbackTest, ARatingIsPaidForOnce) {
    // No answer at all and a refusal are treated alike: no reward, no page, and the panel stays
    // open for another attempt.
    for (std::optional<std::string> answer : {std::optional<std::string>(), std::optional<std::string>("Error: 009")}) {
        confirm(answer);
        EXPECT_EQ(Game_Control::Gold, 0);
        EXPECT_TRUE(feedback.Panel_Feedback->shown() && pages.empty());
    }
    confirm("1");
    EXPECT_EQ(Game_Control::Gold, 10000);
    EXPECT_EQ(Game_Control::Crystals, 300);
    EXPECT_TRUE(Feedback::_rewardAfterFeedback && !feedback.Panel_Feedback->shown());
    EXPECT_EQ(pages, std::vector<std::string>{"https://store.example"});
    // With this flag set even an accepted rating pays nothing, so the gold stays at 10000.
    Feedback::alreadyshowedFeedback = true;
    confirm("1");
    EXPECT_EQ(Game_Control::Gold, 10000);
}

TEST_F(FeedbackTest, AMailTellsVersionAndPlayer) {
    Game_Control::Player_ID = 1001;
    stage.add<UIMailButton>()->SendEmail(false);
    // The break between the literals splits one escape: "%" and "201001" join to "%20", a space,
    // followed by the player's number 1001.
    EXPECT_EQ(pages.at(0),
              "mailto:help@game.example?subject=Brimvaulter%201.4.37&body=Text%3A%20%0D%0A%20%0D%0A%20%0D%0AId%3A%"
              "201001%20%0A");
    EXPECT_FALSE(Control_Panel::is_anim);
    stage.add<UIMailButton>()->SendEmail(true);
    EXPECT_TRUE(Control_Panel::is_anim) << "the panel closes";
    // The closing isn't played to its end here, so the static flag is cleared by hand.
    Control_Panel::is_anim = false;
}

}  // namespace
