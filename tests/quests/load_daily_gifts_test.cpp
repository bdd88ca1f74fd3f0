/*
 * Reads the state of the first week's gifts, of the thirty-day track and of the day from server
 * texts, then claims gifts and checks what is paid and marked. reads() passes a text to one loader
 * of LoadData, while claim() and claim_of_week() set the answer, start the request and run the
 * stage until it is handled. ClaimGifts adds the slots and day cards that claiming needs.
 */
#include "menu/reward_stars.h"
#include "menu/win_battle_reward.h"
#include "one_load.h"
#include "quests/check_new_day.h"
#include "quests/every_day.h"

namespace {

struct DailyGiftsTest : testing::Test, OneLoad {
    EveryDay& gifts = *stage.add<EveryDay>();
};

TEST_F(DailyGiftsTest, TheFirstWeeksGiftsEndAfterTheSeventh) {
    const struct {
        const char* answer;
        bool goes_on, ready;
    } cases[] = {{"7—0", true, true}, {"7—1", false, false}, {"8—0", false, true}, {"3—1", true, false}};
    // The first number is the day, the second whether its gift is taken. "7—1" and "8—0" both end
    // the week; "3—1" goes on, but has nothing ready and so no red point.
    for (auto& [answer, goes_on, ready] : cases) {
        gifts.Button_7DayGift->show();
        gifts.Red_Point_7Day->hide();
        gifts.Button_Get7Day->takes_touches = true;
        EXPECT_TRUE(reads(&LoadData::LoadSevenDayGift, answer));
        EXPECT_EQ(gifts.Button_7DayGift->shown(), goes_on) << answer;
        EXPECT_EQ(gifts.Red_Point_7Day->shown(), goes_on && ready) << answer;
        EXPECT_EQ(gifts.Button_Get7Day->takes_touches, ready) << answer;
    }
    // An empty answer counts as read. The day is then 4, one past the 3 of the last case, whose
    // gift was taken.
    EXPECT_TRUE(reads(&LoadData::LoadSevenDayGift, ""));
    EXPECT_EQ(gifts.Player_Day7Gift, 4) << "tomorrow's";
}

TEST_F(DailyGiftsTest, TheTrackHasAPairForEachOfItsDays) {
    gifts.RewardEveryDay = stage.several<RewardStars>(2);
    menu.Red_Point_EveryDay->hide();
    // Two days need two pairs behind "4—0". Here the second pair lacks its count, so the text is
    // refused and the day stays 0.
    EXPECT_FALSE(reads(&LoadData::LoadEveryDayReward, "4—0—1—2000—7"));
    EXPECT_EQ(gifts.Player_Day, 0);
    EXPECT_TRUE(reads(&LoadData::LoadEveryDayReward, "4—0—1—2000—7—250"));
    EXPECT_EQ(gifts.Player_Day, 4);
    EXPECT_EQ(EveryDay::TypeReward[1], 7);
    EXPECT_EQ(EveryDay::CountReward[1], 250);
    EXPECT_TRUE(menu.Red_Point_EveryDay->shown());
    EXPECT_EQ(menu.Text_button_GetEveryDay->text, "Collect");
}

struct ClaimGifts : DailyGiftsTest {
    ClaimGifts() {
        menu.reward_slot = stage.several<Win_Battle_Reward>(52);
        gifts.RewardEveryDay = stage.several<RewardStars>(30);
        gifts.Reward7Day = stage.several<RewardStars>(7);
        // The panel behind this button is what the seventh gift has to close.
        gifts.Button_Back7Day = stage.add<Control_Panel>();
        gifts.Button_Back7Day->Target->name = "Panel_Gift7Days";
        Game_Control::Gold = Game_Control::Crystals = 0;
    }
    void claim(const char* told) {
        answer = told;
        gifts.M_GetReward();
        stage.run(0.6f);
    }
    void claim_of_week(const char* told) {
        answer = told;
        gifts.M_GetReward7Day();
        stage.run(0.6f);
    }
    // v taken, * next
    static std::string marks(const std::vector<Ref<RewardStars>>& days) {
        std::string marks;
        // Taken is asked first, so a day that shows both signs counts as taken.
        for (auto& day : days) marks += day->Galka->shown() ? 'v' : day->Light_CanGet->shown() ? '*' : '.';
        return marks;
    }
};

TEST_F(ClaimGifts, TheTrackBeginsAnewAfterThirtyDays) {
    // A refusal keeps day 29. The next claim takes it and marks the thirtieth, and the claim after
    // that wraps round to the first day with no day taken.
    gifts.Player_Day = 29;
    claim("Error: 009");
    EXPECT_EQ(gifts.Player_Day, 29);
    claim("⌓");
    EXPECT_EQ(marks(gifts.RewardEveryDay), std::string(29, 'v') + '*');
    claim("1—500—1—250⌓");
    EXPECT_EQ(marks(gifts.RewardEveryDay), '*' + std::string(29, '.'));
    // Both pairs are gold, so 500 and 250 are added up, in the purse as well as in the one slot.
    EXPECT_EQ(Game_Control::Gold, 750);
    EXPECT_EQ(menu.reward_slot[0]->Text_count_reward->text, "750");
    EXPECT_FALSE(gifts.Button_Get->takes_touches || menu.Red_Point_EveryDay->shown());
    EXPECT_TRUE(menu.showTimerNewDay && menu.showTimerEveryDayReward);
}

TEST_F(ClaimGifts, TheFirstWeekEndsWithItsSeventhGift) {
    gifts.Player_Day7Gift = 1;
    // The answer is empty, so the 500 crystals are not read from it.
    claim_of_week("");
    EXPECT_EQ(Game_Control::Crystals, 500);
    EXPECT_EQ(marks(gifts.Reward7Day), "v*.....");
    EXPECT_TRUE(menu.showTimer7DayReward);
    EXPECT_TRUE(gifts.Button_7DayGift->shown());

    gifts.Player_Day7Gift = 7;
    claim_of_week("12—7—77—1");
    EXPECT_EQ(marks(gifts.Reward7Day), "vvvvvvv");
    EXPECT_TRUE(menu.reward_slot[9]->node()->shown());
    EXPECT_FALSE(gifts.Button_7DayGift->shown() || gifts.Button_Back7Day->Target->shown());
    EXPECT_FALSE(menu.showTimer7DayReward) << "other countdowns would stand still";
}

TEST_F(DailyGiftsTest, TheDayIsReadBehindItsMark) {
    // What stands before the mark is skipped: 86300 are the seconds left and 3 is the day. Without
    // a mark, as in "60—4", reading starts at the beginning.
    EXPECT_TRUE(reads(&LoadData::LoadNewDayState, "ignored—9‖86300—3—0"));
    EXPECT_NEAR(menu.timer_showTextStoreTime, 86300, 1);
    EXPECT_EQ(CheckNewDay::TodayDay, 3);
    EXPECT_TRUE(reads(&LoadData::LoadNewDayState, "60—4"));
    EXPECT_EQ(CheckNewDay::TodayDay, 4);
    EXPECT_EQ(sent.url_encoded().find("MethodType"), std::string::npos);
}

}  // namespace
