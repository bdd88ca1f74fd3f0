/*
 * Checks who receives presses, taps, drags and wheel turns in a tree of nodes. Buttons and Feelers
 * write what reaches them into one shared list, which the tests compare in order. The helpers hand
 * input to the shared fingers and then let a frame pass, because that is when it is dealt out;
 * tests that need several inputs in one frame call the fingers themselves. Places are measured
 * from the middle of the screen with y upwards, and a later sibling lies on top of an earlier one.
 */
#include "engine/touch.h"

#include <gtest/gtest.h>

#include "engine/engine.h"

namespace {

std::vector<std::string> events;

struct Feeler : Component {
    bool presses = true, drags = true;

    std::string name() { return node()->name; }
    // A false answer leaves the touch to whoever lies around this node, and then nothing is noted.
    // Since note returns true, one expression serves for both.
    bool pressed(const Touch&) override { return presses && note(" pressed"); }
    bool tapped(const Touch&) override { return presses && note(" tapped"); }
    bool drag_began(const Touch&) override { return drags && note(" drag began"); }
    // This is called on the node below the finger, while touch.on is the thing that was dragged.
    bool dropped(const Touch& touch) override { return note(" got " + touch.on->name); }
    void released(const Touch&) override { note(" released"); }
    void left(const Touch&) override { note(" left"); }
    void dragged(const Touch&) override { note(" dragged"); }
    void drag_ended(const Touch&) override { note(" drag ended"); }

    bool note(const std::string& what) {
        events.push_back(name() + what);
        return true;
    }
};
MEMBERS(Feeler, presses, drags)

using Events = std::vector<std::string>;

struct TouchTest : testing::Test {
    TouchTest() { events.clear(); }
    // Runs also after a failed ASSERT, so that no finger stays down for the next test.
    void TearDown() override { release(); }
    Node* root = add_scene().add_root("root");

