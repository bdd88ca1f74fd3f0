/*
 * Checks that each breathing picture gets a phase and speed of its own and that the animation can
 * be stopped and started without losing them.
 */
#include "heroes/unit_breath_randomizer.h"

#include <gtest/gtest.h>

#include "stage.h"

TEST(UnitBreathRandomizer, EachPictureKeepsARhythmOfItsOwn) {
    Stage stage;
    auto* first = stage.add<UnitBreathRandomizer>();
    // A copy must draw a new phase instead of taking over that of its model.
    auto* second = copy(first->node(), stage.root)->get<UnitBreathRandomizer>();
    EXPECT_NE(first->breathPhase, second->breathPhase);
    EXPECT_GE(first->breathSpeed, 0.9f);
    EXPECT_LE(first->breathSpeed, 1.2f);

    const Vec3 still = first->node()->breath;
    EXPECT_EQ(still.z, 0);
    first->SetAnimationState(true);
    // Only z is the switch; x and y keep the rhythm.
    EXPECT_EQ(first->node()->breath, Vec3(still.x, still.y, 1));
    first->SetAnimationState(false);
    EXPECT_EQ(first->node()->breath, still);
}
