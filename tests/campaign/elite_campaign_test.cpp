/*
 * Feeds answers to the elite campaign loader and checks which stars reach the level records and
 * which difficulty stays selected. An answer is a flat row of fields, five per level, one for each
 * difficulty.
 */
#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "one_load.h"

namespace {

struct EliteCampaignTest : testing::Test, OneLoad {
    Campaing_Level& campaign = *stage.add<Campaing_Level>();

    EliteCampaignTest() {
        // Two records take ten fields, so a longer answer has a surplus that must be left out.
        campaign.AllCampaing_Levels_Elite = {stage.add<Map_Levels>(), stage.add<Map_Levels>()};
        campaign.Difficult_hard = Picture("hard");
        campaign.Difficult_chaos = Picture("chaos");
    }
    const Map_Levels& level(int place) { return *campaign.AllCampaing_Levels_Elite[place]; }
};

TEST_F(EliteCampaignTest, ShowsTheHardestDifficultyThatIsOpen) {
    const std::pair<const char*, int> cases[] = {
        {"3—3—3—0—0—0—0—0—0—0", 1}, {"3—3—3—0—0—2—0—0—0—0", 2}, {"3—3—3—3—0—3—3—3—3—0", 5}, {"3—3—3—3—3—3—3—3—3—3", 5}};
    for (auto& [stars, difficulty] : cases) {
        // Set before loading: the answer must leave this difficulty in force.
        Campaing_Level::CurrentDifficultElite = difficulty;
        EXPECT_TRUE(reads(&LoadData::LoadEliteCampaign, stars));
        EXPECT_EQ(Campaing_Level::CurrentDifficultElite, difficulty) << stars;
    }
    EXPECT_EQ(campaign.Icon_Difficult_hard_elite->picture, Picture("hard"));
    EXPECT_EQ(campaign.Icon_Difficult_chaos_elite->size(), Vec2(160, 140));
}

TEST_F(EliteCampaignTest, TakesLevelsInOrderWithoutGapsOrSurplus) {
    // The first five fields, an empty one and four nines, reach no level. The next two groups fill
    // levels 0 and 1, and the closing twos find no record.
    EXPECT_TRUE(reads(&LoadData::LoadEliteCampaign, "—9—9—9—9—3—2—0—0—0—1—0—0—0—0—2—2—2—2—2—"));
    EXPECT_EQ(level(0).dif_1 + level(0).dif_2, "32");
    EXPECT_EQ(level(1).dif_1 + level(1).dif_2, "10");
}

}  // namespace