    Node* add(Node* parent, const std::string& name, Vec2 place = {}, Vec2 size = {100, 100}) {
        Node* node = parent->add_child(name);
        node->position = place;
        node->resize(size);
        // A node whose picture is off is passed over by touches, so one is needed here to be hit.
        node->picture = Picture("Panel_back");
        return node;
    }
    Node* button(Node* parent, const std::string& name, Vec2 place = {}) {
        Node* node = add(parent, name, place);
        node->on_tap.emplace_back([name] { events.push_back(name); });
        return node;
    }
    void press(Vec2 place) {
        fingers.press(0, place);
        advance(0.1f);
    }
    void move(Vec2 place) {
        fingers.move(0, place);
        advance(0.1f);
    }
    void release() {
        fingers.release(0);
        advance(0.1f);
    }
    void tap(Vec2 place) {
        press(place);
        release();
    }
};

TEST_F(TouchTest, WhatIsOnTopTakesTheTap) {
    button(root, "below");
    Node* above = button(root, "above", {40, 0});
    Node* group = root->add_child("group");
    Node* panel = add(group, "panel", {}, {1280, 720});

    // The changes add up from row to row, and some rows first undo the one before. At x = 20 the
    // finger is over both buttons, which reach from -50 to 50 and from -10 to 90. A button that
    // can't be used still swallows the tap, while one that takes no touches lets it through.
    struct {
        std::string why;
        std::function<void()> change;
        std::string taken;
    } cases[] = {
        {"a panel swallows all", [] {}, ""},
        {"its group lets touches through", [&] { group->group_takes_touches = false; }, "above"},
        {"its canvas takes none", [&] { group->group_takes_touches = true, group->canvas_takes_touches = false; },
         "above"},
        {"it can't be seen", [&] { group->canvas_takes_touches = true, group->opacity = 0; }, "above"},
        {"its picture is off", [&] { group->opacity = 1, panel->image_on = false; }, "above"},
        {"the upper button can't be used", [&] { above->interactable = false; }, ""},
        {"the upper button takes no touches", [&] { above->takes_touches = false; }, "below"},
        {"the lower one is turned away", [&] { root->child(0)->scale.x = 0; }, ""},
    };
    for (auto& [why, change, taken] : cases) {
        events.clear();
        change();
        advance(0.4f);  // no double click
        press({20, 0});
        Node* pushed = fingers.pressed_button();
        EXPECT_EQ(pushed ? pushed->name : "", taken) << why;
        release();
        EXPECT_EQ(events, taken.empty() ? Events{} : Events{taken}) << why;
    }
}

TEST_F(TouchTest, ATapFindsWhatIsTurnedAndScaled) {
    Node* group = root->add_child();
    group->position = {100, 50};
    group->scale = {2, 2, 1};
    group->rotation.z = 90;
    // 100 to the right is doubled to 200 and turned by 90 degrees to point up, so from (100, 50)
    // the button lands at (100, 250). At (200, 50) it would lie without scale and turn, and there
    // nothing may answer.
    button(group, "far", {100, 0});  // on the screen 200 above the group
    tap({100, 250});
    tap({200, 50});
    EXPECT_EQ(events, Events{"far"});
}

TEST_F(TouchTest, WhoeverLiesAroundTakesWhatNobodyInsideWants) {
    Node* card = button(root, "card");
    Node* icon = add(card, "icon", {}, {50, 50});
    icon->add<Feeler>()->presses = false;
    tap({});
    EXPECT_EQ(events, Events{"card"});
    icon->get<Feeler>()->presses = true;
    events.clear();
    tap({});
    // The release is told before the tap.
    EXPECT_EQ(events, (Events{"icon pressed", "icon released", "icon tapped"}));
    icon->get<Feeler>()->switch_off();
    events.clear();
    tap({});
    EXPECT_EQ(events, Events{"card"});
}

TEST_F(TouchTest, ATapMayLastButMustEndWhereItBegan) {
    Node* panel = button(root, "panel");
    panel->resize({600, 600});
    button(panel, "left", {-50, 0});
    button(panel, "right", {50, 0});
    press({-10, 0});
    // Ten seconds go by, since a long press is still a tap.
    for (int i = 0; i < 100; ++i) advance(0.1f);
    EXPECT_EQ(events, Events{});
    release();
    EXPECT_EQ(events, Events{"left"});
    press({-10, 0});
    // From the left button to the right one. The panel lies below both places, yet it doesn't get
    // the tap either.
    move({10, 0});
    release();
    EXPECT_EQ(events, Events{"left"});
}

TEST_F(TouchTest, APanelThatComesDuringAPressSwallowsTheTap) {
    button(root, "buy");
    Node* panel = add(root, "panel", {}, {1280, 720});
    panel->hide();
    press({});
    // The finger goes up over another node than it went down on, so neither the button nor the
    // panel is tapped.
    panel->show();
    release();
    EXPECT_EQ(events, Events{});
}

// A quick second press at the same place belongs to what the first one tapped. It is dropped if
// something has covered that in between, even if the cover is gone again. In the last row the
// second press is 45 away, so it is a press of its own and reaches the panel.
TEST_F(TouchTest, ADoubleClickIsMeantForWhatItsFirstPressTaps) {
    std::function<void()> deed;
    // Runs after the handler that notes the name, and calls whichever deed the current row has put
    // in.
    button(root, "way")->on_tap.emplace_back([&] { deed(); });
    Node* panel = button(root, "panel");
    const struct {
        std::string why;
        std::function<void()> tapped, meanwhile;
        Events taken;
        Vec2 second_place = {};
    } cases[] = {
        {"nothing has come there", [] {}, [] {}, {"way", "way"}},
        {"a panel has", [&] { panel->show(); }, [] {}, {"way"}},
        {"it comes late", [] {}, [&] { panel->show(); }, {"way"}},
        {"a cover was there between", [&] { panel->show(); }, [&] { panel->hide(); }, {"way"}},
        {"a press elsewhere is another one", [&] { panel->show(); }, [] {}, {"way", "panel"}, {45, 0}},
    };
    for (auto& [why, tapped, meanwhile, taken, second_place] : cases) {
        events.clear();
        panel->hide();
        // Keeps the first press of this row from counting as the second one of the row before.
        advance(0.4f);
        deed = tapped;
        // Both happen before a frame passes, so the next one has to deal with a whole tap.
        fingers.press(0, {}), fingers.release(0);
        advance(0.01f);
        meanwhile();
        fingers.press(0, second_place), fingers.release(0);
        advance(0.01f);
        EXPECT_EQ(events, taken) << why;
    }
    advance(0.4f);
    tap({});
    EXPECT_EQ(events.back(), "panel");
}

TEST_F(TouchTest, ADoubleClickIsOneAlsoWhenTheGameHaltsInIt) {
    Node* panel = nullptr;
    button(root, "way")->on_tap.emplace_back([&] { panel->show(); });
    panel = button(root, "panel");
    panel->hide();
    fingers.press(0, {}), fingers.release(0);
    advance(0.01f);
    fingers.press(0, {}), fingers.release(0);
    // The second press was made right after the first, and the long halt comes afterwards. It must
    // not turn the double click into two separate taps, or the panel would be noted too.
    advance(0.01f, 0.5);
    EXPECT_EQ(events, Events{"way"});

    fingers.tap({});  // keys mean what they press
    fingers.tap({});
    EXPECT_EQ(events, (Events{"way", "panel", "panel"}));
}

TEST_F(TouchTest, ADragDropsThenEndsAndIsNoTap) {
    button(root, "hero", {-200, 0})->add<Feeler>();
    add(root, "slot", {200, 0})->add<Feeler>();
    press({-200, 0});
    // Five units are too few for a drag. If they were enough, the drag would begin here and the
    // list would show one more step.
    move({-195, 0});
    move({200, 0});
    release();
    EXPECT_EQ(events, (Events{"hero pressed", "hero left", "hero drag began", "hero dragged", "hero released",
                              "slot got hero", "hero drag ended"}));
}

TEST_F(TouchTest, ADragEndsWhenItsThingIsHiddenOrDestroyed) {
    for (bool destroy : {false, true}) {
        Node* hero = button(root, "hero", {-200, 0});
        hero->add<Feeler>();
        add(root, "slot", {200, 0})->add<Feeler>();
        press({-200, 0});
        move({200, 0});
        events.clear();
        destroy ? hero->destroy() : hero->hide();
        // The frame has to end the drag by itself. The later move and release then add nothing,
        // and the slot below the finger gets no drop. A destroyed hero hears nothing at all.
        advance(0.1f);
        move({190, 0});
        release();
        EXPECT_EQ(events, destroy ? Events{} : (Events{"hero released", "hero drag ended"}));
    }
}

struct ListTouchTest : TouchTest {
    Node* list = add(root, "list", {}, {200, 200});
    Node* content = list->add_child("content");

