/*
 * Checks which way a stick points when a finger or keys push it. The fixture builds a ring with a
 * knob, and its helper lets a frame pass before it compares the direction and the place of the
 * knob. Fingers and keyboard are shared by the tests, so each test lets go of what it held.
 */
#include "engine/stick.h"

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/keyboard.h"
#include "engine/touch.h"

namespace {

struct StickTest : testing::Test {
    Node* ring = add_scene().add_root("stick");
    Stick* stick = ring->add<Stick>();

    StickTest() {
        ring->position = {-500, -200};
        ring->resize({160, 160});
        ring->picture = Picture("Ring");
        stick->Knob = ring->add_child("knob");
        stick->Knob->resize({60, 60});
    }
    void expect(Vec2 way, const std::string& why = "") {
        advance(0.1f);
        EXPECT_NEAR(stick->way().x, way.x, 1e-3) << why;
        EXPECT_NEAR(stick->way().y, way.y, 1e-3) << why;
        // The knob of 60 has (160 - 60) / 2 = 50 to go in a ring of 160. A finger 25 right of the
        // centre therefore gives 0.5.
        EXPECT_NEAR(stick->Knob->position.x, way.x * 50, 0.1) << why;
    }
};

TEST_F(StickTest, AThumbPushesItUntilItIsLifted) {
    fingers.press(1, {-475, -200});
    expect({0.5f, 0});
    // This is 500 above the centre, ten times as far as the knob can go, and the result stops at
    // 1.
    fingers.move(1, {-500, 300});
    expect({0, 1}, "also from outside, but no further");
    stick->switch_off();
    expect({}, "who may not walk");
    stick->switch_on();
    fingers.release(1);
    expect({});
    fingers.press(0, {300, 0});
    expect({}, "a finger elsewhere");
    fingers.release(0);
    advance(0.1f);
}

TEST_F(StickTest, KeysPushIt) {
    // Two keys at right angles give this direction with the fitting signs. Opposite keys cancel
    // out, and two keys for the same way count once.
    stick->corner = {0.89f, 0.45f};
    struct {
        std::vector<std::string> keys;
        Vec2 way;
    } cases[] = {{{"Right"}, {1, 0}},           {{"A"}, {-1, 0}},
                 {{"Up", "D"}, {0.89f, 0.45f}}, {{"S", "Left"}, {-0.89f, -0.45f}},
                 {{"Left", "D"}, {}},           {{"W", "Up"}, {0, 1}}};
    for (auto& [keys, way] : cases) {
        for (auto& key : keys) keyboard.hold(key);
        expect(way, keys.front());
        for (auto& key : keys) keyboard.let_go(key);
        expect({});
    }
}

TEST_F(StickTest, WhoWritesDoesntWalk) {
    Node* field = ring->add_child("field");
    keyboard.hold("W");
    keyboard.write_in(field);
    expect({});
    // W was held all the while, so it works again without a new press.
    keyboard.write_in(nullptr);
    expect({0, 1});
    fingers.input_on = false;
    // The key must not stay stuck because it was let go while input was off.
    keyboard.let_go("W");
    advance(0.1f);
    fingers.input_on = true;
    expect({}, "let go meanwhile");
}

}  // namespace
