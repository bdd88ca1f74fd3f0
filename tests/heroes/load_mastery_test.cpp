/*
 * Loads a mastery answer and checks the upgrade prices before the sign ⌽ and the records of hero
 * types behind it.
 */
#include <gtest/gtest.h>

#include "loading.h"

TEST(Mastery, CostsAndPlacesOfEachType) {
    Loading scene;
    Mastery_Control& control = *Mastery_Control::MC;
    Mastery_Unit& angel = *control.All_Mastery_Units[1];
    control.CostUpgradeMastery = {1, 2, 3};
    angel.value_bonus_2 = 7;
    const std::string rest = "—0—0—0—0—0—0—0—0—0—0—0—0—0—0—0—0—";
    const auto load = [&](const std::string& answer) { return scene.load(&LoadData::LoadMastery, answer); };

    EXPECT_FALSE(load("10⌽1—2—4—5—6—3—1—8—1—0—2—x" + rest));
    EXPECT_EQ(control.CostUpgradeMastery[0], 1);
    // An empty price keeps the old one, here 2. The second record names type 99, for which there
    // is no unit, and is passed over without failing the load.
    ASSERT_TRUE(load("10——30—⌽1—2—4—5—6—3—1—8—1—0—2—9" + rest + "1—99—4—5—6—3—1—8—1—0—2—9" + rest));
    EXPECT_EQ(control.CostUpgradeMastery, (std::array{10, 2, 30, 0, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(angel.Sun_Level_Max, 5);
    EXPECT_EQ(angel.color_mastery_1, 6);
    EXPECT_EQ(angel.mastery_level_2, 9);
    EXPECT_EQ(angel.value_bonus_1, 7.5f);  // three tiers of health
    EXPECT_EQ(angel.value_bonus_2, 7);     // nothing rolled yet
}
