/*
 * Reads a few clips from JSON and steps the engine's clock by hand to check how they move, hide
 * and fade a node. A clip is started by the node itself or by its animator, and its values are
 * spread evenly over its length. The tests look at restarts, pauses and hidden nodes, where
 * looping clips and those with an end behave differently. Speeds and clocks are shared state, so a
 * test that changes the game clock sets it back.
 */
#include "engine/clips.h"

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/temporary_folder.h"

namespace {

struct ClipsTest : testing::Test {
    Node* node = add_scene().add_root("root")->add_child("card");

    ClipsTest() {
        // The folder is gone when the constructor ends, so the clips must be fully read by then.
        TemporaryFolder folder;
        const std::string file = folder / "clips.json";
        EXPECT_FALSE(replace_file(file, R"({
            "grow": {"length": 1, "scale": [0, 1]},
            "leave": {"length": 0.2, "opacity": 0, "shown": false},
            "flash": {"length": 1, "opacity": [1, 0]},
            "shake tremble": {"length": 1, "x": [0, 8, -4, 0, 2]},
            "run": {"length": 1, "loop": true, "x": [0, 100]}
        })"));
        read_clips(file);
        // The clip that play() starts when no name is given.
        node->clips = {"grow"};
    }
    void pass(int tenths) {
        for (int i = 0; i < tenths; ++i) advance(0.1f);
    }
};

TEST_F(ClipsTest, ARestartedClipIsNoFaster) {
    node->play();
    pass(3);
    node->stop_clip();
    node->play();
    // Half a second after the restart the scale is 0.5; the 0.3 seconds before the stop don't
    // count.
    pass(5);
    EXPECT_NEAR(node->scale.x, 0.5f, 1e-5);
    node->play("leave");
    pass(2);
    EXPECT_FALSE(node->playing() || node->shown());
    EXPECT_EQ(node->opacity, 0);
}

TEST_F(ClipsTest, AClipPassesAllItsValuesInEvenSteps) {
    node->play("tremble");
    // Five values make four spans of 0.25 seconds, so every two steps reach the next value.
    for (float x : {8.f, -4.f, 0.f, 2.f}) {
        advance(0.125f);
        advance(0.125f);
        EXPECT_NEAR(node->position.x, x, 1e-4);
    }
}

TEST_F(ClipsTest, AnAnimatorPlaysItsStateAtItsOwnSpeed) {
    // Game time stands still, but an unscaled animator goes on. Its own speed of 0 then stops it.
    game_clock.scale = 0;
    node->animator->unscaled = true;
    node->animator->play("shake");
    advance(0.25f);
    EXPECT_NEAR(node->position.x, 8, 1e-4);
    node->animator->speed = 0;
    advance(0.25f);
    EXPECT_NEAR(node->position.x, 8, 1e-4);
    game_clock.scale = 1;
}

TEST_F(ClipsTest, AnAnimatorThatIsOffStandsStill) {
    node->animator->play("run");
    pass(3);
    node->animator->on = false;
    pass(4);
    // Three tenths of the way to 100; the four steps while it is off are not made up for later.
    EXPECT_NEAR(node->position.x, 30, 1e-3);
    node->animator->on = true;
    pass(1);
    EXPECT_NEAR(node->position.x, 40, 1e-3);
}

TEST_F(ClipsTest, AClipWithoutAnEndGoesOnWhenItsNodeIsShownAgain) {
    node->play("run");
    pass(3);
    node->parent()->hide();
    pass(4);
    node->parent()->show();
    pass(1);
    EXPECT_NEAR(node->position.x, 40, 1e-3);
    node->stop_clip();
    pass(1);
    // Stopping leaves the node where it is.
    EXPECT_NEAR(node->position.x, 40, 1e-3);
}

struct Shower : Component {
    bool shows = false;
    Ref<Node> shown;
    // Shows the node late in the frame, after play() was called while it was hidden.
    void late_step() override {
        if (shows) shown->show();
    }
};

TEST_F(ClipsTest, AClipOfAHiddenNodeCountsIfItIsShownByTheEndOfTheFrame) {
    auto* shower = node->parent()->add<Shower>();
    shower->shown = node;
    // If the node stays hidden through the frame, the clip is dropped and showing the node later
    // doesn't revive it, so the scale stays at 0.5. Otherwise it grows to 1.
    for (bool shows : {false, true}) {
        node->hide();
        node->scale = {0.5f, 0.5f};
        shower->shows = shows;
        node->play();
        advance(0.1f);
        node->show();
        pass(10);
        EXPECT_EQ(node->scale.x, shows ? 1 : 0.5f);
    }
}

TEST_F(ClipsTest, AnEffectIsOverWhenItsScreenIsLeft) {
    node->play("flash");
    pass(3);
    EXPECT_GT(node->opacity, 0.5f);
    node->parent()->hide();
    pass(1);
    node->parent()->show();
    pass(1);
    // Unlike a looping clip, this one doesn't wait for its parent to return: it jumps to its last
    // value.
    EXPECT_EQ(node->opacity, 0);
}

}  // namespace
