// The maze's ground: floor, sea, decorations, walls and the fog over all of it.
#include "engine/contacts.h"
#include "engine/random.h"
#include "engine/scene_files.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/level_builder.h"

// Paints the tiles of land, sea, decorations and fog and puts up solid walls, all from a maze
// layout that must be finished before. One maze cell covers width_cube by height_cube tiles, and
// these two numbers turn cells into tiles and back. lay_ground goes over the tiles and passes land
// on to decorate, while build_walls goes over the cells and passes each stretch on to build_wall.
// The weather found in the constructor picks the pictures for all of them.
static float any_turn() { return float(random_int(-10, 10)); }

LevelBuilder::LevelBuilder(TileMapGrid& run) : run_(run), maze_(run.maze), ground_(*run.Scene_Lab->ground) {
    static constexpr std::array<const char*, 3> weathers{"grass", "winter", "fire"};
    if (const char* weather = at(weathers, Labyrinth::SelectedWeather - 1)) weather_ = weather;
}

Picture LevelBuilder::any(const char* row, int first, int last) const {
    if (weather_.empty()) return {};
    // random_int stops before its upper bound, hence last + 1. In winter, Floor_ with 1 and 6
    // gives Floor_winter_1 up to Floor_winter_6.
    return Picture(row + weather_ + "_" + std::to_string(random_int(first, last + 1)));
}

Vec2 LevelBuilder::corner(int x, int y) const { return ground_.middle({x, y}) - Vec2{0, ground_.cell.y / 2}; }

Node& LevelBuilder::add(const char* piece, Vec2 place) {
    Node& made = *add_piece(piece, run_.Scene_Lab);
    made.position = place;
    return made;
}

void LevelBuilder::lay_ground() {
    constexpr int shore = 3;  // tiles of shallow water around the land
    if (maze_.cells.empty()) return;
    run_.Scene_Lab->picture = Picture("Sea_" + weather_);
    run_.Fog->picture = Picture("Fog_" + weather_);
    // With 11 cells of 6 tiles the border is 60: land from 0 to 60, water from -3 to -1 and from
    // 61 to 63.
    const int border = run_.width_cube * (maze_.width - 1);
    for (int x = -shore; x <= border + shore; ++x)
        for (int y = -shore; y <= border + shore; ++y) {
            const auto [low, high] = std::minmax(x, y);
            const bool is_land = low >= 0 && high <= border;
            if (is_land) {
                run_.grid->tiles->set(
                    {x, y}, {.picture = any("Floor_", 1, 6), .moved = {0, random_float(0, 0.1f)}, .turn = any_turn()});
            } else {
                run_.grid->tiles->set({x, y}, {any("Water_", 1, 6)});
            }
            // Without the check against the border, cell.x + 1 in decorate would leave the maze.
            if (is_land && high < border) decorate({x, y});
            run_.Fog->tiles->set({x, y}, {run_.Fog->picture});
        }
}

// Not under walls, which lie half a cell further up and to the right.
void LevelBuilder::decorate(Cell tile) {
    const int last = run_.width_cube - 1;
    const Cell cell{tile.x / run_.width_cube, tile.y / run_.height_cube}, next{cell.x + 1, cell.y};
    const int x = tile.x % run_.width_cube, y = tile.y % run_.height_cube;
    // Walls of the next cell and of the one below it count too, as they reach the corner tiles.
    // cell.y > 0 has to stand before the lookup at cell.y - 1.
    const bool under_wall = (maze_.bottom(cell) && y == 0) || (maze_.right(cell) && x == last) ||
                            (maze_.bottom(next) && x == last && y <= 1) || (maze_.left(cell) && x == 0 && y == 0) ||
                            (cell.y > 0 && maze_.left({next.x, cell.y - 1}) && x == last && y == 0);
    if (under_wall) return;
    struct Kind {
        int percent, first, last;
    };
    static constexpr std::array<Kind, 3> of_fire{{{20, 4, 5}, {5, 6, 7}, {5, 8, 10}}};
    static constexpr std::array<Kind, 2> of_others{{{5, 1, 3}, {25, 4, 10}}};
    const auto lay = [&](const Kind& kind) {
        if (!chance(kind.percent)) return;
        run_.decoration->tiles->set(tile,
                                    {.picture = any("Decoration_", kind.first, kind.last), .moved = {0.5f, 0.5f}});
    };
    const bool fire = weather_ == "fire";
    for (const Kind& kind : fire ? std::span<const Kind>(of_fire) : of_others) lay(kind);
    if ((!maze_.bottom(cell) || y != 1) && (!maze_.left(cell) || x != 0)) lay(fire ? Kind{3, 1, 3} : Kind{3, 12, 14});
}

// One tile wide and solid. Both ends belong to it.
void LevelBuilder::build_wall(Cell from, Cell to) {
    for (int x = from.x; x <= to.x; ++x)
        for (int y = from.y; y <= to.y; ++y)
            run_.grid_wall->tiles->set({x, y}, {.picture = any("Wall_", 1, 4), .turn = any_turn()});
    Node& wall = *run_.Walls->add_child("Wall");
    wall.tag = "wall";
    Shape& shape = *wall.add<Shape>();
    shape.solid = true;
    // The outline takes corners of the tiles just past the end, so that it encloses the last tile
    // too: a wall from 1 to 6 runs from corner 1 to corner 7.
    for (const Vec2 end :
         {corner(from.x, from.y), corner(to.x + 1, from.y), corner(to.x + 1, to.y + 1), corner(from.x, to.y + 1)})
        shape.polygon.insert(shape.polygon.end(), {end.x, end.y});
}

void LevelBuilder::build_walls() {
    if (maze_.cells.empty()) return;
    const int across = run_.width_cube, up = run_.height_cube;
    for (int x = 0; x < maze_.width - 1; ++x)
        for (int y = 0; y < maze_.height - 1; ++y) {
            const Cell low{x * across + 1, y * up + 1};
            // Where two walls end at one corner it is filled.
            const bool meets = x > 0 && maze_.bottom({x - 1, y + 1});
            // With 6 tiles to a cell, the left wall of cell (1, 0) covers y from 1 to 6. If the
            // bottom wall of cell (0, 1) ends beside it, at (6, 7), it goes on to 7 and fills the
            // corner tile (7, 7).
            if (maze_.left({x, y})) build_wall(low, {low.x, low.y + up - !meets});
            if (maze_.bottom({x, y})) build_wall(low, {low.x + across - 1, low.y});
        }
    // The loops stop before the last column and row, so the two far sides are built here, whole,
    // whatever the layout says of them.
    const int border_x = across * (maze_.width - 1) + 1, border_y = up * (maze_.height - 1) + 1;
    build_wall({1, border_y}, {border_x, border_y});
    build_wall({border_x, 1}, {border_x, border_y});
}
