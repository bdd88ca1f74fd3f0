// Walls between the cells of the dungeon, how far lamps shine past them, and the shade at the edges of what is seen.
#include "dungeon/dungeon_map.h"

namespace {

// The sides on which a wall's code darkens the edge, a bit each.
int dark_sides(int code) {
    // Each bit is 1 shifted by the side's index, which is how is_edge reads it.
    constexpr int up = 1, right = 2, down = 4, left = 8;
    // Indexed by the wall's code, which must lie between 0 and 15. Code 5, for instance, gives
    // right | left, or 10: bits 1 and 3.
    constexpr int sides[] = {0,
                             up,
                             right,
                             down,
                             left,
                             right | left,
                             up | right,
                             up | down | left,
                             up | down | left,
                             up | right,
                             right | down | left,
                             up | down | left,
                             up | right | down,
                             right | down | left,
                             up | right | left,
                             up | right | down | left};
    return sides[code];
}

// Depths count downwards while y on the map goes up, hence the minus.
Vec2 towards(int side) { return {float(cell_sides[side].across), float(-cell_sides[side].down)}; }

Tile ridge_tile(int side, const std::string& name) {
    const Picture picture(name);
    const Vec2 size = tile_size(picture), way = towards(side);
    // Pushes the picture from the middle of the cell until it touches the border. One 0.2 wide
    // moves by (1 - 0.2) / 2 = 0.4, so its outer edge lies at 0.5.
    return {.picture = picture, .moved = {way.x * (1 - size.x) / 2, way.y * (1 - size.y) / 2}};
}

Tile edge_tile(int side) {
    constexpr float turns[] = {-90, 180, 90, 0};  // the picture's dark side is its left one
    // The strip is 0.15 wide, so its middle lies 0.5 - 0.075 = 0.425 from the cell's.
    return {.picture = Picture("Cave_edge"), .moved = towards(side) * 0.425f, .turn = turns[side], .scale = {0.15f, 1}};
}

}  // namespace

bool DungeonMap::is_on_map(Cell cell) {
    return cell.x >= -widest_column && cell.x <= widest_column && cell.y >= 0 && cell.y < dungeon_depths;
}

bool DungeonMap::is_walled(Cell cell, int side) const {
    // A wall may be noted in either of the two cells, so both are asked. Codes above 4 never match
    // here; they only darken edges through dark_sides.
    return value(Array_Wall, cell) == side + 1 ||
           value(Array_Wall, beside(cell, side)) == cell_sides[side].opposite + 1;
}

bool DungeonMap::IsCellVisible(Cell cell) const {
    if (cell.x == 0 && (cell.y == 0 || cell.y == 1)) return true;
    // The way in and the first cell are already answered above; nothing else at depth 0 is ever
    // seen.
    if (cell.y < 1 || !is_on_map(cell)) return false;
    if (value(Array_afkSetup, cell)) return true;
    // A lamp reaches just the cells at its four sides, and not through a wall noted on either side
    // of the border.
    for (int side = cell.y == 1 ? side_right : side_up; side <= side_left; ++side)  // the entrance lights nothing
        if (value(Array_afkSetup, beside(cell, side)) && !is_walled(cell, side)) return true;
    return false;
}

// The map ends in walls at its top and sides, but for the way in.
bool DungeonMap::has_wall(Cell cell, int side) const {
    // At the top, the first cell alone is open upwards, unless its own code is 1.
    if (side == side_up && cell.y == 1) return cell.x != 0 || value(Array_Wall, cell) == side_up + 1;
    if (side == side_right && cell.x == widest_column) return true;
    if (side == side_left && cell.x == -widest_column) return true;
    return is_walled(cell, side);
}

bool DungeonMap::is_edge(Cell cell, int side) const {
    if (side == side_up && cell.y == 1) return cell.x != 0;
    const Cell next = beside(cell, side);
    const int own = dark_sides(value(Array_Wall, cell)), others = dark_sides(value(Array_Wall, next));
    // Shifts bind tighter than & and & tighter than ||. Own code 3 gives 4, and 4 >> 2 & 1 is 1,
    // so the lower edge is dark.
    return !IsCellVisible(next) || own >> side & 1 || others >> cell_sides[side].opposite & 1;
}

void DungeonMap::draw_borders(const Cells& cells) {
    const Ref<Node> walls[] = {tilemapWallsUp, tilemapWallsRight, tilemapWallsDown, tilemapWallsLeft};
    const Ref<Node> edges[] = {tilemapSmoothUp, tilemapSmoothRight, tilemapSmoothDown, tilemapSmoothLeft};
    for (const Cell cell : cells) {
        const bool seen = IsCellVisible(cell), lit = value(Array_afkSetup, cell);
        const Cell tile{cell.x, -cell.y};
        for (int side = 0; side < 4; ++side) {
            const bool wall = seen && has_wall(cell, side), edge = seen && is_edge(cell, side);
            // Unseen cells and sides without a wall get an empty tile, which wipes what an earlier
            // drawing left there.
            walls[side]->tiles->set(tile, wall ? ridge_tile(side, wall_picture(side, cell.y, lit)) : Tile());
            edges[side]->tiles->set(tile, edge ? edge_tile(side) : Tile());
        }
    }
}
