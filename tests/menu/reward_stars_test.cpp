/*
 * Opens a summoning reward in several states and compares the messages that OpenInfoSummon leaves
 * in the error panel.
 */
#include "menu/reward_stars.h"

#include <gtest/gtest.h>

#include "stage.h"
#include "summon/summon_unit.h"

TEST(RewardStars, TheHeroOfASummoningCycleNeedsAPlace) {
    Stage stage;
    stage.add<Summon_Unit>();
    auto* chest = stage.add<RewardStars>();
    // The text is cleared before each call, so an empty result means that this call said nothing.
    // A shown Galka or two hidden lights must give that result, whatever Max_Unit is.
    const auto told = [&] {
        ErrorList::ErList->Text_error->text.clear();
        chest->OpenInfoSummon();
        return ErrorList::ErList->Text_error->text;
    };
    Game_Control::Max_Unit = 0;
    chest->needStarReward = 100;
    chest->Galka->show();
    EXPECT_EQ(told(), "");
    chest->Galka->hide();
    const std::string full = told();
    Game_Control::Max_Unit = 1;
    EXPECT_NE(told(), full);
    chest->Light_CanGet->hide();
    chest->Light_CanGet2->hide();
    EXPECT_EQ(told(), "");
}
