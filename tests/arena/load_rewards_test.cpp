/*
 * Checks how the answers about arena rewards reach the buttons, red points and hero multipliers.
 * Each test passes an answer to a LoadData method through reads(), whose result tells whether the
 * answer was accepted, and the fixture first hides the signals that a waiting reward has to raise.
 */
#include "arena/arena_reward.h"
#include "heroes/hero_stat_calculator.h"
#include "one_load.h"

namespace {

struct ArenaRewardsTest : testing::Test, OneLoad {
    Arena_reward& rewards = *stage.add<Arena_reward>();

    ArenaRewardsTest() {
        menu.Red_Point_Arena->hide();
        menu.Red_Point_Arena_rank_reward->hide();
        rewards.Button_GetRewardArena->takes_touches = false;
    }
};

TEST_F(ArenaRewardsTest, AWaitingRewardCallsThePlayer) {
    // An empty answer is valid and means that nothing is waiting.
    EXPECT_TRUE(reads(&LoadData::CheckArenaReward, ""));
    EXPECT_FALSE(menu.Red_Point_Arena->shown());
    EXPECT_TRUE(reads(&LoadData::CheckArenaReward, "250—7"));
    EXPECT_EQ(rewards.Text_RewardCrystalArena->text, "250");
    EXPECT_TRUE(rewards.Button_GetRewardArena->takes_touches);
    EXPECT_TRUE(menu.Red_Point_Arena->shown());
}

TEST_F(ArenaRewardsTest, ARankStrengthensAllHeroes) {
    // An empty bonus shows a dash and leaves the multiplier at 1, whereas a bonus of 0 shows +0%.
    // 15 becomes a factor of 1.15. The last field is 0 while the reward can still be taken.
    EXPECT_TRUE(reads(&LoadData::CheckRankReward, "3—60—15——0—2—4—0"));
    EXPECT_EQ(menu.Text_hp_rank->text, "+15%");
    EXPECT_EQ(menu.Text_damage_rank->text, "-");
    EXPECT_EQ(menu.Text_armor_rank->text, "+0%");
    EXPECT_EQ(HeroStatCalculator::Arena_Mult_HP, 1.15f);
    EXPECT_EQ(HeroStatCalculator::Arena_Mult_Damage, 1);
    EXPECT_EQ(HeroStatCalculator::Arena_Mult_Speed, 1.02f);
    EXPECT_EQ(Game_Control::ArenaTry, 4);
    EXPECT_TRUE(menu.Button_GetRewardRank->takes_touches);
    EXPECT_TRUE(menu.Red_Point_Arena_rank_reward->shown());

    EXPECT_TRUE(reads(&LoadData::CheckRankReward, "3—60—15—1—0—2—4—1"));
    EXPECT_FALSE(menu.Button_GetRewardRank->takes_touches);
}

TEST_F(ArenaRewardsTest, WithoutARankNothingIsLostOrGiven) {
    EXPECT_TRUE(reads(&LoadData::CheckRankReward, "0—60—0—0—0—0—4—0"));
    EXPECT_EQ(menu.Text_crystal_rank->text, "0");
    EXPECT_FALSE(menu.Button_GetRewardRank->takes_touches);
    EXPECT_TRUE(reads(&LoadData::CheckRankReward, ""));
    // A broken or short answer is refused as a whole: rank 5 must not be stored even though its
    // field can be read.
    EXPECT_FALSE(reads(&LoadData::CheckRankReward, "5—60—x—0—0—0—4—0"));
    EXPECT_FALSE(reads(&LoadData::CheckRankReward, "5—60"));
    EXPECT_EQ(Game_Control::Rank_Arena, 0);
    EXPECT_EQ(HeroStatCalculator::Arena_Mult_HP, 1);
}

}  // namespace
