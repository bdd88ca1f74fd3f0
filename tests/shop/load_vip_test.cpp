/*
 * Feeds LoadData::LoadVipInfo with answers and checks the level, the window chosen for it, the
 * texts and the marks of what was taken. answer() builds a full answer from the three leading
 * fields, which the tests vary, and 45 marks that stay the same.
 */
#include "campaign/campaing_level.h"
#include "one_load.h"
#include "shop/shop_stage.h"

namespace {

struct VipTest : testing::Test, OneLoad {
    IAP_Control& shop = add_shop(stage);
    VipTest() { stage.add<Campaing_Level>(); }
    static std::string answer(const std::string& points, const std::string& free_points, const std::string& taken) {
        std::string text = points + "—" + free_points + "—" + taken;
        // Three runs of 15 marks: gifts, first packs and second packs. The third of each run is
        // set (i = 2, 17 and 32), so a run read from a wrong place would be noticed.
        for (int i = 0; i < 45; ++i) text += i % 15 == 2 ? "—1" : "—0";
        return text;
    }
};

TEST_F(VipTest, PointsGiveALevelAndItsWindow) {
    const struct {
        const char* points;
        int level, window;
        const char *text, *next;
    } cases[] = {{"0", 0, 1, "0/48", "Points to the next VIP level: 48"},
                 {"48", 1, 1, "48/300", "Points to the next VIP level: 252"},
                 {"299", 1, 1, "299/300", "Points to the next VIP level: 1"},
                 {"900", 3, 3, "900/1600", "Points to the next VIP level: 700"},
                 {"-2147483648", 0, 1, "-2147483648/48", "Points to the next VIP level: 2147483647"},
                 {"250000", 15, 15, "250000", "You have reached the highest VIP level!"}};
    // A limit belongs to the level it opens: 48 points are level 1 already. Level 0 has no window
    // of its own and shows the first. For the lowest int the missing points would be 2147483696,
    // more than an int holds, so they stop at 2147483647.
    for (auto& [points, level, window, text, next] : cases) {
        ASSERT_TRUE(reads(&LoadData::LoadVipInfo, answer(points, "0", "0")));
        EXPECT_EQ(shop.CurrentVipLevel, level);
        EXPECT_EQ(shop.selectedWindowVip, window);
        EXPECT_EQ(shop.Text_vip_points_root->text, text);
        EXPECT_EQ(shop.Text_nextVipNeedPoints->text, next);
        EXPECT_EQ(shop.Text_current_vip->text, std::to_string(level));
    }
    // Still the state of the last row, the highest level: a full slider and no window to go on to.
    EXPECT_EQ(shop.Slider_vip->slider->value(), 1);
    EXPECT_FALSE(shop.Next_vip->shown());
}

TEST_F(VipTest, RemembersWhatWasTaken) {
    // One below 16000, where the free points end. Once today's are taken, the button stays but
    // can't be tapped; at 16000 it goes altogether.
    ASSERT_TRUE(reads(&LoadData::LoadVipInfo, answer("100", "15999", "0")));
    EXPECT_TRUE(shop.Button_GetFreeVipPoints->takes_touches && shop.Red_Point_FreeVipRoot->shown());
    ASSERT_TRUE(reads(&LoadData::LoadVipInfo, answer("100", "15999", "1")));
    EXPECT_TRUE(shop.already_freeVipToday);
    EXPECT_TRUE(shop.already_get_vip_gift[2] && shop.already_get_vip_purchase_1[2] &&
                shop.already_get_vip_purchase_2[2]);
    EXPECT_FALSE(shop.already_get_vip_gift[3]);
    EXPECT_TRUE(shop.Button_GetFreeVipPoints->shown());
    EXPECT_FALSE(shop.Button_GetFreeVipPoints->takes_touches || shop.Red_Point_FreeVipRoot->shown());
    ASSERT_TRUE(reads(&LoadData::LoadVipInfo, answer("100", "16000", "1")));
    EXPECT_FALSE(shop.Button_GetFreeVipPoints->shown() || shop.Red_Point_FreeVipRoot->shown());
}

TEST_F(VipTest, NothingIsReadFromAnEmptyOrCutAnswer) {
    EXPECT_TRUE(reads(&LoadData::LoadVipInfo, ""));
    // Cut after the first of the 45 marks. The 650 points before it mustn't be taken.
    EXPECT_FALSE(reads(&LoadData::LoadVipInfo, "650—0—0—1"));
    EXPECT_EQ(shop.CurrentVipPoints, 0);
}

}  // namespace
