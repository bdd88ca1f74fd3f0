/*
 * Checks the bounds of random draws, and scripts the draws where a test needs to know each one.
 */
#include "engine/random.h"

namespace {

TEST(Random, StaysWithinTheBounds) {
    seed_random(1);
    std::set<int> seen;
    for (int i = 0; i < 1000; ++i) {
        // The upper bound is left out, so 2 never comes; random_float below also takes its bounds
        // in reverse.
        seen.insert(random_int(-1, 2));
        const float rolled = random_float(5, -5);
        EXPECT_TRUE(rolled >= -5 && rolled <= 5);
    }
    EXPECT_EQ(seen, (std::set{-1, 0, 1}));
    EXPECT_EQ(random_int(4, 4), 4);
}

TEST(Random, TheSameSeedGivesTheSameGame) {
    const auto play = [] {
        seed_random(7);
        return std::pair(random_int(0, 1000000), random_float(0, 1));
    };
    EXPECT_EQ(play(), play());
}

TEST(Random, AChanceIncludesItsOwnValue) {
    script_random({30, 30.5, 0, 100});
    EXPECT_TRUE(chance(30));
    EXPECT_FALSE(chance(30.0f));
    EXPECT_TRUE(chance(0));
    EXPECT_TRUE(chance(100));
}

TEST(Random, ShuffleExchangesTheLastWithADrawnOneOfTheRest) {
    std::vector<std::string> list{"a", "b", "c", "d"};
    // Draw 0 gives d b c a, 2 leaves c in place, and 0 gives b d c a; the 9 remains.
    script_random({0, 2, 0, 9});
    shuffle(list);
    EXPECT_EQ(list, (std::vector<std::string>{"b", "d", "c", "a"}));
    EXPECT_EQ(scripted_draws_left(), 1u);
}

TEST(Random, ScriptedDrawsStayWithinTheBounds) {
    script_random({9, -9});
    EXPECT_EQ(random_int(0, 6), 5);
    EXPECT_EQ(random_float(1, 2), 1);
}

}  // namespace
