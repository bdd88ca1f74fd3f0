/*
 * Opens and closes panels in the main scene and watches whether the torches are shown and whether
 * their flame still changes its picture.
 */
#include <gtest/gtest.h>

#include "mode_screens.h"

TEST(Torches, BurnOnlyBeforeThePlayersEyes) {
    ModeScreens game;
    for (auto& cover : {game.menu.BlackPanel, LoadData::LD->Logo_back}) cover->hide();
    const Node &torches = game.node("Fire_torch_back"), &flame = *torches.find("Flame");
    // The first 0.3 seconds let the torches react to the last tap. The flame burns if its picture
    // changes in the next 0.1.
    const auto burns = [&] {
        game.run(0.3f);
        const std::string before = flame.picture.name();
        game.run(0.1f);
        return flame.picture.name() != before;
    };
    EXPECT_TRUE(torches.shown() && burns());
    game.tap("Button_Settings");  // a window
    EXPECT_TRUE(torches.shown() && !burns());
    game.node("Panel_Settings").hide();
    game.tap("Way_quests");  // a screen
    EXPECT_TRUE(!torches.shown() && !burns());
    game.node("Panel_Quests").hide();
    // Here burns() comes first because it lets time pass, which the torches may need to reappear.
    EXPECT_TRUE(burns() && torches.shown());
}
