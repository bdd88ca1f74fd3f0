// Draws what lies in the cells of the dungeon: the rock by its depth, enemies, and lamps with their cables.
#include "dungeon/depth_bands.h"
#include "dungeon/dungeon_map.h"
#include "engine/random.h"
#include "heroes/hero_look.h"

namespace {

constexpr Cell entrance{0, 0}, first_cell{0, 1};
constexpr int floor_pictures = 7;  // of each kind of rock; they count from 1

// Rows of tiles go up, depths down.
Cell tile_of(Cell cell) { return {cell.x, -cell.y}; }
void set_tile(const Ref<Node>& layer, Cell cell, const Tile& tile) { layer->tiles->set(tile_of(cell), tile); }

// Below the fifth band the rock stays the same.
std::string rock_at(int depth) {
    constexpr const char* rocks[] = {"", "_green", "_blue", "_purple", "_red"};
    // Depth 30 lies in band 1 and gives "_green"; depth 500 lies in band 6, which is held at 4,
    // "_red".
    return rocks[std::min(band_of(depth), 4)];
}

Tile floor_tile(Cell cell, bool lit, int& picture) {
    // The reference leads into Array_PlaceImage, so a picture once drawn by lot is kept and the
    // floor doesn't change with each redraw. Numbers from 1 to 6 stay; others are drawn anew.
    if (picture < 1 || picture >= floor_pictures) picture = random_int(1, floor_pictures);
    const bool on_top = cell.y == 1 && cell.x != 0;
    // An unlit cell at depth 30 with picture 3 gets "Cave_green_3"; a lit one at depth 1, away
    // from column 0, gets "Cave_up_light_3".
    return {Picture("Cave" + (on_top ? "_up" : rock_at(cell.y)) + (lit ? "_light_" : "_") + std::to_string(picture))};
}

// Lighter than pure colours, which nobody sees on dark rock.
constexpr Colour blue_mark{0.35f, 0.55f, 1, 1}, red_mark{1, 0.3f, 0.25f, 1};

}  // namespace

std::string DungeonMap::wall_picture(int side, int depth, bool lit) {
    const std::string ridge = side == side_up || side == side_down ? "Ridge_flat" : "Ridge";
    const bool below = side == side_down;  // looks the same at every depth
    // At depth 150 a side wall is "Ridge_light_deep" when lit and "Ridge_purple" when not; a lower
    // wall is "Ridge_flat_light" or "Ridge_flat".
    if (lit) return ridge + (depth < 20 || below ? "_light" : "_light_deep");
    return ridge + (below ? "" : rock_at(depth));
}

void DungeonMap::draw_cell(Cell cell, bool marks_power) {
    // The arrays are indexed without a check, so the cell has to be on the map; RedrawAroundCell
    // filters its block for this.
    const int column = column_index(cell.x), depth = cell.y;
    const bool beaten = Array_Clear[column][depth], lit = Array_afkSetup[column][depth];
    set_tile(tilemapFloor, cell, floor_tile(cell, lit, Array_PlaceImage[column][depth]));
    const Picture enemy =
        beaten ? Picture() : picture_of("d_", Array_EnemyType[column][depth], Array_EnemyGrade[column][depth]);
    set_tile(tilemapObjects, cell, {.picture = enemy, .scale = {0.72f, 0.72f}});

    const int power = Array_EnemyPower[column][depth];
    // A lamp goes before a beaten cell's plate, and that before a mark. If none applies, the layer
    // keeps what it had.
    if (lit) {
        set_tile(tilemapButtons, cell, {.picture = Picture("Cave_lamp"), .colour = {1, 0.9f, 1, 1}});
        light_lamp(cell);
    } else if (beaten) {
        set_tile(tilemapButtons, cell, {.picture = Picture("Cave_place"), .colour = {1, 1, 1, 0.5f}});
    } else if (marks_power && (power == 1 || power == 2)) {
        set_tile(tilemapButtons, cell, {.picture = Picture("Cave_mark"), .colour = power == 1 ? blue_mark : red_mark});
    }
}

