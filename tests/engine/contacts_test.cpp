/*
 * Checks how shapes on a map meet and how solid ones hold each other off. Contacts sits on the map
 * node and looks for meetings once a frame, while walk moves a shape at once and stops it at solid
 * ones. Meeter writes each meeting into a shared list, and told() lets one frame pass and empties
 * that list, so a test reads just what happened since its last call. Setting a position directly
 * moves a shape without regard to walls; what it crossed is found in the next frame.
 */
#include "engine/contacts.h"

#include <gtest/gtest.h>

#include <random>

#include "engine/engine.h"
#include "engine/ground.h"

namespace {

std::vector<std::string> meetings;

struct Meeter : Component {
    bool hides = false;
    void met(Node& other) override {
        meetings.push_back(node()->name + " met " + other.name);
        if (hides) node()->hide();
    }
};

using Meetings = std::vector<std::string>;

struct ContactsTest : testing::Test {
    Node* map = add_scene().add_root("map");

    ContactsTest() {
        // The list outlives a single test, so what an earlier one left must go.
        meetings.clear();
        map->add<Contacts>();
    }
    Shape& add(const std::string& name, Vec2 place, Vec2 size = {20, 20}, bool solid = false) {
        Node* node = map->add_child(name);
        node->position = place;
        node->resize(size);
        Shape* shape = node->add<Shape>();
        shape->solid = solid;
        return *shape;
    }
    // Told of what it meets.
    Shape& add_hero(Vec2 place) {
        Shape& hero = add("hero", place, {}, true);
        // The circle decides the hero's outline, since his node has no size; distances in the
        // tests below count from this radius of 10.
        hero.circle = 10;
        hero.node()->add<Meeter>();
        return hero;
    }
    static void move(Shape& shape, Vec2 way) { shape.node()->position = shape.node()->position + way; }
    static Meetings told() {
        advance(0.1f);
        return std::exchange(meetings, {});
    }
};

const Meetings nobody;

TEST_F(ContactsTest, AContactIsToldOnceWhenItBegins) {
    Shape &hero = add_hero({}), &squad = add("squad", {100, 0});
    EXPECT_EQ(told(), nobody);
    // The squad's edge is at 90. At 85 the hero reaches 95 and touches it, at 105 he still does,
    // which is no news, and at 5 he has left, so the next touch counts anew.
    hero.walk({85, 0});
    EXPECT_EQ(told(), Meetings{"hero met squad"});
    hero.walk({20, 0});
    EXPECT_EQ(told(), nobody);
    hero.walk({-100, 0});
    EXPECT_EQ(told(), nobody);
    move(squad, {-90, 0});
    EXPECT_EQ(told(), Meetings{"hero met squad"});
}

TEST_F(ContactsTest, ShapesMeetWhereTheyTouch) {
    Shape& hero = add_hero({});
    Shape& other = add("other", {}, {100, 20});
    // The cases run in order and build on each other: turn, scale and outline stay as an earlier
    // case left them. "Round" for instance has a radius of 30 at scale 2, so it reaches 60 + 10 =
    // 70 and meets at 69.
    struct {
        std::string why;
        Vec2 place;
        std::function<void()> change;
        bool meets;
    } cases[] = {
        {"beside a box", {59, 0}, [] {}, true},
        {"not beside it", {61, 0}, [] {}, false},
        {"past its corner", {58, 18}, [] {}, false},
        {"on its corner", {56, 16}, [] {}, true},
        {"turned away", {59, 0}, [&] { other.node()->rotation.z = 90; }, false},
        {"turned towards", {0, 59}, [] {}, true},
        {"larger",
         {19, 100},
         [&] {
             // Still turned by 90 degrees, the box is now 40 wide and 200 high. At its former size
             // it would begin at 9,50 and miss the hero.
             other.node()->scale = {2, 2};
         },
         true},
        {"round", {69, 0}, [&] { other.circle = 30; }, true},
        {"round, not square", {55, 55}, [] {}, false},
        {"a lozenge, beside its side",
         {50, 30},
         [&] {
             // The lozenge's bounding box would come within 7 of the hero at 50,30, but its
             // slanted side is about 28 away. So the outline itself has to be tested.
             other.circle = 0, other.polygon = {-48, 0, 0, 24, 48, 0, 0, -24}, other.node()->scale = {1, 1},
             other.node()->rotation.z = 0;
         },
         false},
        {"at its side", {30, 18}, [] {}, true},
    };
    for (auto& [why, place, change, meets] : cases) {
        // Hiding and showing starts a new contact; without it, two touching cases in a row would
        // be told only once. It also keeps the jump between two places from counting as a
        // movement.
        other.node()->hide();
        change();
        other.node()->position = place;
        other.node()->show();
        EXPECT_EQ(told().size(), meets ? 1u : 0u) << why;
    }
    EXPECT_EQ(hero.node()->position, Vec3());
}

TEST_F(ContactsTest, NobodyJumpsOverAnother) {
    Shape &hero = add_hero({}), &saw = add("saw", {50, -300}, {4, 4});
    told();
    // Hero and saw are both at 50,0 halfway through the frame, though neither the start nor the
    // end of their ways shows them touching.
    hero.walk({100, 0});
    move(saw, {0, 600});
    EXPECT_EQ(told(), Meetings{"hero met saw"}) << "both were there in the middle of the frame";
    hero.walk({-100, 0});
    EXPECT_EQ(told(), nobody);
    move(saw, {0, -600});
    EXPECT_EQ(told(), nobody) << "he stood aside";
}

TEST_F(ContactsTest, AnArrowEndsAtTheFirstThingInItsWay) {
    Shape& arrow = add("arrow", {});
    arrow.node()->add<Meeter>()->hides = true;
    add_hero({200, 0});
    add("wall", {100, 0}, {4, 100}, true);
    told();
    // The way of 250 crosses the wall at 100 and the hero at 200. The arrow hides itself on the
    // first meeting, which must keep the second from being told.
    move(arrow, {250, 0});
    EXPECT_EQ(told(), Meetings{"arrow met wall"});
    move(arrow, {-250, 0});
    arrow.node()->show();
    EXPECT_EQ(told(), nobody) << "it didn't fly there";
}

struct Spikes : Component {
    Ref<Node> caught;
    bool rise = false, checked = false;

