/*
 * Draws a small scene and checks that a frame is redrawn only when something changed, and then
 * looks just like one drawn from nothing. The fixture draws once, so each test starts from a
 * screen that is up to date. Tests then change nodes, draw again and compare saved pictures, or
 * read single pixels. The last test drives a canvas directly, without scene or screen.
 */
#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/colour_filter.h"
#include "engine/engine.h"
#include "engine/files.h"
#include "engine/picture_files.h"
#include "engine/pixels.h"
#include "engine/screen.h"
#include "engine/temporary_folder.h"

namespace {

struct CanvasTest : testing::Test {
    TemporaryFolder folder;
    Screen screen{false};
    Node* root = add_scene().add_root("root");
    // The members below call add, which needs root, so root must be declared before them. Later
    // children lie in front of earlier ones.
    Node* list = add("List_back", {-200, 0}, {600, 300});
    Node* hero = add("b_Angel_1", {-180, 100}, {150, 200});
    Node* sign = add("Button", {300, 200}, {200, 60});
    Node* turned = add("White", {0, -100}, {300, 40});
    Node* window = add("Shade", {}, {1280, 720});
    Node* other_window = add("Shade", {}, {1280, 720});

    CanvasTest() {
        root->resize({1280, 720});
        root->picture = Picture("Background_Main");
        turned->rotation.z = 30;
        sign->text = "Play";
        window->hide(), other_window->hide();
        screen.draw();
    }
    Node* add(const std::string& picture, Vec2 place, Vec2 size) {
        Node* node = root->add_child(picture);
        node->picture = Picture(picture);
        node->position = place;
        node->resize(size);
        return node;
    }
    Surface shot_of(Screen& one) {
        EXPECT_TRUE(one.save_picture(folder / "shot.png"));
        return decode_picture(read_file(folder / "shot.png").value());
    }
    // The largest difference between what the screen shows and what a new one, drawn whole, does.
    int difference() {
        Screen fresh(false);
        const Surface shown = shot_of(screen), wanted = shot_of(fresh);
        int most = 0;
        // Compares byte by byte, so a difference in a single colour channel counts.
        for (int i = 0; i < shown->pitch * shown->h; ++i)
            most = std::max(most,
                            std::abs(static_cast<Uint8*>(shown->pixels)[i] - static_cast<Uint8*>(wanted->pixels)[i]));
        return most;
    }
};

TEST_F(CanvasTest, AStillScreenIsNotDrawnAgain) {
    // Nothing has changed since the fixture drew the scene.
    EXPECT_FALSE(screen.draw());
    sign->text = "Stop";
    EXPECT_TRUE(screen.draw());
    EXPECT_FALSE(screen.draw());
}

TEST_F(CanvasTest, WhatChangesLeavesNoTrace) {
    // The changes build on each other, so their order matters: each starts from the scene and the
    // frame that the one before left.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"moved", [&] { hero->position.x += 7; }},
        {"two far apart", [&] { hero->position.y -= 30, sign->position.x += 20; }},
        {"turned", [&] { turned->rotation.z = 75; }},
        {"gone", [&] { hero->hide(); }},
        {"in front", [&] { hero->show(), turned->set_sibling_index(0); }},
        {"seen through", [&] { sign->opacity = 0.5f; }},
        {"partly outside",
         [&] {
             // The scene's origin is its middle, so this puts the sign's centre on a corner of the
             // screen, with three quarters of it outside.
             sign->position = {640, 360};
         }},
        {"another text", [&] { sign->text = "Stop"; }},
        {"behind all", [&] { root->picture = Picture("Background_Shop"); }},
        {"a window that comes into view", [&] { window->show(), window->opacity = 0.4f; }},
        {"a window", [&] { window->opacity = 1; }},
        {"moved beneath it", [&] { hero->position.x += 61; }},
        {"a window over it", [&] { other_window->show(); }},
        {"moved beneath both", [&] { hero->position.y -= 33; }},
        {"one window less", [&] { other_window->hide(); }},
        {"in front of the window",
         [&] {
             // An index past the last child puts the sign in front of both windows.
             sign->set_sibling_index(9), sign->position = {100, 50};
         }},
        {"no window", [&] { window->hide(); }},
    };
    for (auto& [what, change] : changes) {
        change();
        EXPECT_TRUE(screen.draw()) << what;
        // Two steps of 255 are allowed for rounding.
        EXPECT_LE(difference(), 2) << what;
    }
}

TEST_F(CanvasTest, WhatLiesBeneathAWindowIsGreyAndOutOfFocus) {
    root->picture = Picture("White");
    root->colour = {0, 1, 0};
    for (Node* node : {list, hero, sign, turned}) node->hide();
    Node* line = add("White", {}, {4, 720});
    line->colour = {0, 0, 0};
    // Moved to the back, so that the window covers the line too.
    line->set_sibling_index(0);
    struct Seen {
        int colour, edge;  // how much the green stands out, and the line from what is beside it
    };
    // Samples the middle row at x = 100, on plain green, and at x = 640, on the black line.
    // Without a window both measures are 255 - 0 = 255.
    const auto look = [&] {
        const Surface shot = shot_of(screen);
        const auto at = [&](int x) { return row_of(*shot, 360)[x]; };
        return Seen{at(100).g - at(100).r, at(100).g - at(640).g};
    };
    const Seen before = look();
    EXPECT_EQ(before.colour, 255);
    EXPECT_EQ(before.edge, 255);
    window->show();
    const Seen behind = look();
    // Grey has nearly equal red and green. The blur spreads the thin line out, so it stands out
    // far less but hasn't vanished.
    EXPECT_LT(std::abs(behind.colour), 20);
    EXPECT_LT(behind.edge, 40);
    EXPECT_GT(behind.edge, 0);
}

TEST(Canvas, ANewPictureInThePlaceOfAGoneOneIsDrawn) {
    const Surface screen = make_surface(8, 8), picture = make_surface(8, 8);
    const Sdl<SDL_Renderer> renderer(SDL_CreateSoftwareRenderer(screen.get()));
    Canvas canvas(renderer.get());
    const SDL_Color white{255, 255, 255, 255};
    const SDL_Vertex corners[] = {
        {{0, 0}, white, {0, 0}}, {{8, 0}, white, {1, 0}}, {{8, 8}, white, {1, 1}}, {{0, 8}, white, {0, 1}}};
    // Each texture is destroyed at the end of its round, and the next may get the same address.
    // With equal corners too, a canvas that compared addresses alone would take the frame for
    // unchanged. A hundred rounds make such a reuse likely.
    for (int i = 0; i < 100; ++i) {
        const Sdl<SDL_Texture> texture = make_texture(renderer.get(), picture);
        canvas.begin_frame(8, 8);
        canvas.add(texture.get(), corners);
        EXPECT_TRUE(canvas.end_frame());
    }
}

}  // namespace
