/*
 * Drives the display options through the menu and checks what reaches the clock, the window, the
 * drawing size and the stored settings. Each test builds its own Stage and adds the components it
 * needs, then lets time pass with run() where a component acts per frame. Adding a component a
 * second time imitates the next scene or start, which has to take up the stored values.
 */
#include <gtest/gtest.h>

#include "heroes/unit_breath_randomizer.h"
#include "settings/mobile_utils_script.h"
#include "settings/music.h"
#include "settings/resize_game.h"
#include "settings/resolution_manager.h"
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
    // More presses than there are steps: the surplus ones must stay at the upper end of 180.
    for (int i = 0; i < 9; ++i) menu.Fps_right();
    EXPECT_EQ(game_clock.target_rate, 180);
    EXPECT_EQ(platform.settings.get("fps", 0), 180);
    EXPECT_EQ(menu.ArrowFps_right->material, "Grayscale");
    EXPECT_FALSE(stage.add<Game_Control>()->ArrowFps_right->takes_touches) << "in the next main scene";

    // A stored rate outside the range is lifted to the lowest step, 30.
    platform.settings.set("fps", 0);  // by a damaged file
    stage.add<Game_Control>();
    EXPECT_EQ(game_clock.target_rate, 30);
}

TEST(DisplaySettings, ASwitchTurnsAndIsStored) {
    Stage stage;
    auto* music = stage.add<Music>();
    music->enable_audio = {0, 1, 0, 1};
    auto& menu = *Game_Control::GC;
    stage.run(0.1f);
    EXPECT_FALSE(menu.FPS_Counter->shown());
    // The argument isn't the wanted state: called with false, the switch flips from off to on and
    // stores the result.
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
    // The switch reaches the breathing through the slots listed here, so the list has to be filled
    // before it is called.
    menu.Slots_Battle = {slot};
    stage.run(0.1f);
    menu.SwitchGoldUnitAnim(false);
    EXPECT_EQ(breath->breathOn, 0);
}

TEST(DisplaySettings, AWindowThatIsTallerThanWideIsCovered) {
    Stage stage;
    display.window = {700, 900};
    const Ref<Node> cover = stage.add<ResizeGame>()->CanvasBlockGamePortrait;
    cover->hide();
    // The window is already upright, but the cover reacts to a change of size. One more pixel of
    // height, 700 x 901, is such a change, and a square of 700 x 700 counts as not upright.
    stage.run(0.1f);
    EXPECT_FALSE(cover->shown()) << "until its size changes";
    for (auto [size, covered] : {std::pair(PixelSize{700, 901}, true), {{1280, 720}, false}, {{700, 700}, false}}) {
        display.window = size;
        stage.run(0.1f);
        EXPECT_EQ(cover->shown(), covered) << size.width << " x " << size.height;
    }
}

TEST(DisplaySettings, TheQualityIsAShareOfTheFirstDisplay) {
    Stage stage;
    display.whole = {1920, 1080};
    stage.scene.add_root("Quality")->add<ResolutionManager>()->SetQuality(0.6f);
    // 1920 * 0.6 = 1152 and 1080 * 0.6 = 648.
    EXPECT_EQ(display.most_drawn, (PixelSize{1152, 648}));
    EXPECT_EQ(display.drawn_share, 0.6f);

    // At the next start, on another display.
    ResolutionManager::Instance->node()->destroy();
    // Lets a frame pass after the destruction, as a new manager gives way to one that still lives.
    stage.run(0.1f);
    display = {.whole = {3840, 2160}};
    stage.scene.add_root("Quality")->add<ResolutionManager>();
    // The size in pixels is what carries over, not the share: 0.6 of this display would be 2304 x
    // 1296.
    EXPECT_EQ(display.most_drawn, (PixelSize{1152, 648}));
    ResolutionManager::Instance->SetQuality(1);
    // An empty size means that there is no limit.
    EXPECT_EQ(display.most_drawn, PixelSize()) << "the best is as fine as the display of today";
    EXPECT_EQ(display.drawn_share, 1);

    const Ref<Node> second = stage.scene.add_root("Quality");
    second->add<ResolutionManager>();
    stage.run(0.1f);
    // The later manager removes its own node, which empties the reference to it.
    EXPECT_TRUE(ResolutionManager::Instance && !second) << "one is enough";
}

TEST(DisplaySettings, TheFrameRateIsCountedEachSecond) {
    Stage stage;
    const Ref<Node> text = stage.add<MobileUtilsScript>()->Text_FPS;
    stage.run(0.9f);
    EXPECT_EQ(text->text, "");
    stage.run(0.2f);
    // Nothing is written before a full second has passed. Twenty frames in it mean that the stage
    // advances by a twentieth of a second at a time.
    EXPECT_EQ(text->text, "FPS: 20");
}
