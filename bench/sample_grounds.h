// Grounds as large as the game's: a maze of 12 x 12 rooms by the sea, and a dungeon.
#pragma once

#include "engine/engine.h"
#include "engine/ground.h"
#include "engine/map_camera.h"
#include "engine/random.h"

// Builds random tile maps in a scene of their own, which is unloaded when the object dies. The
// base makes the map and a camera bound to it; the maze and the dungeon then add their layers as
// children of the map and fill them in their constructors. Members are initialised in the order of
// declaration, after the base, so the map exists before the first layer, and moving a layer's
// declaration changes the order of the map's children. Pictures, turns and layout come from the
// random generator, so an added or moved random call changes what a given seed builds.
struct SampleGround {
    Scene& scene = add_scene("ground");
    Node* root = scene.add_root("root");
    Node *map = root->add_child("Map"), *camera = root->add_child("Camera");

    SampleGround() {
        root->resize({1280, 720});
        map->ground->cell = {1, 1};
        camera->add<MapCamera>()->Map = map;
    }
    ~SampleGround() {
        unload_scene(&scene);
        advance(0);
    }
    Node* layer(Tiles::Kind kind) {
        Node* layer = map->add_child();
        layer->tiles->kind = kind;
        return layer;
    }
    // The upper end of random_int is excluded, so a count of 4 picks a name ending in _1 to _4.
    static Picture any(const std::string& row, int count) {
        return Picture(row + "_" + std::to_string(random_int(1, count + 1)));
    }
    static float any_turn() { return float(random_int(-10, 10)); }
};

struct SampleMaze : SampleGround {
    // Twelve rooms of 5 cells make 60. Wall lines lie on multiples of 5, so cells 0 to 59 are
    // inside and the line at 60 only closes the maze.
    static constexpr int side = 5, border = 12 * side;
    Node *floor = layer(Tiles::lie), *things = layer(Tiles::lie), *walls = layer(Tiles::stand),
         *fog = layer(Tiles::cover);
    Node* hero = nullptr;

    explicit SampleMaze(const std::string& weather) {
        map->ground->cell = {1, 0.5f};
        map->ground->isometric = true;
        map->picture = Picture("Sea_" + weather);
        fog->picture = Picture("Fog_" + weather);
        for (int x = -3; x <= border + 3; ++x)
            for (int y = -3; y <= border + 3; ++y) {
                // The closing lines at 60 are not inside, yet walls stand on them, so they get
                // floor in place of water.
                const bool land = is_inside({x, y}) || x == border || y == border;
                floor->tiles->set(
                    {x, y}, {.picture = any((land ? "Floor_" : "Water_") + weather, 6), .turn = land ? any_turn() : 0});
                if (is_inside({x, y}) && chance(25)) things->tiles->set({x, y}, {any("Decoration_" + weather, 14)});
                fog->tiles->set({x, y}, {fog->picture});
            }
        for (int x = 0; x <= border; x += side)
            for (int y = 0; y <= border; y += side)
                for (Cell way : {Cell{1, 0}, Cell{0, 1}})
                    if (x % border == 0 || y % border == 0 || chance(50))
                        for (int i = 0; i <= side; ++i) {
                            // Counting to side inclusive covers both corners: a wall from x = 5
                            // fills cells 5 to 10, and neighbouring walls overwrite each other's
                            // corner.
                            const Cell at{x + way.x * i, y + way.y * i};
                            if (at.x <= border && at.y <= border)
                                walls->tiles->set(at, {.picture = any("Wall_" + weather, 4), .turn = any_turn()});
                        }
        for (int i = 0; i < 60; ++i) {
            const Picture tree = any("Tree_" + weather, 3);
            // Offsets 2 and 3 keep trees off the wall lines: x is one of 2, 7 and so on to 57, y
            // one of 3, 8 and so on to 58. Two trees may share a place. The factor 48 cancels the
            // scale that add gives.
            add(map->ground->middle({random_int(0, 12) * side + 2, random_int(0, 12) * side + 3}), tree,
                tile_size(tree) * 48);
        }
        hero = add({0, 1.5f}, Picture("Disc"), {52, 52});
        camera->camera->half_height = 7.5f;
        camera->get<MapCamera>()->Target = hero;
    }

    static bool is_inside(Cell at) { return at.x >= 0 && at.y >= 0 && at.x < border && at.y < border; }
    // Its feet are where it stands.
    Node* add(Vec2 place, Picture picture, Vec2 size) {
        Node* thing = map->add_child();
        thing->position = place;
        // Sizes are given in 48ths of a map unit, so the hero's 52 makes a little more than one
        // unit.
        thing->scale = {1 / 48.f, 1 / 48.f};
        Node* image = thing->add_child();
        image->picture = picture;
        image->resize(size);
        // Raising the image by half its height puts its lower edge at the thing's place.
        image->position.y = size.y / 2;
        return thing;
    }
    // Clears a square of fog, not a circle: a vision of 2 opens 5 x 5 cells.
    void see(Cell around, int vision) {
        for (int x = -vision; x <= vision; ++x)
            for (int y = -vision; y <= vision; ++y) fog->tiles->clear({around.x + x, around.y + y});
    }
};

