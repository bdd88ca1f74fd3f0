/*
 * Checks the ground of a map: which cell a place belongs to, how layers of tiles and the figures
 * between them are drawn, and how a camera and fingers find places on it. Most tests set tiles or
 * figures in plain colours, have the screen draw itself into a picture file, and read single
 * pixels back as three digits. Others ask whether anything was drawn anew, or look straight into
 * the stamps, the pictures kept ready for drawing.
 */
#include "engine/ground.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include <cstring>
#include <thread>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/map_camera.h"
#include "engine/other_painters.h"
#include "engine/picture_files.h"
#include "engine/pixels.h"
#include "engine/screen.h"
#include "engine/stamps.h"
#include "engine/temporary_folder.h"
#include "engine/touch.h"

namespace {

TEST(Ground, EveryPlaceLiesInTheCellWhoseMiddleIsNearest) {
    const struct {
        Ground ground;
        // The low corner of a tilted cell is its lowest point: cell 5,2 has it at (5 - 2) * 0.5 =
        // 1.5 and (5 + 2) * 0.25 = 1.75, with the middle 0.25 higher.
        Cell cell;
        Vec2 low_corner, middle;
    } cases[] = {
        {{{1, 1}}, {-3, -2}, {-3, -2}, {-2.5f, -1.5f}},        {{{2, 1}}, {4, 0}, {8, 0}, {9, 0.5f}},
        {{{1, 0.5f}, true}, {0, 0}, {0, 0}, {0, 0.25f}},       {{{1, 0.5f}, true}, {5, 2}, {1.5f, 1.75f}, {1.5f, 2}},
        {{{1, 0.5f}, true}, {-1, 3}, {-2, 0.5f}, {-2, 0.75f}},
    };
    for (const auto& [ground, cell, low_corner, middle] : cases) {
        SCOPED_TRACE(testing::Message() << cell.x << " " << cell.y);
        EXPECT_EQ(ground.middle(cell), middle);
        EXPECT_EQ(ground.cell_at(middle), cell);
        // The step is steeper than the sides of a tilted cell, so it leads inside from the lowest
        // point of either kind.
        EXPECT_EQ(ground.cell_at(low_corner + Vec2{0.001f, 0.002f}), cell);
        EXPECT_NE(ground.cell_at(low_corner - Vec2{0.001f, 0.002f}), cell);
    }
}

// Cells of 40 points, in white that they tint; the middle of the screen is the lower corner of the cell 0 0.
struct GroundTest : testing::Test {
    TemporaryFolder folder;
    Screen screen{false};
    Node* root = add_scene().add_root("root");
    Node* map = root->add_child("Map");
    Node *floor = layer(Tiles::lie), *walls = layer(Tiles::stand), *fog = layer(Tiles::cover);

    GroundTest() {
        root->resize({1280, 720});
        map->ground->cell = {40, 40};
        fog->picture = Picture("White");
        fog->colour = {0, 0, 1, 1};
    }

    Node* layer(Tiles::Kind kind) {
        Node* layer = map->add_child();
        layer->tiles->kind = kind;
        return layer;
    }
    static Tile tile(Colour colour) { return {.picture = Picture("White"), .colour = colour}; }
    Node* stand(Vec2 feet, Colour colour) {
        Node* thing = map->add_child();
        thing->position = feet;
        thing->resize({20, 60});
        thing->picture = Picture("White");
        thing->colour = colour;
        return thing;
    }

