#include "engine/things.h"

#include <gtest/gtest.h>

#include "engine/pixels.h"

namespace {

// Of a white ring on black in a frame: does its corner, left side, middle and right side hide (#) the ground?
std::string hidden(const Cut& cut) {
    Surface painting = make_surface(60, 60);
    paint_over(*painting, {0, 0, 60, 60}, [](float x, float y) {
        const float away = std::hypot(x - 30, y - 30);
        const bool ring = away > 10 && away<20, in_frame = std::max(std::abs(x - 30), std::abs(y - 30))> 26;
        return ring || in_frame ? white : rgb(0);
    });
    const Surface thing = cut_thing(std::move(painting), cut);
    std::string seen;
    for (Vec2 at : {Vec2{1, 1}, {5, 20}, {20, 20}, {35, 20}}) {
        const int x = int(at.x * thing->h / 40), y = int(at.y * thing->h / 40);
        seen += x < thing->w && row_of(*thing, y)[x].a > 200 ? '#' : '.';
    }
    return seen;
}

TEST(Things, StandFreeOfTheBlackAroundThem) {
    EXPECT_EQ(hidden({}), ".###");
    EXPECT_EQ(hidden({.hollow = true}), ".#.#");
    EXPECT_EQ(hidden({.glows = true}), ".#.#");
    EXPECT_EQ(hidden({.outline = "0,0;35,0;35,60;0,60"}), ".##.");
}

}  // namespace
