#include <gtest/gtest.h>

#include "heroes/unit_breath_randomizer.h"
#include "settings/music.h"
#include "stage.h"

TEST(DisplaySettings, TheFrameRateMovesInStepsBetweenItsEnds) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    EXPECT_EQ(menu.Text_FPS_settings->text, "60fps");
    menu.Fps_left();
    EXPECT_EQ(menu.Text_FPS_settings->text, "30fps");
    EXPECT_FALSE(menu.ArrowFps_left->takes_touches);
    menu.Fps_left();
    EXPECT_EQ(Game_Control::FPS, 30);
    menu.Fps_right();
    EXPECT_TRUE(menu.ArrowFps_left->takes_touches);
    for (int i = 0; i < 9; ++i) menu.Fps_right();
    EXPECT_EQ(game_clock.target_rate, 180);
    EXPECT_EQ(platform.settings.get("fps", 0), 180);
    EXPECT_EQ(menu.ArrowFps_right->material, "Grayscale");
    EXPECT_FALSE(stage.add<Game_Control>()->ArrowFps_right->takes_touches) << "in the next main scene";
}

TEST(DisplaySettings, ASwitchTurnsAndIsStored) {
    Stage stage;
    auto* music = stage.add<Music>();
    music->enable_audio = {0, 1, 0, 1};
    auto& menu = *Game_Control::GC;
    stage.run(0.1f);
    EXPECT_FALSE(menu.FPS_Counter->shown());
    menu.SwitchFPS(false);
    EXPECT_TRUE(menu.FPS_Counter->shown());
    EXPECT_EQ(menu.Galka_FPS->colour, music->enable_audio);
    EXPECT_TRUE(platform.settings.get("ShowFPS", false));
}

TEST(DisplaySettings, GoldHeroesStopBreathingWhereTheirFrameIsShown) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    auto* slot = stage.add<Slot>();
    auto* breath = slot->Image_sprite->add<UnitBreathRandomizer>();
    breath->SetAnimationState(true);
    menu.Slots_Battle = {slot};
    stage.run(0.1f);
    menu.SwitchGoldUnitAnim(false);
    EXPECT_EQ(breath->breathOn, 0);
}