// All cells of so many columns to each side of the entrance, and so many rows.
struct SampleDungeon : SampleGround {
    Node *floor = layer(Tiles::lie), *enemies = layer(Tiles::lie), *marks = layer(Tiles::lie);
    // The index is the side in both arrays: 0 above, 1 right, 2 below, 3 left. The arrays
    // on_border, ways and turns keep the same order and must change together.
    std::array<Node*, 4> shades = one_a_side(), ridges = one_a_side();
    Node *cables = layer(Tiles::lie), *lamps = layer(Tiles::lie);

    SampleDungeon(int columns, int rows) {
        map->picture = Picture("Deep_rock");
        for (Node* shade : shades) shade->colour = {0.043f, 0.043f, 0.043f, 1};
        camera->position = {0.5f, -1.5f};
        camera->camera->half_height = 3;
        // The entrance and the cell below it are lit from the start. The set drops repeated picks,
        // so fewer than a fifth of columns * rows may be added.
        std::set<std::pair<int, int>> lit{{0, 0}, {0, 1}};
        for (int i = 0; i < columns * rows / 5; ++i)
            lit.insert({random_int(-columns, columns + 1), random_int(2, rows + 1)});
        // Row 0 holds the entrance alone; the other rows run from -columns to columns.
        for (int y = 0; y <= rows; ++y)
            for (int x = y ? -columns : 0; x <= (y ? columns : 0); ++x) {
                const auto is_lit = [&](int right, int down) { return lit.contains({x + right, y + down}); };
                // The top border leaves out x = 0, so no border edge closes the way down from the
                // entrance.
                const bool light = is_lit(0, 0),
                           on_border[] = {y == 1 && x != 0, x == columns, y == rows, x == -columns};
                // Rows are counted downwards while the map's y grows upwards.
                const Cell at{x, -y};
                const std::string zone = y < 2      ? "_up"
                                         : y <= 20  ? ""
                                         : y <= 60  ? "_green"
                                         : y <= 120 ? "_blue"
                                         : y <= 200 ? "_purple"
                                                    : "_red";
                floor->tiles->set(
                    at, {y ? any("Cave" + zone + (light ? "_light" : ""), 5) : Picture("Cave_entrance_light")});
                if (light) {
                    lamps->tiles->set(at, {Picture("Cave_lamp")});
                    // The cable's number adds up its lit neighbours: 1 above, 2 right, 4 below, 8
                    // left. The entrance has only the lit cell below it and gets Cable_4.
                    cables->tiles->set(at, {Picture("Cable_" + std::to_string(is_lit(0, -1) + 2 * is_lit(1, 0) +
                                                                              4 * is_lit(0, 1) + 8 * is_lit(-1, 0)))});
                } else if (chance(60)) {
                    constexpr const char* names[] = {"Angel", "Meduza", "RedDragon", "ZagrobUjas", "BlackDragon"};
                    enemies->tiles->set(
                        at, {.picture = any(std::string("d_") + names[random_int(0, 5)], 3), .scale = {0.7f, 0.7f}});
                    marks->tiles->set(at,
                                      {.picture = Picture("Cave_mark"),
                                       .colour = chance(70) ? Colour{0.3f, 0.5f, 1, 1} : Colour{1, 0.3f, 0.25f, 1}});
                } else {
                    marks->tiles->set(at, {.picture = Picture("Cave_place"), .colour = {1, 1, 1, 0.5f}});
                }
                constexpr Vec2 ways[] = {{0, 1}, {1, 0}, {0, -1}, {-1, 0}};
                constexpr float turns[] = {-90, 180, 90, 0};
                for (int side = 0; side < 4; ++side) {
                    const bool wall = chance(8);
                    // A border always gets a dark edge, but a ridge needs a wall drawn by chance.
                    // Each cell draws for its own sides, so two neighbours may disagree about the
                    // side they share.
                    if (wall || on_border[side])
                        shades[side]->tiles->set(at, {.picture = Picture("Cave_edge"),
                                                      .moved = ways[side] * 0.425f,
                                                      .turn = turns[side],
                                                      .scale = {0.15f, 1}});
                    const std::string ridge = side % 2 ? "Ridge" : "Ridge_flat";
                    if (wall)
                        ridges[side]->tiles->set(
                            at, {.picture = Picture(ridge + (light ? "_light" : "")), .moved = ways[side] * 0.435f});
                }
            }
    }

private:
    std::array<Node*, 4> one_a_side() {
        return {layer(Tiles::lie), layer(Tiles::lie), layer(Tiles::lie), layer(Tiles::lie)};
    }
};