    ListTouchTest() {
        list->scroll->vertical = true;
        // Twelve rows of 100 without gaps fill 1200, of which 200 are seen, so the list can scroll
        // by 1000. Position 1 is the top, with row 0 at y = 50 and row 1 at -50.
        content->resize({200, 1200});
        content->layout->gap = {};
        for (int i = 0; i < 12; ++i) button(content, "row " + std::to_string(i));
        advance(0.1f);
    }
};

TEST_F(ListTouchTest, AListFollowsTheFingerAndRollsOn) {
    press({0, 50});
    for (int i = 1; i <= 5; ++i) move({0, 50.f + i * 20});
    // Five moves of 20 push the rows up by 100 of the 1000 that can be scrolled, so the position
    // is 0.9.
    EXPECT_NEAR(list->scroll->position.y, 1 - 100 / 1000.f, 1e-5);
    EXPECT_NEAR(content->child(0)->world_position().y, 50 + 100, 1e-3);
    release();
    EXPECT_LT(list->scroll->position.y, 0.9f);
    float place = list->scroll->position.y;
    advance(0.1f);
    EXPECT_LT(list->scroll->position.y, place);
    // A new press stops the rolling, and as no row is tapped by it, the events stay empty.
    press({0, 50});
    place = list->scroll->position.y;
    advance(0.1f);
    EXPECT_EQ(list->scroll->position.y, place);
    EXPECT_EQ(events, Events{});
}

TEST_F(ListTouchTest, TheWheelGoesOnWhicheverWayTheListDoes) {
    // The wheel goes to what is under the pointer, so that has to be over the list first.
    fingers.move(0, {});
    fingers.turn_wheel({0, -1});
    advance(0.1f);
    EXPECT_LT(list->scroll->position.y, 1);
    // The list may still be rolling from the turn above. Its speed is cleared so that the rows
    // below show their own effect alone.
    list->scroll->vertical = false, list->scroll->horizontal = true, list->scroll->speed = {};
    content->resize({1200, 200});
    content->layout->kind = Layout::row;
    const struct {
        Vec2 steps;
        bool right;
    } cases[] = {{{0, -1}, true}, {{0, 1}, false}, {{1, 0}, true}, {{-1, 0}, false}};
    for (auto& [steps, right] : cases) {
        list->scroll->position.x = 0.5f;
        list->scroll->stop();
        fingers.turn_wheel(steps);
        advance(0.1f);
        EXPECT_EQ(list->scroll->position.x > 0.5f, right) << steps.x << " " << steps.y;
    }
}

TEST_F(ListTouchTest, RowsOutsideTheListCantBeTouched) {
    // Row 2 does lie at this place, but the list ends at -100 and cuts it off.
    tap({0, -150});
    EXPECT_EQ(events, Events{});
    tap({0, -50});
    EXPECT_EQ(events, Events{"row 1"});
}

// The list scrolls up and down only, so it leaves a sideways drag to its parent. A drag upwards it
// keeps for itself, and the root hears nothing of it.
TEST_F(ListTouchTest, ASidewaysDragGoesPastTheListToWhoeverWantsIt) {
    root->resize({1280, 720});
    root->add<Feeler>()->presses = false;
    press({0, 50});
    move({50, 50});
    EXPECT_EQ(events, (Events{"root drag began", "root dragged"}));
    release();
    events.clear();
    press({0, 50});
    move({0, 90});
    EXPECT_EQ(events, Events{});
    EXPECT_LT(list->scroll->position.y, 1);
}

TEST_F(ListTouchTest, ASliderInAListSlides) {
    Node* slider = add(content->child(0), "slider", {}, {120, 20});
    slider->slider->set_maximum(10);
    press({0, 50});
    EXPECT_NEAR(slider->slider->value(), 5, 1e-5);
    // The handle has 120 - 20 = 100 to go for values from 0 to 10, so 25 to the right add 2.5 to
    // the 5 in the middle. The 30 upwards must not scroll the list.
    move({25, 80});
    EXPECT_NEAR(slider->slider->value(), 7.5, 1e-5);
    EXPECT_EQ(list->scroll->position.y, 1);
    release();
    slider->interactable = false;
    tap({-50, 50});
    EXPECT_NEAR(slider->slider->value(), 7.5, 1e-5);
}

TEST_F(TouchTest, TheFirstFingerIsKnownFrameByFrame) {
    fingers.press(0, {5, 6});
    fingers.press(1, {7, 8});
    advance(0.1f);
    EXPECT_EQ(fingers.count(), 2);
    EXPECT_EQ(fingers.place(), (Vec2{5, 6}));
    EXPECT_TRUE(fingers.went_down());
    fingers.release(0);
    advance(0.1f);
    EXPECT_FALSE(fingers.went_down());
    fingers.release(1);
    advance(0.1f);
    EXPECT_EQ(fingers.count(), 0);

    fingers.several = false;
    fingers.press(0, {});
    fingers.press(1, {});
    advance(0.1f);
    EXPECT_EQ(fingers.count(), 1);
    // The setting is shared with the other tests.
    fingers.several = true;
    release();
}

TEST_F(TouchTest, AMapFollowsItsFingersItself) {
    Node* map = add(root, "map", {}, {1280, 720});
    Node* cell = add(map, "cell");
    button(root, "plate", {0, 300});
    fingers.press(0, {0, 300});
    fingers.press(1, {-30, 0});
    fingers.press(2, {200, 100});
    advance(0.1f);
    fingers.move(2, {220, 100});
    // Two moves in one frame add up: from (200, 100) to (230, 140) is (30, 40). A frame without a
    // move gives zero again.
    fingers.move(2, {230, 140});
    advance(0.1f);
    auto there = fingers.on(*map);
    ASSERT_EQ(there.size(), 2u) << "the first one is busy elsewhere";
    // The finger on the cell counts for the cell and also for the map around it.
    EXPECT_EQ(fingers.on(*cell).size(), 1u);
    EXPECT_EQ(there[0].moved, Vec2());
    EXPECT_EQ(there[1].place, (Vec2{230, 140}));
    EXPECT_EQ(there[1].moved, (Vec2{30, 40}));
    advance(0.1f);
    EXPECT_EQ(fingers.on(*map)[1].moved, Vec2());
    for (int finger : {1, 2}) fingers.release(finger);
    release();
    EXPECT_TRUE(fingers.on(*map).empty());
}

TEST_F(TouchTest, TheWheelGoesToWhatLiesUnderTheMouse) {
    Node* map = add(root, "map", {}, {1280, 720});
    Node* plate = add(root, "plate", {0, 300});
    move({});
    fingers.turn_wheel({0, 1});
    fingers.turn_wheel({0, 0.5f});
    advance(0.1f);
    // Both turns came before the same frame and are added. In the next one the sum is gone.
    EXPECT_EQ(fingers.wheel(*map), (Vec2{0, 1.5f}));
    EXPECT_EQ(fingers.wheel(*plate), Vec2());
    advance(0.1f);
    EXPECT_EQ(fingers.wheel(*map), Vec2());
    // The plate is a list from here on and uses up the wheel, so the nodes behind and around it
    // see none of it.
    plate->scroll->vertical = true;
    move({0, 300});
    fingers.turn_wheel({0, 1});
    advance(0.1f);
    EXPECT_EQ(fingers.wheel(*map), Vec2());
    EXPECT_EQ(fingers.wheel(*root), Vec2()) << "the list took it";
}

TEST_F(TouchTest, NothingIsTouchedWhileInputIsOff) {
    button(root, "button")->add<Feeler>()->drags = false;
    press({});
    events.clear();
    fingers.input_on = false;
    // Lifting the finger while input is off ends the press, which the button is told, but makes no
    // tap. The whole tap that follows leaves no trace.
    release();
    tap({});
    fingers.input_on = true;
    advance(0.1f);
    EXPECT_EQ(events, Events{"button released"});
    EXPECT_EQ(fingers.count(), 0);
}

}  // namespace
