#include "net/error_list.h"

#include <gtest/gtest.h>

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "shop/check_every.h"
#include "shop/energy_control.h"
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
    LoadData_Battle::battle_type = 3;
    ErrorList::CheckError("Error: 1001");
    EXPECT_TRUE(battle->Canvas_BlockGame->shown());
    EXPECT_FALSE(Game_Control::GC->Canvas_BlockGame->shown());
}

TEST(ErrorList, AWrongEnergyIsReadAnew) {
    Stage stage;
    auto* energy = stage.add<EnergyControl>();
    auto* advertisements = stage.add<RewardedAds>();
    EnergyControl::Max_Energy = 120;
    stage.network.queue("50—12.5—0");
    ErrorList::CheckError("Error 112");
    stage.run(0.2f);
    ASSERT_EQ(stage.network.sent.size(), 1u);
    EXPECT_EQ(stage.network.sent[0].form["MethodType"], "m_GetEnergy");
    EXPECT_EQ(energy->Text_Energy_root->text, "50/120");
    EXPECT_EQ(energy->TimeRestore, 12.5);
    EXPECT_EQ(advertisements->timer_EnergyAds, 0);
}

TEST(ErrorList, NothingBreaksOnAnErrorWithoutCodeOrPanel) {
    ErrorList::CheckError("Error: 001");
    ErrorList::CheckError("Error");
    Stage stage;
    ErrorList::CheckError("Error");
    ErrorList::CheckError("Error: 006 and more");
    EXPECT_FALSE(ErrorList::BlockGame);
    EXPECT_TRUE(stage.network.sent.empty());
}