// The first cell's lamp lights it, too.
void DungeonMap::DrawEntrance() {
    const bool lit = value(Array_afkSetup, first_cell);
    set_tile(tilemapFloor, entrance, {Picture(lit ? "Cave_entrance_light" : "Cave_entrance")});
    if (!lit) return;
    // ConnectAllLamps reads this flag to lay a cable between the entrance and the first cell, so
    // it has to run after this.
    Array_afkSetup[0][0] = true;
    constexpr Vec2 moved{0, -0.15f};
    set_tile(tilemapButtons, entrance,
             {.picture = Picture("Cave_lamp"), .colour = {1, 0.9f, 0.85f, 1}, .moved = moved});
    light_lamp(entrance, moved);
}

void DungeonMap::light_lamp(Cell cell, Vec2 moved) {
    // The reference fills the cell's place in lights_, so drawing a cell again doesn't put a
    // second light on the first.
    Ref<Node>& light = lights_[cell];
    if (light || !Lamp_light) return;
    light = copy(Lamp_light, Lamp_light->parent());
    // The middle of the tile: cell {2, 3} is drawn at row -3, and its light stands at (2.5, -2.5).
    light->position = Vec2{float(cell.x) + 0.5f, 0.5f - float(cell.y)} + moved;
    light->show();
}

void DungeonMap::draw_map(Cells known) {
    for (auto& layer :
         {tilemapFloor, tilemapObjects, tilemapSmoothUp, tilemapSmoothRight, tilemapSmoothDown, tilemapSmoothLeft,
          tilemapWallsUp, tilemapWallsRight, tilemapWallsDown, tilemapWallsLeft, tilemapWires, tilemapButtons})
        layer->tiles->clear();
    // Emptying lights_ makes light_lamp create new lights for the cells drawn below.
    for (auto& [cell, light] : std::exchange(lights_, {})) light->destroy();
    // The entrance is left out because draw_cell would give it ordinary rock. It joins the list
    // afterwards, for its borders and cables.
    for (const Cell cell : known)
        if (cell != entrance && IsCellVisible(cell)) draw_cell(cell, true);
    known.push_back(entrance);
    DrawEntrance();
    draw_borders(known);
    ConnectAllLamps(known);
}

// Who comes into the light has no mark before the whole map is drawn again.
void DungeonMap::RedrawAroundCell(Cell middle) {
    Cells block;
    for (int x = middle.x - 1; x <= middle.x + 1; ++x)
        for (int y = middle.y - 1; y <= middle.y + 1; ++y)
            if (is_on_map({x, y})) block.push_back({x, y});
    // Cells of the block that aren't seen get no floor or enemy, but still go to draw_borders,
    // which clears their walls and edges.
    for (const Cell cell : block) {
        if (cell == entrance) {
            DrawEntrance();
        } else if (IsCellVisible(cell)) {
            draw_cell(cell, false);
        }
    }
    draw_borders(block);
    ConnectAllLamps(block);
}

void DungeonMap::ConnectAllLamps(const Cells& cells) {
    Cells changed = cells;
    const auto cables = [&](Cell cell) -> int& { return Array_CableMask[column_index(cell.x)][cell.y]; };
    // All masks are cleared before any is filled; in a single loop, a later cell would wipe the
    // bits that an earlier one gave it.
    for (const Cell cell : cells) cables(cell) = 0;
    for (const Cell cell : cells)
        for (int side = 0; side < 4 && value(Array_afkSetup, cell); ++side) {
            const Cell next = beside(cell, side);
            if (!value(Array_afkSetup, next) || is_walled(cell, side)) continue;
            // Cables to the right and down set bits 1 and 2, so the mask is 2 + 4 = 6 and the
            // picture "Cable_6". The right neighbour gets bit 3, worth 8, in return.
            cables(cell) |= 1 << side;
            cables(next) |= 1 << cell_sides[side].opposite;
            // The neighbour may lie outside the given cells, yet its mask has changed and its wire
            // has to be drawn again.
            changed.push_back(next);
        }
    for (const Cell cell : changed)
        set_tile(tilemapWires, cell, {cables(cell) ? Picture("Cable_" + std::to_string(cables(cell))) : Picture()});
}
