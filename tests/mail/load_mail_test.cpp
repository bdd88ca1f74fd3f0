/*
 * Feeds scripted answers of the server to the loading of private mail and checks the list that
 * comes of it: order, pictures, colours, the red point and which of the two panels is seen. The
 * fixture prepares a card as the prefab from which the rows are made, and sets the clock so that
 * ages and times are fixed. The last test goes through SendData instead, where two checks that
 * overlap have to share one request.
 */
#include <gtest/gtest.h>

#include "engine/dates.h"
#include "engine/words.h"
#include "loading.h"
#include "mail/mail.h"
#include "mail/open_letter.h"
#include "menu/control_panel.h"
#include "shop/check_every.h"

namespace {

struct Letters : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;
    // A reference to the menu's own list, so it shows the rows after each load without being
    // fetched again.
    const std::vector<Ref<Mail>>& rows = menu.All_Mail_list;

    Letters() {
        set_clock(1'700'000'000);
        Node* card = scene.root->add_child("Letter");
        Stage::fill(*card->add<Mail>(), *card);
        scene.add<OpenLetter>();
        menu.Mail_Prefab = card;
        menu.mail_read_color = {0.5f, 0.5f, 0.5f};
        // Both start hidden, so that a test which finds them shown knows that the load did it.
        menu.Red_Point_Mail->hide();
        menu.Panel_Mail->hide();
    }
    bool load(const std::string& answer) { return scene.load(&LoadData::CheckPrivateMail, answer); }
};

TEST_F(Letters, StandInTheListWithTheNewestFirst) {
    // Five parts make a letter: time, read, gift received, theme, has a gift. The third letter's
    // time is "x", so it is left out. "Old" and "Same second" have equal times and keep the order
    // of the answer, behind the newer ThemeMail_1.
    ASSERT_TRUE(load("1699990000—1—0—Old—0—1699999000—0—0—ThemeMail_1—1—x—0—0—Lost—1—1699990000—1—1—Same second—1—"));
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_EQ(rows[0]->Text_mail_theme->text, localized("ThemeMail_1"));
    EXPECT_EQ(rows[0]->top, "ThemeMail_1");
    EXPECT_EQ(rows[1]->top, "Old");
    EXPECT_EQ(rows[2]->top, "Same second");
    EXPECT_EQ(rows[2]->node()->sibling_index(), 2);
    // ThemeMail_1 ends in 0 and 1: a gift that waits. "Old" has no gift, and "Same second" has one
    // that was taken.
    EXPECT_EQ(rows[0]->gift_status_image->picture, menu.mail_gift_not_received);
    EXPECT_EQ(rows[1]->gift_status_image->picture, menu.Sprite_Empty);
    EXPECT_EQ(rows[2]->gift_status_image->picture, menu.mail_gift_received);
    EXPECT_EQ(rows[1]->read_status_image->colour, menu.mail_read_color);
    EXPECT_TRUE(menu.Red_Point_Mail->shown());
    EXPECT_TRUE(menu.Panel_Mail->shown() && !menu.Panel_Empty_Mail->shown());
}

TEST_F(Letters, TheButtonOpensTheListOrTheEmptyBox) {
    Control_Panel& button = *scene.add<Control_Panel>();
    button.Target = menu.Panel_Mail;
    menu.Panel_Empty_Mail->hide();
    // The button aims at Panel_Mail, but without a letter the empty box opens in its place.
    button.OpenPanel();
    EXPECT_TRUE(menu.Panel_Empty_Mail->shown() && !menu.Panel_Mail->shown());
    menu.Panel_Empty_Mail->hide();
    ASSERT_TRUE(load("1699990000—1—0—Old—0"));
    button.OpenPanel();
    EXPECT_TRUE(menu.Panel_Mail->shown() && !menu.Panel_Empty_Mail->shown());
}

TEST_F(Letters, AnEmptyBoxStaysEmpty) {
    // An empty answer counts as a success without letters, not as a failed load.
    EXPECT_TRUE(load(""));
    EXPECT_TRUE(menu.Panel_Empty_Mail->shown());
    EXPECT_FALSE(menu.Red_Point_Mail->shown());
}

TEST_F(Letters, TellTheirAgeInTheLargestUnitThatFits) {
    Mail& letter = *scene.add<Mail>();
    // Ages are rounded down, also below zero: a letter from 61 seconds ahead is -61 / 60, about
    // -1.02, and gives -2. At 86399 seconds it is still 23 hours; one more makes a day.
    for (auto [age, text] : std::map<int, std::string>{{-61, "-2m ago"},
                                                       {59, "0m ago"},
                                                       {3599, "59m ago"},
                                                       {3600, "1h ago"},
                                                       {86399, "23h ago"},
                                                       {86400, "1d ago"}}) {
        letter.time_send = int(utc_now()) - age;
        letter.CheckTime();
        EXPECT_EQ(letter.Text_mail_date->text, text);
    }
}

TEST_F(Letters, TwoChecksAtATimeAskOnce) {
    ASSERT_TRUE(load("1699990000—1—0—Old—0"));
    scene.network.sent.clear();
    scene.network.queue("1699999000—0—0—New—0");
    bool second_ended = false;
    // The flag is a parameter because a coroutine keeps its parameters, while captures would stay
    // in the lambda object.
    auto second = [](bool& ended) -> Task<> {
        co_await SendData::SD->CheckMail();
        ended = true;
    };
    menu.BlockLoadingPanel->hide();
    SendData::SD->start(SendData::SD->CheckMail());
    SendData::SD->start(second(second_ended));
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    // The request is out as soon as the first task starts, before a frame has passed.
    EXPECT_EQ(scene.network.sent[0].url, ServerUrls::StatSetUrl);
    EXPECT_FALSE(second_ended);
    scene.run(0.2f);
    EXPECT_TRUE(second_ended);
    ASSERT_EQ(scene.network.sent.size(), 1u);
    // The request names the time of the letter already here, and the answer is added to the list:
    // one old row and one new make two.
    EXPECT_EQ(scene.network.sent[0].form["lastMail"], "1699990000");
    EXPECT_EQ(rows.size(), 2u);
    EXPECT_EQ(CheckEvery::timerCheck, 60);
}

}  // namespace
