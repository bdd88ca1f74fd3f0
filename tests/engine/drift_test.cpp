/*
 * Checks flakes that drift through a node without end. Drift moves the children of its node with
 * every frame and brings them back in at the other side when they leave, nearly invisible at that
 * moment. The tests let a frame pass first so that the flakes have their places, then compare
 * positions between frames.
 */
#include "engine/drift.h"

#include <gtest/gtest.h>

#include "engine/engine.h"

namespace {

struct DriftTest : testing::Test {
    Node* root = add_scene().add_root("root");
    Node* snow = root->add_child("snow");
    Drift* drift = snow->add<Drift>();

    DriftTest() {
        snow->resize({1000, 600});
        drift->way = {-30, -90};
        for (int i = 0; i < 60; ++i) snow->add_child();
    }
};

TEST_F(DriftTest, ItNeverEndsAndNobodySeesAFlakeJump) {
    drift->sway = 20;
    advance(0.1f);
    std::vector<Vec3> places(60);
    int jumps = 0;
    for (int frame = 0; frame < 600; ++frame) {
        for (int i = 0; i < 60; ++i) places[i] = snow->child(i)->position;
        advance(0.1f);
        for (int i = 0; i < 60; ++i) {
            const Node& flake = *snow->child(i);
            const Vec3 way = flake.position - places[i];
            ASSERT_LE(std::abs(flake.position.y), 300);
            // The drift alone is about 9.5 points a frame, so 20 or more means that a flake was
            // put back in elsewhere.
            if (std::hypot(way.x, way.y) < 20) continue;
            ++jumps;
            EXPECT_LT(flake.opacity, 0.25f);
        }
    }
    EXPECT_GT(jumps, 60);
}

TEST_F(DriftTest, FlakesFillTheirNodeEvenly) {
    advance(0.1f);
    int quarters[4]{};
    for (Node* flake : snow->children()) ++quarters[(flake->position.x > 0) * 2 + (flake->position.y > 0)];
    for (int count : quarters) EXPECT_NEAR(count, 15, 6);
}

TEST_F(DriftTest, ADarkColourShinesBrightly) {
    snow->particles->colour = {0.1f, 0.2f, 0.4f};
    advance(0.1f);
    // The colour is divided by its strongest part: 0.1 / 0.4 = 0.25 and 0.2 / 0.4 = 0.5.
    EXPECT_EQ(snow->child(0)->colour, (Colour{0.25f, 0.5f, 1}));
}

TEST_F(DriftTest, FlakesStayOverTheMapThatMovesBelowThem) {
    Node* map = root->add_child("map");
    // Without a drift of their own the flakes can move only with the map.
    drift->way = {};
    drift->Map = map;
    advance(0.1f);
    const Vec3 before = snow->child(3)->position;
    map->position = {12, -7};
    advance(0.1f);
    EXPECT_EQ(snow->child(3)->position, before + Vec3(12, -7));
}

}  // namespace
