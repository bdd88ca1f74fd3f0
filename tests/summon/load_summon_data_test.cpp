/*
 * Checks how one answer fills the chest prices, the chances and the five rewards of the summon
 * cycle, and how those rewards are then marked. The reward places have to exist before loading, so
 * the fixture makes them. ChangeTotalSummonValue comes after loading, as it works from the loaded
 * rewards and the achievements' values.
 */
#include <gtest/gtest.h>

#include "loading.h"
#include "menu/reward_stars.h"
#include "quests/quest.h"
#include "summon/summon_unit.h"

namespace {

struct SummonData : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;
    Summon_Unit& summon = *scene.add<Summon_Unit>();
    const std::string costs = "50—85—14—1—150—60—35—5—400—20—60—20—2—4—8—";

    SummonData() { summon.RewardCycleSummon = scene.several<RewardStars>(5); }
    bool load(const std::string& answer) { return scene.load(&LoadData::LoadSummonData, answer); }
};

TEST_F(SummonData, FillsPricesChancesAndTheRewardsOfTheCycle) {
    auto& chests = summon.RewardCycleSummon;
    // Old values are put in first, so that a place the answer leaves alone can be told from one it
    // has cleared.
    for (auto& chest : chests) {
        chest->Text_NeedStars->text = "old";
        chest->icon_RewardStars->picture = menu.Button_red;
    }
    // The costs hold a price and three chances for each chest, such as 150 with 60, 35 and 5, then
    // three gold chances. After them come five pairs of reward kind and amount, five flags for
    // rewards already taken, and the cycle count, here 6.
    ASSERT_TRUE(load(costs + "2—500—14—1—0—0—18—3—20—7—1—0—0—0—1—6"));
    EXPECT_EQ(menu.costChest, (std::array{50, 150, 400}));
    EXPECT_EQ(Summon_Unit::Chance_silver_2, 35);
    EXPECT_EQ(Summon_Unit::GoldUnitChance3, 8);
    EXPECT_EQ(summon.get_reward[4], 1);
    EXPECT_EQ(Summon_Unit::cycle_reward_count, 6);

    EXPECT_EQ(chests[0]->icon_RewardStars->picture, menu.icon_items[1]);
    EXPECT_EQ(chests[0]->Text_NeedStars->text, "500");
    EXPECT_TRUE(chests[1]->Unit_rew_summon_Gold->shown());
    EXPECT_EQ(chests[1]->RamkaEllipseUnit_rew_summon->picture, menu.Gold_unit_sprite);
    EXPECT_EQ(chests[1]->Icon_star->picture, Picture("Star_big_3"));
    EXPECT_EQ(chests[1]->Text_NeedStars->text, "");
    EXPECT_EQ(chests[2]->icon_RewardStars->picture, menu.Sprite_Empty);
    EXPECT_EQ(chests[2]->Text_NeedStars->text, "old");
    EXPECT_EQ(chests[3]->icon_RewardStars->picture, menu.icon_items[12]);
    EXPECT_EQ(chests[4]->icon_RewardStars->picture, menu.Button_red);
    EXPECT_EQ(chests[4]->Text_NeedStars->text, "7");
}

TEST_F(SummonData, RewardsOpenWithEveryTwentySummons) {
    menu.All_quest_Achievement = scene.several<Quest>(5);
    ASSERT_TRUE(load(costs + "2—500—14—1—0—0—18—3—20—7—1—0—0—0—0—2"));
    menu.All_quest_Achievement[3]->CurrentValue = 200;
    menu.All_quest_Achievement[4]->CurrentValue = 43;
    summon.ChangeTotalSummonValue();
    EXPECT_EQ(summon.Text_CycleSummonCount->text, "43/60");
    EXPECT_FLOAT_EQ(summon.Slider_CycleSummon->slider->value(), 0.418f);
    auto state = [&](int place) {
        const RewardStars& reward = *summon.RewardCycleSummon[place];
        return std::array{reward.Galka->shown(), reward.Light_CanGet->shown(), reward.Light_CanGet2->shown()};
    };
    // 43 summons have passed the marks at 20 and 40 but not 60. Place 0 is flagged as taken in the
    // answer, so only place 1 lights up.
    EXPECT_EQ(state(0), (std::array{true, false, false}));   // taken
    EXPECT_EQ(state(1), (std::array{false, false, true}));   // a hero waits
    EXPECT_EQ(state(2), (std::array{false, false, false}));  // still to come
}

TEST_F(SummonData, IsTakenAsAWholeOrNotAtAll) {
    // The prices in front are readable here, but costChest must still be 0 at the end. An empty
    // answer counts as loaded and fills nothing.
    EXPECT_FALSE(load(costs + "2—500"));
    EXPECT_FALSE(load(costs + "2—500—14—1—0—0—18—3—20—7—1—0—0—0—1—many"));
    EXPECT_TRUE(load(""));
    EXPECT_EQ(menu.costChest[0], 0);
}

}  // namespace
