#include "menu/reward_stars.h"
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
    for (auto& [answer, goes_on, ready] : cases) {
        gifts.Button_7DayGift->show();
        gifts.Red_Point_7Day->hide();
        gifts.Button_Get7Day->takes_touches = true;
        EXPECT_TRUE(reads(&LoadData::LoadSevenDayGift, answer));
        EXPECT_EQ(gifts.Button_7DayGift->shown(), goes_on) << answer;
        EXPECT_EQ(gifts.Red_Point_7Day->shown(), ready) << answer;
        EXPECT_EQ(gifts.Button_Get7Day->takes_touches, ready) << answer;
    }
    EXPECT_TRUE(reads(&LoadData::LoadSevenDayGift, ""));
    EXPECT_EQ(gifts.Player_Day7Gift, 3);
}

TEST_F(DailyGiftsTest, TheTrackHasAPairForEachOfItsDays) {
    gifts.RewardEveryDay = stage.several<RewardStars>(2);
    menu.Red_Point_EveryDay->hide();
    EXPECT_FALSE(reads(&LoadData::LoadEveryDayReward, "4—0—1—2000—7"));
    EXPECT_EQ(gifts.Player_Day, 0);
    EXPECT_TRUE(reads(&LoadData::LoadEveryDayReward, "4—0—1—2000—7—250"));
    EXPECT_EQ(gifts.Player_Day, 4);
    EXPECT_EQ(EveryDay::TypeReward[1], 7);
    EXPECT_EQ(EveryDay::CountReward[1], 250);
    EXPECT_TRUE(menu.Red_Point_EveryDay->shown());
    EXPECT_EQ(menu.Text_button_GetEveryDay->text, "Collect");
}

TEST_F(DailyGiftsTest, TheDayIsReadBehindItsMark) {
    EXPECT_TRUE(reads(&LoadData::LoadNewDayState, "ignored—9‖86300—3—1—┬0"));
    EXPECT_NEAR(menu.timer_showTextStoreTime, 86300, 1);
    EXPECT_EQ(CheckNewDay::TodayDay, 3);
    EXPECT_TRUE(reads(&LoadData::LoadNewDayState, "60—4"));
    EXPECT_EQ(CheckNewDay::TodayDay, 4);
    EXPECT_EQ(sent.url_encoded().find("MethodType"), std::string::npos);
}

}  // namespace
