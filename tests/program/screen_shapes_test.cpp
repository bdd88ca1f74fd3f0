/*
 * Compares the main scene's layout across window sizes. Each node becomes a line of name, position
 * and size, so two layouts can be compared as lists and the first differing line told. One test
 * reshapes a running game and sets it against games built at that shape; the other checks that
 * pictures which cover the screen still do so in wider and higher windows.
 */
#include <gtest/gtest.h>

#include "engine/drift.h"
#include "engine/screen.h"
#include "engine/screen_size.h"
#include "engine/shown_nodes.h"
#include "main_scene.h"

static std::vector<std::string> places() {
    std::vector<std::string> all;
    for_each_node([&](Node& node) {
        if (node.parent() && node.parent()->get<Drift>()) return;  // is elsewhere in each frame
        std::string place = node.name;
        // Rounded to whole units, so tiny differences in floating point don't count as another
        // layout.
        for (const float number : {node.position.x, node.position.y, node.size().x, node.size().y})
            place += " " + std::to_string(std::lround(number));
        all.push_back(place);
    });
    return all;
}

static std::string first_difference(const std::vector<std::string>& one, const std::vector<std::string>& other) {
    // Stops at the end of the shorter list, so a missing or additional node shows up with one side
    // empty.
    const auto [a, b] = std::ranges::mismatch(one, other);
    if (a == one.end() && b == other.end()) return "";
    return (a == one.end() ? "" : *a) + " | " + (b == other.end() ? "" : *b);
}

// The screen's size outlasts a test, so it is put back for the next one.
struct ScreenShapes : testing::Test {
    ~ScreenShapes() override { fit_screen_to(1280, 720); }
};

// However it came to its shape.
TEST_F(ScreenShapes, WindowShowsWhatItWouldShowFromTheStart) {
    MainScene game;
    const auto resized = [&](int width, int height) {
        fit_screen_to(width, height);
        game.run(0.2f);
        return places();
    };
    // Measured from left to right in one running game, so high is reached by way of wide.
    const auto usual = resized(1280, 720), wide = resized(1600, 720), high = resized(960, 720);
    EXPECT_NE(first_difference(usual, wide), "");
    EXPECT_EQ(first_difference(usual, resized(2560, 1440)), "");
    // 1024 by 768 has the proportions of 960 by 720, 4 to 3, and so must give the same layout,
    // just as 2560 by 1440 matches 1280 by 720.
    for (const auto& [size, expected] : {std::pair(PixelSize{1600, 720}, wide), {{1024, 768}, high}}) {
        fit_screen_to(size.width, size.height);
        MainScene built;
        built.run(0.2f);
        EXPECT_EQ(first_difference(expected, places()), "");
    }
}

TEST_F(ScreenShapes, WhatCoversTheScreenCoversEveryWindow) {
    MainScene game;
    const auto covers = [](const Node& node) {
        return node.size().x >= screen_size.x && node.size().y >= screen_size.y;
    };
    // Gathered once, before the window changes. covers() reads the screen's size anew at each
    // call, so the same nodes are later measured against the new one.
    std::vector<Ref<Node>> backgrounds;
    for_each_node([&](Node& node) {
        if (node.picture && covers(node)) backgrounds.push_back(&node);
    });
    ASSERT_GT(backgrounds.size(), 50);
    for (const PixelSize window : {PixelSize{1600, 720}, {960, 720}}) {
        fit_screen_to(window.width, window.height);
        game.run(0.2f);
        for (auto& background : backgrounds) EXPECT_TRUE(covers(*background)) << background->name;
    }
}
