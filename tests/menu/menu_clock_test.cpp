/*
 * Runs the menu's timers on a controlled clock and checks the texts, requests and pictures they
 * produce. The tests set a countdown or its switch on Game_Control, then let frames pass with
 * advance or stage.run. One countdown, timer_showTextStoreTime, feeds the daily and weekly texts
 * and also decides when the server is asked for a new day.
 */
#include <gtest/gtest.h>

#include "net/check_session.h"
#include "net/load_data.h"
#include "quests/check_new_day.h"
#include "shop/iap_control.h"
#include "stage.h"

namespace {

struct MenuClockTest : testing::Test {
    Stage stage;
    Game_Control& game = *Game_Control::GC;

    MenuClockTest() {
        stage.add<CheckNewDay>();
        stage.add<IAP_Control>();
    }

    // Advancing by zero runs a frame that refreshes the texts without using up any of the time
    // just set.
    void leave_of_day(double hours, double minutes, double seconds) {
        game.timer_showTextStoreTime = float(hours * 3600 + minutes * 60 + seconds);
        advance(0);
    }
};

TEST_F(MenuClockTest, TheFirstCountdownOnScreenIsServed) {
    game.showTimerQuest = game.showTimerEveryDayReward = true;
    leave_of_day(5, 20, 10);
    EXPECT_EQ(game.Text_refreshDaily->text, "") << "the countdowns are switched off";
    game.showTimerNewDay = true;
    // The weekly text adds the whole days left until the end of day 6 to the hours of today. On
    // day 3 that is 3 * 24 + 5 = 77 hours, on day 6 only 5, and day 7 begins a new week with 6 *
    // 24 + 5 = 149.
    for (auto [today, week] : {std::pair{3, "77:20:10"}, {6, "05:20:10"}, {7, "149:20:10"}}) {
        CheckNewDay::TodayDay = today;
        leave_of_day(5, 20, 10);
        EXPECT_EQ(game.Text_refreshDaily->text, "05:20:10");
        EXPECT_EQ(game.Text_refreshWeekly->text, week);
    }
    leave_of_day(24, 0, 0);
    EXPECT_EQ(game.Text_refreshDaily->text, "00:00:00") << "whole days aren't shown";
    // Both countdowns are switched on, but the quest texts come first, so the button of the daily
    // reward gets none.
    EXPECT_EQ(game.Text_button_GetEveryDay->text, "");
}

TEST_F(MenuClockTest, TheServerIsAskedEveryTenSecondsUntilANewDayBegins) {
    stage.run(25);
    EXPECT_TRUE(stage.network.sent.empty()) << "there is no session";
    CheckSession::Session = "S1";
    LoadData::LD->all_load = false;
    stage.run(25);
    EXPECT_TRUE(stage.network.sent.empty()) << "who loads the game asks by himself";
    LoadData::LD->all_load = true;
    game.timer_showTextStoreTime = 1;
    // Requests ten seconds apart fit three times into 22 seconds only if the first goes out within
    // the first two, soon after the day's last second has run out.
    stage.run(22);
    ASSERT_EQ(stage.network.sent.size(), 3u);
    EXPECT_EQ(stage.network.sent[0].url, ServerUrls::NewDayUrl);
}

TEST_F(MenuClockTest, NeitherRoundingNorAStallDelaysTheNewDay) {
    game.timer_showTextStoreTime = 86400;
    // Near 86400 single-precision numbers lie 1/128 apart, so taking off 1/60 would really take
    // off 1/64. After 600 frames the countdown would stand at about 86390.6 instead of 86390.
    for (int frame = 0; frame < 600; ++frame) advance(1 / 60.f);
    EXPECT_NEAR(game.timer_showTextStoreTime, 86390, 0.01);
    const double now = game_clock.now;
    // A stall of 30 seconds counts in full for the day, while the game clock may move by less than
    // 0.2.
    advance_after(30);
    EXPECT_NEAR(game.timer_showTextStoreTime, 86360, 0.01);
    EXPECT_NEAR(game_clock.now, now, 0.2) << "the game goes on where it stood";
}

TEST_F(MenuClockTest, TheBeginnersOfferCountsItsDaysAsHoursAndEnds) {
    auto& shop = *IAP_Control::IAPC;
    game._checkTimerNewbie = game.showTimerNewbiePack = true;
    // 90000 seconds are 25 hours, and unlike the daily text this one doesn't drop the whole day.
    game.timer_newbiePack = 90000;
    advance(0);
    EXPECT_EQ(shop.Text_timer_newbiepack->text, "25:00:00");
    EXPECT_TRUE(shop.Button_purchase_newbie->shown());
    // The frame is longer than the time left, so the countdown passes zero. The text must stop at
    // 00:00:00 and the purchase button must go.
    game.timer_newbiePack = 0.01;
    advance(0.05f);
    EXPECT_EQ(shop.Text_timer_newbiepack->text, "00:00:00");
    EXPECT_FALSE(shop.Button_purchase_newbie->shown());
}

TEST_F(MenuClockTest, TheStreakVisitsTheLinesInOrder) {
    Node* panel = stage.root->add_child();
    game.Panel_evolution_left = panel;
    game.Evolution_blinks_line.clear();
    for (int i = 0; i < 5; ++i) {
        Node* line = panel->add_child();
        line->texture_rect = game.Default_Rect_Evolution_line;
        game.Evolution_blinks_line.push_back(line);
    }
    game.Evolution_blinks_line_needToMove = game.Evolution_blinks_line[0];
    std::vector<int> visited;
    for (int i = 0; i < 100; ++i) {
        advance(0.05f);
        const auto& lines = game.Evolution_blinks_line;
        const int now = int(std::ranges::find(lines, game.Evolution_blinks_line_needToMove) - lines.begin());
        // Only changes of the target are recorded, so a line that is current for many frames
        // counts once. The fifth line never becomes the target.
        if (visited.empty() || visited.back() != now) visited.push_back(now);
    }
    EXPECT_EQ(visited, (std::vector{0, 1, 2, 3}));
    EXPECT_LE(game.Evolution_blinks_line[3]->texture_rect.x, -1);
}

}  // namespace