    Surface shot_of(Screen& one) {
        EXPECT_TRUE(one.save_picture(folder / "shot.png"));
        return decode_picture(read_file(folder / "shot.png").value());
    }
    // "rgb", each from 0 to 9, at a place of the map.
    std::string at(Vec2 place) {
        const Surface shot = shot_of(screen);
        // Rows count downwards from the top and places upwards from the middle of a screen of 1280
        // by 720, four bytes to a pixel.
        const auto* pixel =
            static_cast<Uint8*>(shot->pixels) + int(360 - place.y) * shot->pitch + int(640 + place.x) * 4;
        std::string digits;
        // Rounds to the nearest digit: 255 becomes 9, and half light, 128, becomes (1152 + 127) /
        // 255 = 5.
        for (int i = 0; i < 3; ++i) digits += char('0' + (pixel[i] * 9 + 127) / 255);
        return digits;
    }
    std::string in_cell(Cell cell) { return at(map->ground->middle(cell)); }
};
constexpr Colour red{1, 0, 0, 1}, green{0, 1, 0, 1};

TEST_F(GroundTest, CellsAreSetTintedAndCleared) {
    const std::string nothing = in_cell({0, 0});
    floor->tiles->set({0, 0}, tile(red));
    floor->tiles->set({-7, 5}, tile(green));
    EXPECT_EQ(in_cell({0, 0}), "900");
    EXPECT_EQ(in_cell({-7, 5}), "090");
    EXPECT_EQ(in_cell({1, 0}), nothing);
    floor->tiles->clear({0, 0});
    EXPECT_EQ(in_cell({0, 0}), nothing);
    EXPECT_EQ(in_cell({-7, 5}), "090");
    // The layer's colour is multiplied with that of its tiles, so half of the green remains.
    floor->colour = {1, 0.5f, 1, 1};
    EXPECT_EQ(in_cell({-7, 5}), "050");
    floor->tiles->clear();
    EXPECT_EQ(in_cell({-7, 5}), nothing);
}

TEST_F(GroundTest, NothingShinesThroughABackdropHoweverMuchLiesOnIt) {
    root->picture = map->picture = Picture("White");
    map->colour = {0, 0, 0, 1};
    // Forty thin layers of black on an opaque black map: if blending took away any of the map's
    // opacity, the white root would show through.
    for (int i = 0; i < 40; ++i) layer(Tiles::lie)->tiles->set({0, 0}, tile({0, 0, 0, 0.1f}));
    EXPECT_EQ(in_cell({0, 0}), "000");
}

TEST_F(GroundTest, AStillGroundIsNotDrawnAgain) {
    for (int x = -20; x < 20; ++x) floor->tiles->set({x, x % 5}, tile(red));
    screen.draw();
    EXPECT_FALSE(screen.draw());
    floor->tiles->set({3, 3}, tile(red));
    // Setting a tile to what it already is counts as no change.
    EXPECT_FALSE(screen.draw());
    floor->tiles->set({3, 3}, tile(green));
    EXPECT_TRUE(screen.draw());
}

TEST_F(GroundTest, AWallCoversWhoStandsBehindIt) {
    walls->tiles->set({0, 0}, tile(green));  // its middle is 20 high
    // With 30 the hero is higher up than the wall's middle at 20 and thus behind it. With 10 he
    // comes in front.
    Node* hero = stand({20, 30}, red);
    EXPECT_EQ(at({20, 35}), "090");
    EXPECT_EQ(at({20, 50}), "900");
    hero->position = {20, 10};
    EXPECT_EQ(at({20, 35}), "900");
}

TEST_F(GroundTest, WhoStandsFurtherDownStandsInFront) {
    Node* near = stand({0, -10}, red);
    Node* far = stand({0, 10}, green);
    EXPECT_EQ(at({0, 0}), "900");
    // The places decide, not the order in which the figures were added.
    std::swap(near->position, far->position);
    EXPECT_EQ(at({0, 0}), "090");
}

TEST_F(GroundTest, FogHidesAllUntilItHasLifted) {
    floor->tiles->set({0, 0}, tile(green));
    for (int x = -9; x <= 9; ++x)
        for (int y = -9; y <= 9; ++y) fog->tiles->set({x, y}, tile(white));
    Node* enemy = stand({20, 20}, red);
    EXPECT_EQ(in_cell({0, 0}), "009");
    for (int x = -2; x <= 2; ++x)
        for (int y = -2; y <= 2; ++y) fog->tiles->clear({x, y});
    // Cleared fog fades over several frames, so a second passes before the look. It covers figures
    // as well as the floor.
    for (int frame = 0; frame < 10; ++frame) advance(0.1f);
    EXPECT_EQ(in_cell({0, 0}), "900");
    enemy->hide();
    EXPECT_EQ(in_cell({0, 0}), "090");
    EXPECT_EQ(in_cell({5, 5}), "009");
}

TEST_F(GroundTest, ACameraFollowsAndZooms) {
    floor->tiles->set({10, 10}, tile(red));
    Node* hero = stand(map->ground->middle({10, 10}), green);
    Node* eye = root->add_child("Camera");
    auto* camera = eye->add<MapCamera>();
    camera->Map = map;
    camera->Target = hero;
    // Half of the 720 points is 360, so 180 shows the map twice as large. The cell then reaches 40
    // from the middle: 35 is inside, 45 is not.
    eye->camera->half_height = 180;
    advance(0.1f);
    EXPECT_EQ(hero->world_position(), Vec3(0, 0));
    EXPECT_EQ(at({35, 35}), "900");
    EXPECT_NE(at({45, 45}), "900");
    for (Vec2 place : {Vec2{0, 0}, Vec2{100, -50}}) EXPECT_EQ(camera->on_screen(camera->on_map(place)), place);
    EXPECT_EQ(camera->on_map({20, 0}), hero->position.flat() + Vec2(10, 0));
}

// Only while it zooms it may show less.
TEST_F(GroundTest, WhatIsShownLargerIsSharpAgain) {
    for (int x = -9; x <= 9; ++x)
        for (int y = -9; y <= 9; ++y) floor->tiles->set({x, y}, tile((x + y) % 2 ? red : green));
    screen.draw();
    map->scale = {2.3f, 2.3f};
    // Sharpening is spread over several draws; after these the picture must be the same, byte for
    // byte, as that of a screen which never saw the smaller scale.
    for (int frame = 0; frame < 60; ++frame) screen.draw();
    Screen fresh(false);
    const Surface shown = shot_of(screen), wanted = shot_of(fresh);
    EXPECT_EQ(std::memcmp(shown->pixels, wanted->pixels, std::size_t(shown->pitch) * shown->h), 0);
}

TEST_F(GroundTest, WhoIsPaintedLargerIsSeenMeanwhile) {
    const Surface art = make_surface(100, 100);
    SDL_FillRect(art.get(), nullptr, SDL_MapRGBA(art->format, 255, 0, 0, 255));
    ASSERT_EQ(IMG_SavePNG(art.get(), (folder / "art.png").c_str()), 0);
    bundle_picture_bytes = [bytes = *read_file(folder / "art.png")](const std::string& name) {
        return name == "look_Axe" ? "red" : name == "painted_red" ? bytes : "";
    };
    const auto is_red = [](Stamps& stamps) {
        const Surface& seen = stamps.find({.picture = Picture("Axe")}, false)->surface;
        const SDL_Color c = row_of(*seen, seen->h / 2)[seen->w / 2];
        return c.r > 200 && c.g < 50;
    };
    Stamps far(*map->ground, 1), near(*map->ground, 4);
    // The first search only sets the painting going. Once that is done, what was kept meanwhile
    // has to be forgotten before the finished picture is found.
    is_red(far);
    wait_for_paintings();
    far.forget_unfinished();
    ASSERT_TRUE(is_red(far));

    std::promise<void> pause;
    const std::shared_future end = pause.get_future();
    // Gives each painter a job that lasts until the promise is kept, so nothing new can be painted
    // in between.
    for (unsigned painter = 0; painter < std::thread::hardware_concurrency(); ++painter)
        paint_elsewhere([end] { return end.wait(), Surface(); });
    // The larger size can't be ready, so what is red here must come from the smaller one painted
    // before.
    EXPECT_TRUE(is_red(near));
    // Has to come before the wait, which would otherwise never end.
    pause.set_value();
    wait_for_paintings();
}

TEST_F(GroundTest, FingersFindTheGroundAndWhoStandsOnIt) {
    // Gives the map something to be touched; the figure lies above it and is found first where
    // both are.
    map->picture = Picture("White");
    Node* hero = stand({100, 0}, red);
    EXPECT_EQ(node_at({-600, 300}), map);
    EXPECT_EQ(node_at({100, 20}), hero);
}

}  // namespace
