/*
 * Feeds LoadData::CheckShop with an answer of 55 fields and checks that they reach the right
 * offers, timers and buttons. A test names by index just the fields it cares about; reads_fields()
 * fills in the others, joins them and returns whether the answer was accepted. Several answers may
 * be read in one test, so a later one also has to undo or keep what an earlier one has set.
 */
#include "one_load.h"
#include "player/energy_control.h"
#include "shop/iap_control.h"
#include "shop/interstitial_controller.h"
#include "shop/rewarded_ads.h"

namespace {

struct ShopOffersTest : testing::Test, OneLoad {
    IAP_Control& shop = *stage.add<IAP_Control>();
    RewardedAds& advertisements = *stage.add<RewardedAds>();
    InterstitialController& crystals = *stage.add<InterstitialController>();
    EnergyControl& energy = *stage.add<EnergyControl>();

    // Fields 0 to 47 are "0" unless named. The last seven, which belong to the beginners' packs,
    // stay empty instead, since a zero there has a meaning of its own.
    bool reads_fields(std::map<int, std::string> changes) {
        std::string answer;
        for (int i = 0; i < 55; ++i) answer += (i ? "—" : "") + (changes.contains(i) ? changes[i] : i < 48 ? "0" : "");
        return reads(&LoadData::CheckShop, answer);
    }
};

TEST_F(ShopOffersTest, FieldsGoToTheirOffers) {
    ASSERT_TRUE(reads_fields(
        {{1, "1"}, {6, "12"}, {8, "1"}, {18, "1"}, {20, "3"}, {24, "2"}, {30, "1"}, {31, "1"}, {41, "1"}, {43, "1"}}));
    EXPECT_TRUE(shop._alreadyPurchasedCrystal[1]);
    // The neighbour of a field that was set: reading one place off would show here.
    EXPECT_FALSE(shop._alreadyPurchasedCrystal[0]);
    EXPECT_EQ(shop.Text_daysLeftCardBasic->text, "Days left: 12");
    // With 12 days left the basic card isn't on sale. The premium one has none, so it is.
    EXPECT_FALSE(shop.Button_MonthBasic->shown());
    EXPECT_TRUE(shop.Button_MonthPremium->shown());
    EXPECT_FALSE(shop.Purchase_Campaign_progress->shown());
    EXPECT_FALSE(shop.Purchase_Campaign_progress2->shown());
    EXPECT_TRUE(shop.Purchase_Dungeon_progress->shown());
    EXPECT_TRUE(shop.Camp_alreadyGet_1[9] && shop.Camp_alreadyGet_2[9]);
    EXPECT_TRUE(shop.Dung_alreadyGet_1[4] && shop.Dung_alreadyGet_2[0]);
    EXPECT_EQ(advertisements.RewardCount_gold, 3);
    EXPECT_EQ(crystals.Text_Count_Crystal_Ad->text, "2");
    EXPECT_TRUE(crystals.Button_GetRewardCrystalAds->takes_touches);
}

TEST_F(ShopOffersTest, WithoutAdvertisementsEnergyComesFaster) {
    // A load without field 19 lets these 90 s run on. With it the timer ends, and yet energy keeps
    // the faster pace of 240, which no longer depends on time.
    advertisements.timer_EnergyAds = 90;
    ASSERT_TRUE(reads_fields({}));
    EXPECT_GT(advertisements.timer_EnergyAds, 80);
    EXPECT_FALSE(crystals.Button_GetRewardCrystalAds->takes_touches);
    ASSERT_TRUE(reads_fields({{19, "1"}}));
    EXPECT_TRUE(advertisements.have_skip_ads);
    EXPECT_LE(advertisements.timer_EnergyAds, 0);
    EXPECT_EQ(energy.Time1Energy, 240);
}

TEST_F(ShopOffersTest, BeginnersPacksGoWhenBoughtOrOutOfTime) {
    ASSERT_TRUE(reads_fields({}));
    EXPECT_FALSE(menu._checkTimerNewbie);
    // Field 48 holds the seconds left, the next six how often each pack was bought. Packs 1 to 4
    // go after one purchase, while 5 and 6 allow two: one bought leaves "1 left", none "2 left".
    ASSERT_TRUE(reads_fields({{48, "3600"}, {49, "1"}, {50, "0"}, {51, "0"}, {52, "2"}, {53, "1"}, {54, "0"}}));
    EXPECT_NEAR(menu.timer_newbiePack, 3600, 1);
    EXPECT_TRUE(menu._checkTimerNewbie);
    EXPECT_FALSE(shop.Newbie_iap_1->shown() || shop.Newbie_iap_4->shown());
    EXPECT_TRUE(shop.Newbie_iap_2->shown());
    EXPECT_EQ(shop.Text_limit_newbie_5->text, "1 left");
    EXPECT_EQ(shop.Text_limit_newbie_6->text, "2 left");
    EXPECT_TRUE(shop.Button_purchase_newbie->shown());
    // Nothing is bought here, but no time is left, and that alone takes the page away.
    ASSERT_TRUE(reads_fields({{48, "0"}, {49, "0"}, {50, "0"}, {51, "0"}, {52, "0"}, {53, "0"}, {54, "0"}}));
    EXPECT_FALSE(shop.Button_purchase_newbie->shown());
}

TEST_F(ShopOffersTest, ABadNumberChangesNothing) {
    // Field 8 is good and stands before the bad one in both answers. It mustn't be applied either,
    // so the whole answer has to be read before anything changes.
    EXPECT_FALSE(reads_fields({{8, "1"}, {48, "3600"}, {49, "?"}}));
    EXPECT_FALSE(reads_fields({{8, "1"}, {24, "?"}}));
    EXPECT_FALSE(shop.Camp_purchased_1);
}

}  // namespace
