/*
 * Touches the screen and reads where the effects stand, with two of them in the pool. An effect
 * keeps its place until its turn comes again, so the positions tell which one was used.
 */
#include "menu/effect_click.h"

#include "battle/unit_battle.h"
#include "engine/touch.h"
#include "stage.h"

namespace {

struct TouchEffects : testing::Test {
    Stage stage;
    Effect_Click& effects = *stage.add<Effect_Click>();

    TouchEffects() { effects.Click_Effects.resize(2); }
    // How far to the right each effect stands afterwards.
    std::vector<float> touch(float x, float seconds = 0.05f) {
        fingers.press(0, {x, 0});
        stage.run(0.05f);
        fingers.release(0);
        stage.run(seconds);
        return {effects.Click_Effects[0]->position.x, effects.Click_Effects[1]->position.x};
    }
};

TEST_F(TouchEffects, AreUsedInTurn) {
    touch(10);
    EXPECT_EQ(touch(20), (std::vector<float>{10, 20}));
    // The third touch takes the first effect again; the second stays at 20.
    EXPECT_EQ(touch(30), (std::vector<float>{30, 20}));
}

TEST_F(TouchEffects, RestForAMomentAfterAFighterWasTouched) {
    Unit_Battle::_lock_click_effect = true;
    EXPECT_EQ(touch(10), (std::vector<float>{0, 0}));
    // The rest still holds at this press, 0.1 seconds on, and is over at the next, 0.45 seconds
    // on. Resting uses up no turn: the first effect goes to 30.
    EXPECT_EQ(touch(20, 0.3f), (std::vector<float>{0, 0}));
    EXPECT_EQ(touch(30), (std::vector<float>{30, 0}));
}

}  // namespace
