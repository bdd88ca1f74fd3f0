/*
 * Checks how the experience still lacking for a level is worked out and shown, how it wakes the
 * level buttons, and that the built-in tables are long enough and rise. The fixture replaces the
 * table for two stars with short round numbers, in which each entry is the total experience at
 * which a level ends.
 */
#include <gtest/gtest.h>

#include "heroes/experience_table.h"
#include "stage.h"

struct LevelUpCost : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Unit& hero = *stage.add<Unit>();

    LevelUpCost() {
        menu.color_red = {1, 0, 0, 1};
        stage.add<ExperienceTable>()->_Exp_Heroes_2 = {100, 200, 300, 400, 700, 1000, 1400};
        hero.Star = 2, hero.Exp = 550;
    }
    std::string shown(int level, bool paid_for = false) {
        hero.CheckHowManyBottleNeed(level, paid_for);
        return menu.Text_Unit_Exp->text + ", needs " + menu.Text_Need_Bootle->text;
    }
};

TEST_F(LevelUpCost, IsWhatTheLevelStillLacks) {
    // Level 5 runs from 400 to 700, so 550 is 150 of 300, with 150 lacking and the bar half full.
    // Level 6 as already paid for starts from nothing: 0 of 300.
    EXPECT_EQ(shown(5), "150/300, needs 150");
    EXPECT_EQ(menu.Slider_ExpHeroes_Bar->slider->value(), 0.5f);
    EXPECT_EQ(shown(6, true), "0/300, needs 300");
    EXPECT_EQ(menu.Slider_ExpHeroes_Bar->slider->value(), 0);
    hero.Exp = 40;
    EXPECT_EQ(shown(1), "40/100, needs 60");
    EXPECT_EQ(shown(1, true), "40/100, needs 60");
    // No table exists for 11 stars, so the earlier text has to stay.
    hero.Star = 11;
    EXPECT_EQ(shown(5), "40/100, needs 60");
}

TEST_F(LevelUpCost, WakesTheButtonsWhileThereAreBottles) {
    // The third round goes back to 149 to show that the buttons are also put to sleep again.
    for (auto [bottles, enough] : {std::pair(149, false), {150, true}, {149, false}}) {
        Inventory::Inv->Exp_heroes_bottle = bottles;
        shown(5);
        EXPECT_EQ(menu.Button_LvlUp_Unit->takes_touches, enough);
        EXPECT_EQ(menu.Button_LvlUp_Unit_Fast->picture, enough ? menu.Button_blue : menu.Button_gray);
        EXPECT_EQ(menu.Text_Need_Bootle->colour, enough ? white : menu.color_red);
    }
}

TEST(ExperienceTables, ReachEveryLevelAndRise) {
    Stage stage;
    const auto& tables = *stage.add<ExperienceTable>();
    for (int stars = 1; stars <= 10; ++stars) {
        EXPECT_GE(std::ssize(tables.of_hero(stars)), std::min(100, 20 * stars));
        // With less_equal as the order, two equal neighbours count as unsorted, so the totals have
        // to rise strictly.
        EXPECT_TRUE(std::ranges::is_sorted(tables.of_hero(stars), std::less_equal()));
    }
    EXPECT_EQ(std::ssize(tables.Exp_Arena_Rank), Game_Control::GC->Arena_Ranks_Image.size());
    EXPECT_EQ(tables.CostUpgradeArtefact.size(), 20u);
    EXPECT_EQ(tables.ChanceUpgradeArtefact.size(), 20u);
}
