/*
 * Checks what a VIP level grants, first as plain rows from `privileges_at`, then in the window and
 * in the values that other parts of the game read. `reach` is the way in for the window tests: it
 * sets points, lets the level be counted from them and draws the page. The last tests send
 * requests and check how the replies change level, buttons and gifts.
 */
#include <gtest/gtest.h>

#include "battle/battle_control.h"
#include "items/inventory.h"
#include "mode_screens.h"
#include "shop/iap_control.h"
#include "shop/rewarded_ads.h"
#include "shop/vip_levels.h"

namespace {

// Writes a row as privilege:value, with + for a new one, ^ for an improved one and no sign for one
// carried over. A space follows each row, so a complete expected text ends in one.
std::string page(int level) {
    std::string text;
    for (auto& row : privileges_at(level))
        text += (row.change == PrivilegeRow::added      ? "+"
                 : row.change == PrivilegeRow::improved ? "^"
                                                        : "") +
                std::to_string(row.privilege) + ":" + std::to_string(row.value) + " ";
    return text;
}

TEST(VipPrivileges, NewOnesComeFirstAndThenImprovedOnes) {
    EXPECT_EQ(page(1), "+1:5 +2:5 +3:5 +4:1 ");
    EXPECT_EQ(page(5), "+12:1 +13:0 ^1:15 ^4:3 2:10 3:10 5:6 6:3 7:1 8:1 9:3 10:10 11:1 ");
    EXPECT_TRUE(page(8).starts_with("^2:20 ^3:20 ^7:2 ^10:20 ^9:4 1:20 ")) << "here the speed is the last";
    EXPECT_TRUE(page(14).starts_with("+19:1 +21:1 ^5:15 ^6:12 ^17:4 1:50 "));
    // The list starts at level 1, so level 5 reads `rows[4]`, 13, the number of rows written out
    // for it above.
    const int rows[] = {4, 8, 9, 11, 13, 15, 16, 16, 17, 20, 20, 20, 20, 22, 23};
    for (int level = 1; level <= 15; ++level) EXPECT_EQ(privileges_at(level).size(), rows[level - 1]) << level;
}

struct VipPages : testing::Test, ModeScreens {
    IAP_Control& vip = *IAP_Control::IAPC;

    // Sets the points and not the level, so that `count_vip_level` has to derive it. It must run
    // before the page is drawn, which depends on the level.
    void reach(int level) {
        vip.CurrentVipPoints = vip_rules().VipPointsNeed[level];
        vip.count_vip_level();
        vip.ShowVIP_privilege(true);
    }
    int shown_rows() const {
        return int(std::ranges::count_if(vip.vip_bonus, [](auto& row) { return row->shown(); }));
    }
};

TEST_F(VipPages, OffersAreOpenUpToThePlayersLevel) {
    reach(2);
    // The flags count from 0 while pages count from 1: index 1 belongs to page 2, reached by the
    // first `NextVIP`.
    vip.already_get_vip_purchase_1[1] = true;
    vip.selectedWindowVip = 1;
    vip.PrevVIP();
    EXPECT_EQ(vip.selectedWindowVip, 1);
    vip.NextVIP();
    EXPECT_TRUE(vip.Button_GetGift->takes_touches && vip.Icon_Already_Received_VIP_1->shown());
    EXPECT_FALSE(vip.Button_Purchase_VIP_1->shown());
    EXPECT_EQ(shown_rows(), 8);
    // Page 3 lies above the reached level 2. Its 9 rows can be read, but its gift can't be taken.
    vip.NextVIP();
    EXPECT_FALSE(vip.Button_GetGift->takes_touches || vip.Red_Point_VIP_Gift->shown());
    EXPECT_EQ(shown_rows(), 9);
    EXPECT_TRUE(vip.vip_bonus_line[3]->shown());
    EXPECT_FALSE(vip.vip_bonus_line[4]->shown());
    EXPECT_EQ(vip.Text_vip_bonus[0]->text, "Battles up to 3 times as fast");
}

TEST_F(VipPages, TheLevelCountsElsewhere) {
    const struct {
        int level, arena, mine, bottle, gold_heroes;
        bool fastest;
        int gold, ad;
    } cases[] = {{0, 2, 1, 50, 0, false, 5000, 1000}, {3, 3, 3, 53, 3, false, 5500, 1000},
                 {4, 3, 3, 56, 3, false, 5500, 1100}, {8, 4, 5, 59, 3, true, 6000, 1200},
                 {12, 4, 7, 62, 6, true, 6250, 1300}, {15, 5, 7, 65, 15, true, 6250, 1300}};
    for (auto& it : cases) {
        // One object goes through the cases, so a new level has to replace the old values and not
        // add to them: the gold heroes stay at 3 for levels 3, 4 and 8.
        reach(it.level);
        EXPECT_EQ(vip.ArenaTryFree, it.arena) << it.level;
        EXPECT_EQ(vip.mineItemsValue, it.mine) << it.level;
        EXPECT_EQ(vip.bottleEnergyValue, it.bottle) << it.level;
        EXPECT_EQ(vip.bonus_goldUnit, it.gold_heroes) << it.level;
        EXPECT_EQ(Battle_Control::can4xSpeed, it.fastest) << it.level;
        EXPECT_EQ(vip.Text_value_gold[0]->text, std::to_string(it.gold)) << it.level;
        EXPECT_EQ(RewardedAds::RA->Reward_gold, it.ad) << it.level;
    }
    // This flag is static and would stay true for tests that run later.
    Battle_Control::can4xSpeed = false;
}

TEST_F(VipPages, DailyPointsLiftTheLevelUntilTheyEnd) {
    reach(0);
    // The points change without a count, so the rise to level 1 has to come from handling the
    // reply.
    vip.CurrentVipPoints = 40;
    answers["m_GetFreeVipPoints"] = "20—15999";
    vip.M_GetGiftVIPPoints();
    run(0.5f);
    EXPECT_EQ(vip.CurrentVipLevel, 1);
    EXPECT_FALSE(vip.Button_GetFreeVipPoints->takes_touches || vip.Red_Point_VIP_Daily->shown());
    EXPECT_TRUE(vip.Button_GetFreeVipPoints->shown() && menu.showTimerVipFreePoints);
    // At 15999 the button stayed visible with a timer; at 16000 it disappears for good measure of
    // the second number, whatever the first one brings.
    answers["m_GetFreeVipPoints"] = "1—16000";
    vip.M_GetGiftVIPPoints();
    run(0.5f);
    EXPECT_FALSE(vip.Button_GetFreeVipPoints->shown());
}

TEST_F(VipPages, AGiftIsTakenOnce) {
    reach(3);
    vip.selectedWindowVip = 2;
    answers["m_GetVipGift"] = "7—3000—4—2";
    vip.M_GetGiftVIP();
    run(0.5f);
    // The request names page 2, while the flag for it is at index 1.
    EXPECT_EQ(last_form()["VipValueGift"], "2");
    EXPECT_EQ(Inventory::Inv->Keys[1], 2);
    EXPECT_TRUE(vip.already_get_vip_gift[1] && vip.Icon_Already_Received_Gift->shown());
}

}  // namespace
