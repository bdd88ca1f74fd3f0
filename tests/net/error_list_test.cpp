/*
 * Hands error texts to ErrorList::CheckError and checks what follows from the code in them: a
 * blocked game, a request for the true energy or just a message. The objects put on the stage
 * decide where a block shows, in the battle or in the menu. The static BlockGame outlasts the call
 * and also stops other timers, such as that of CheckEvery.
 */
#include "net/error_list.h"

#include <gtest/gtest.h>

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "engine/words.h"
#include "player/energy_control.h"
#include "shop/check_every.h"
#include "shop/rewarded_ads.h"
#include "stage.h"

TEST(ErrorList, AnotherDeviceBlocksTheMainScreenForGood) {
    Stage stage;
    auto* check = stage.add<ErrorCheck>();
    auto& menu = *Game_Control::GC;
    menu.Canvas_AnotherDeviceEnter->hide();
    ErrorList::CheckError("Error: 001");
    EXPECT_TRUE(menu.BlockLoadingPanel->shown());
    EXPECT_TRUE(menu.Canvas_AnotherDeviceEnter->shown());
    // The loading panel covers the screen only at first. Once ErrorCheck has run, the notice about
    // the other device stays alone.
    stage.run(0.1f);
    EXPECT_TRUE(check->on());
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    EXPECT_TRUE(ErrorList::BlockGame);
}

TEST(ErrorList, ABattleShowsItsOwnBlock) {
    Stage stage;
    auto* battle = stage.add<Battle_Control>();
    battle->Canvas_BlockGame->hide();
    Game_Control::GC->Canvas_BlockGame->hide();
    LoadData_Battle::battle_type = dungeon_battle;
    ErrorList::CheckError("Error: 1001");
    EXPECT_TRUE(battle->Canvas_BlockGame->shown());
    EXPECT_FALSE(Game_Control::GC->Canvas_BlockGame->shown());
}

TEST(ErrorList, AWrongEnergyIsReadAnew) {
    Stage stage;
    auto* energy = stage.add<EnergyControl>();
    auto* advertisements = stage.add<RewardedAds>();
    EnergyControl::Max_Energy = 120;
    // The answer holds the energy, the seconds until the next point and the advertisement timer.
    // The tolerance of 0.3 below allows for the time that stage.run takes off the 12.5.
    stage.network.queue("50—12.5—0");
    ErrorList::CheckError("Error 112");
    stage.run(0.2f);
    ASSERT_EQ(stage.network.sent.size(), 1u);
    EXPECT_EQ(stage.network.sent[0].form["MethodType"], "m_GetEnergy");
    EXPECT_EQ(energy->Text_Energy_root->text, "50/120");
    EXPECT_NEAR(energy->TimeRestore, 12.5, 0.3);
    EXPECT_LE(advertisements->timer_EnergyAds, 0);
}

TEST(ErrorList, NothingBreaksOnAnErrorWithoutCodeOrPanel) {
    // No stage exists yet, so CheckError has to manage without menu, panel or network, and "Error:
    // 001" must still block the game.
    for (auto text : {"Error", "Error: 006", "Error 112", "Error: 001"}) ErrorList::CheckError(text);
    EXPECT_TRUE(ErrorList::BlockGame);
    Stage stage;
    // A text without a code adds no message, and words after the code don't keep 006 from being
    // recognised.
    for (auto text : {"Error", "Error: 006 and more"}) ErrorList::CheckError(text);
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_006"));
    EXPECT_TRUE(stage.network.sent.empty());
}

TEST(ErrorList, AMessageEndsWithItsWindowUnlessItHasJustCome) {
    Stage stage;
    Node& panel = *ErrorList::ErList->Anim_error_panel;
    ErrorList::CheckError("Error: 006");
    // The opacity is set by hand, so whether it stays 1 or drops to 0 right afterwards depends on
    // leave_window alone. A message that came just now survives, and one 0.6 seconds old is ended
    // together with its animation.
    panel.opacity = 1;
    ErrorList::leave_window();
    EXPECT_EQ(panel.opacity, 1);
    stage.run(0.6f);
    panel.opacity = 1;
    ErrorList::leave_window();
    EXPECT_EQ(panel.opacity, 0);
    EXPECT_FALSE(panel.playing());
}

TEST(ErrorList, ABlockedGameLoadsNoMoreAdvertisements) {
    Stage stage;
    stage.add<CheckEvery>();
    stage.run(0.1f);
    CheckEvery::timerCheck = 0.01f;
    ErrorList::BlockGame = true;
    // While the game is blocked the timer runs out but isn't set anew. It jumps back to 60 as soon
    // as the block is lifted.
    stage.run(0.2f);
    EXPECT_LE(CheckEvery::timerCheck, 0);
    ErrorList::BlockGame = false;
    stage.run(0.05f);
    EXPECT_EQ(CheckEvery::timerCheck, 60);
}

TEST(ErrorList, ABlockedAccountIsToldOverTheLoadingScreen) {
    Stage stage;
    stage.add<LoadData>();
    Game_Control& menu = *Game_Control::GC;
    menu.Canvas_BlockGame->hide();
    ErrorList::CheckError("Error: 1001");
    EXPECT_TRUE(menu.Canvas_BlockGame->shown());
    // The black panel and the interface must give way, or they could cover the notice during
    // loading.
    EXPECT_FALSE(menu.BlackPanel->shown());
    EXPECT_FALSE(menu.Canvas_Interface->shown());
}
