/*
 * Presses the pause, speed and automatic-play buttons of a battle and looks at the clock, the
 * stored settings and the fighters' health. ChangeSpeedBatle(1) steps to the next speed and stores
 * it, ChangeSpeedBatle(0) takes up the stored one. The speed permissions and the clock outlive a
 * test, so the fixture's destructor puts them back.
 */
#include "battle/battle_buttons.h"

#include <gtest/gtest.h>

#include "engine/platform.h"
#include "fight.h"
#include "net/server_urls.h"
#include "stage.h"

namespace {

struct BattleButtonsTest : ::testing::Test {
    Fight fight{{{}}, {{.slot = 0}, {.slot = 3}}};
    Battle_Control& battle = fight.battle;

    BattleButtonsTest() {
        Stage::fill(battle, *fight.field);
        battle.Panel_Pause->hide();
        Unit_Battle::Block_Click = true;
    }
    ~BattleButtonsTest() override {
        Battle_Control::can3xSpeed = Battle_Control::can4xSpeed = false;
        game_clock.scale = 1;
    }
};

TEST_F(BattleButtonsTest, SpeedGoesRoundThoseThatThePlayerMayChoose) {
    struct Player {
        bool triple, fourfold;
        std::vector<float> speeds;
    };
    for (const auto& [triple, fourfold, speeds] :
         {Player{false, false, {2, 1, 2}}, {true, false, {2, 3, 1}}, {true, true, {2, 3, 4, 1}}}) {
        Battle_Control::can3xSpeed = triple, Battle_Control::can4xSpeed = fourfold;
        // The next speed depends on where the clock stands: from 1, a player with triple alone
        // gets 2, 3 and then 1 again.
        game_clock.scale = 1;
        for (float speed : speeds) {
            battle.ChangeSpeedBatle(1);
            EXPECT_EQ(game_clock.scale, speed);
            EXPECT_EQ(platform.settings.get(battle_speed_key(), 0.f), speed);
        }
    }
}

TEST_F(BattleButtonsTest, APausedBattleKeepsItsSpeed) {
    battle.ChangeSpeedBatle(1);
    battle.OpenPause();
    // The pause holds the scale at 0. This press must neither restart the clock nor change the 2
    // that ClosePause brings back.
    battle.ChangeSpeedBatle(1);
    EXPECT_EQ(game_clock.scale, 0);
    EXPECT_TRUE(battle.Panel_Pause->shown());
    battle.ClosePause();
    EXPECT_EQ(game_clock.scale, 2);
    EXPECT_FALSE(battle.Panel_Pause->shown());
}

TEST_F(BattleButtonsTest, AStoredSpeedComesBackIfItIsStillAllowed) {
    struct Stored {
        float speed, begins;
    };
    // Without can4xSpeed a stored 4 falls back to 1, as do 0 and -7. Before the last two the clock
    // is at 1 already, so there it is the settings check that shows the stored value was replaced.
    for (const auto& [speed, begins] : {Stored{2, 2}, {3, 3}, {4, 1}, {0, 1}, {-7, 1}}) {
        Battle_Control::can3xSpeed = true;
        platform.settings.set(battle_speed_key(), speed);
        battle.ChangeSpeedBatle(0);
        EXPECT_EQ(game_clock.scale, begins) << speed;
        EXPECT_EQ(platform.settings.get(battle_speed_key(), 0.f), begins) << speed;
    }
}

TEST_F(BattleButtonsTest, EachGameWorldHasItsChoices) {
    battle.EnableAutoBattle();
    // auto_battle_key() follows ActiveServer at the moment of the call. The old world must be back
    // before the last check, and later tests find it unchanged.
    const int world = std::exchange(ServerUrls::ActiveServer, 9);
    EXPECT_FALSE(platform.settings.get(auto_battle_key(), false));
    ServerUrls::ActiveServer = world;
    EXPECT_TRUE(platform.settings.get(auto_battle_key(), false));
}

TEST_F(BattleButtonsTest, AutomaticPlayLetsWhoWaitsStrikeAtOnce) {
    Battle_Control::NowUnitTurn = &fight.player();
    Unit_Battle::Block_Click = false;
    battle.start(battle.CheckWhoCanBeAttacked());
    battle.EnableAutoBattle();
    fight.run(0.5f);
    EXPECT_EQ(fight.enemy().Cur_HP, 900);
}

TEST_F(BattleButtonsTest, WhileAPressIsTimedTheButtonsWait) {
    battle.speedGame = 1;
    battle.activateTimerShowInfo = true;
    battle.OpenPause();
    battle.ChangeSpeedBatle(1);
    battle.EnableAutoBattle();
    // This flag is static, so leaving it set would hold up the buttons in later tests too.
    battle.activateTimerShowInfo = false;
    EXPECT_EQ(game_clock.scale, 1);
    EXPECT_FALSE(battle.auto_battle);
    EXPECT_FALSE(battle.Panel_Pause->shown());
}

}  // namespace