    void met(Node& other) override { caught = &other; }
    void step() override {
        // Rises once for each time the flag is set, and within a step, so the meeting has to be
        // found later in that same frame.
        if (!std::exchange(rise, false)) return;
        node()->get<Shape>()->switch_on();
        call_later<&Spikes::check>(0.02);
    }
    void check() {
        checked = true;
        // Whoever was caught keeps the spikes from turning solid around him. This relies on met
        // having been called before the delay is over.
        node()->get<Shape>()->solid = !caught;
    }
};

TEST_F(ContactsTest, WhatIsSwitchedOnOverSomebodyKnowsItBeforeTheNextDelayedCalls) {
    add_hero({});
    Shape& trap = add("spikes", {15, 0});
    auto* spikes = trap.node()->add<Spikes>();
    trap.switch_off();
    EXPECT_EQ(told(), nobody);
    spikes->rise = true;
    EXPECT_EQ(told(), Meetings{"hero met spikes"});
    // The delay of 0.02 is shorter than the frame of 0.1, yet the check waits for the next frame,
    // when caught is already set.
    EXPECT_FALSE(spikes->checked);
    told();
    EXPECT_TRUE(spikes->checked);
    EXPECT_FALSE(trap.solid);
    trap.switch_off();
    told();
    spikes->rise = true;
    EXPECT_EQ(told(), Meetings{"hero met spikes"}) << "each time anew";
}

TEST_F(ContactsTest, WhoIsHiddenWithTheMapComesBackToTheSameNeighbours) {
    Shape &hero = add_hero({}), &squad = add("squad", {15, 0});
    told();
    map->hide();
    EXPECT_EQ(told(), nobody);
    map->show();
    EXPECT_EQ(told(), nobody);
    // Hiding the shape's own node ends its contacts even if it is shown again before the next
    // frame. Hiding the map above it, as before, keeps them.
    hero.node()->hide();
    hero.node()->show();
    EXPECT_EQ(told(), Meetings{"hero met squad"});
    map->hide();
    squad.node()->destroy();
    told();
    map->show();
    EXPECT_EQ(told(), nobody);
}

TEST_F(ContactsTest, ACameraMovesNobody) {
    Shape& hero = add_hero({});
    add("squad", {100, 0});
    told();
    map->position = {-500, 30};
    map->scale = {0.1f, 0.1f};
    EXPECT_EQ(told(), nobody);
    // Distances are those of the map, whatever its own place and scale: at 79 the hero reaches 89,
    // short of the squad's edge at 90, and at 81 he is past it.
    hero.walk({79, 0});
    EXPECT_EQ(told(), nobody);
    hero.walk({2, 0});
    EXPECT_EQ(told(), Meetings{"hero met squad"});
}

TEST_F(ContactsTest, ACopyMeetsOthersItself) {
    add_hero({});
    Shape& original = add("saw", {300, 0});
    told();
    copy(original.node(), map)->position = {15, 0};
    EXPECT_EQ(told(), Meetings{"hero met saw"});
}

TEST_F(ContactsTest, AWallHoldsWhoWalksAndLetsHimSlide) {
    const std::vector<float> passage_wall = {-200, -100, 200, 100, 200, 110, -200, -90};  // two to the side, one up
    struct {
        std::string why;
        Vec2 start, way, end;
    } cases[] = {
        {"free", {0, -100}, {50, 0}, {50, -100}},
        {"straight against it", {0, -100}, {-40, 80}, {-35.5f, -29}},
        {"along it", {0, -20}, {40, 20}, {40, 0}},
        {"sideways against it", {4.47f, -8.94f}, {-50, 0}, {4.47f - 40, -8.94f - 20}},
    };
    Shape& hero = add_hero({});
    add("wall", {}, {}, true).polygon = passage_wall;
    // What is left of a blocked way is its share along the wall. The way -50,0 has a length of
    // 44.7 along the direction 2,1, which is 40 to the left and 20 down.
    for (auto& [why, start, way, end] : cases) {
        hero.node()->position = start;
        hero.walk(way);
        EXPECT_NEAR(hero.node()->position.x, end.x, 0.1) << why;
        EXPECT_NEAR(hero.node()->position.y, end.y, 0.1) << why;
    }
    EXPECT_EQ(told(), nobody) << "two that hold each other off";
}

TEST_F(ContactsTest, WhoStandsInWhatTurnsSolidGetsOutButNotThrough) {
    Shape &hero = add_hero({}), &spikes = add("spikes", {15, 0}, {40, 40});
    spikes.solid = true;
    // The spikes cover -5 to 35, so the hero is inside from the start. He may leave but not go
    // deeper, and coming back he stops at -5 - 10 = -15.
    hero.walk({100, 0});
    EXPECT_EQ(hero.node()->position, Vec3());
    hero.walk({-100, 0});
    EXPECT_EQ(hero.node()->position, Vec3(-100, 0));
    hero.walk({100, 0});
    EXPECT_NEAR(hero.node()->position.x, -15, 0.1);
}

TEST_F(ContactsTest, WhoIsPushedStraightAgainstAWallOfATiltedGroundStaysThere) {
    map->ground->cell = {48, 24};
    map->ground->isometric = true;
    Shape& hero = add_hero({});
    add("wall", {}, {}, true).polygon = {-400, -200, 400, 200, 400, 210, -400, -190};
    // The slide is the smaller of two shares along the wall, one taken as seen and one on the
    // ground, where heights count double. To the left these are 89.4 and 55.9, upwards 44.7 and
    // 111.8. Where the two point opposite ways, as in "between the two", he stays.
    struct {
        std::string why;
        Vec2 way;
        float gone;  // along the wall
    } cases[] = {
        {"square to it on the ground", {-80, 40}, 0},
        {"square to it as it is seen", {-40, 80}, 0},
        {"between the two", {-60, 60}, 0},
        {"along it", {80, 40}, 89.4f},
        {"upwards", {0, 100}, 44.7f},
        {"to the left", {-100, 0}, -55.9f},
    };
    for (auto& [why, way, gone] : cases) {
        const Vec2 start{4.5f, -9};  // close to the wall
        hero.node()->position = start;
        hero.walk(way);
        EXPECT_NEAR(dot(hero.node()->position.flat() - start, {0.894f, 0.447f}), gone, 0.2) << why;
    }
}

// Walls of single tiles, as a maze has them.
struct TilesTest : ContactsTest {
    // Turns tile coordinates into map places: one step in x leads 24 right and 12 up, one in y 24
    // left and 12 up.
    static Vec2 at(float x, float y) { return {(x - y) * 24, (x + y) * 12}; }
    void add_tile(float x, float y) {
        Shape& wall = add("wall", {}, {}, true);
        for (Vec2 corner : {at(x, y), at(x + 1, y), at(x + 1, y + 1), at(x, y + 1)})
            wall.polygon.insert(wall.polygon.end(), {corner.x, corner.y});
    }
};

TEST_F(TilesTest, NobodyIsCaughtWhereTwoTilesMeet) {
    for (float x = 0; x < 60; ++x) add_tile(x, 0);
    Shape& hero = add_hero(at(3, 2));
    for (float pace : {1.f, 14.f}) {
        hero.node()->position = at(3, 2);
        for (float gone = 0; gone < 1000; gone += pace) hero.walk({pace, 0});
        const Vec2 way = hero.node()->position.flat() - at(3, 1);
        EXPECT_NEAR(way.x, 800, 30) << "all that leads along the wall";
        // A radius of 10 square to a wall that rises 1 in 2 is 10 * 1.118 = 11.2 measured straight
        // up.
        EXPECT_NEAR(way.y, way.x / 2 + 11.2, 0.2) << "close to it";
    }
}

TEST_F(TilesTest, NobodyEverGetsThroughAWall) {
    for (float x = 0; x <= 10; x += 5)
        for (float y = 0; y < 10; ++y) add_tile(x, y);
    // Two rooms of four by four tiles inside, joined by a gap at x 2 and 3 in the middle row.
    for (float y = 0; y <= 10; y += 5)
        for (float x = 0; x < 11; ++x)
            if (y != 5 || x < 2 || x > 3) add_tile(x, y);
    Shape& hero = add_hero({});
    hero.node()->position = at(3, 3);

    std::mt19937 random(7);
    const auto between = [&](float low, float high) { return std::uniform_real_distribution(low, high)(random); };
    bool was_above = false;
    for (int walk = 0; walk < 500; ++walk) {
        const float turn = between(0, 6.28f), length = between(1, 40);
        for (int step = 0; step < 12; ++step) {
            hero.walk({length * std::cos(turn), length * std::sin(turn)});
            const Vec2 place = hero.node()->position.flat();
            // The reverse of at(), so that the bounds can be given in tiles.
            const float x = (place.y / 12 + place.x / 24) / 2, y = (place.y / 12 - place.x / 24) / 2;
            ASSERT_TRUE(x > 1 && x < 5 && y > 1 && y < 10) << x << " " << y << " after walk " << walk;
            was_above |= y > 6;
        }
    }
    EXPECT_TRUE(was_above) << "there is a door";
}

}  // namespace
