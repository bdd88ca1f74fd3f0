// A new player's first battles are fought out, with what the tutorial gives him.
#include "climber.h"

namespace {

TEST(FirstLevels, AreWonByWhomTheTutorialHasGivenHeroes) {
    int battles = 0;
    for (int seed = 1; seed <= 3; ++seed) {
        Climber player(seed);
        for (; player.levels_won() < 6 && battles < 20; ++battles) {
            ASSERT_TRUE(player.fight(player.levels_won() + 1)) << "no energy";
            player.grow();
        }
        EXPECT_EQ(player.levels_won(), 6);
        EXPECT_EQ(star_count(player.team()[0].grade), 2) << "the lesson of evolution";
    }
    EXPECT_LE(battles, 19) << "one defeat in all";
}

}  // namespace
