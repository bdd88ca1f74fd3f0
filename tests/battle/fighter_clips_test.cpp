/*
 * Plays every pair of fighter clips, cutting the first short, and checks that no shift or tilt
 * remains.
 */
#include <gtest/gtest.h>

#include "engine/clips.h"
#include "engine/engine.h"
#include "engine/files.h"

namespace {

TEST(FighterClips, WhoIsInterruptedStandsStraightInHisPlaceAfterwards) {
    read_clips(game_folder() / "data/clips/battle.json");
    Node* fighter = add_scene().add_root("Slot")->add_child("Fighter");
    std::vector<std::string> all{"strike"};
    for (auto& [name, _] : clips())
        if (name.starts_with("Unit_")) all.push_back(name);
    // Without this, a file with no clips would let the loops below pass without checking anything.
    ASSERT_GT(all.size(), 10);
    for (auto& first : all) {
        for (auto& next : all) {
            fighter->play(first);
            // Stops the first clip after a tenth of a second, while it may have the fighter out of
            // place.
            advance(0.1f);
            fighter->play(next);
            while (fighter->playing()) advance(0.1f);
            EXPECT_EQ(fighter->position.flat(), Vec2()) << next << " after " << first;
            EXPECT_EQ(fighter->rotation.z, 0) << next << " after " << first;
        }
    }
}

}  // namespace
