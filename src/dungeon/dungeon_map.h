// The map of the dungeon: what is known of each cell, and how it is drawn. A cell's x is its column, its y the depth.
#pragma once

#include "engine/engine.h"
#include "engine/ground.h"

// A value for each cell, [column's index][depth]. Columns left of the entrance are negative: theirs come last.
constexpr int widest_column = 127, dungeon_depths = 520;
constexpr int column_index(int column) { return column < 0 ? widest_column - column : column; }
template <class T>
using DungeonCells = std::array<std::array<T, dungeon_depths>, 270>;

// Up, to the right, down and to the left. A wall's code is the place of its side in this list and 1; a cable's bit is 1
// shifted by that place.
struct CellSide {
    int across, down, opposite;
};
inline constexpr CellSide cell_sides[] = {{0, -1, 2}, {1, 0, 3}, {0, 1, 0}, {-1, 0, 1}};
constexpr int side_up = 0, side_right = 1, side_down = 2, side_left = 3;

inline Cell beside(Cell cell, int side) { return {cell.x + cell_sides[side].across, cell.y + cell_sides[side].down}; }

struct DungeonMap {
    DungeonCells<bool> Array_Clear{};     // the enemy there is beaten
    DungeonCells<bool> Array_afkSetup{};  // a lamp stands there
    DungeonCells<int> Array_zoneType{};
    DungeonCells<int> Array_EnemyType{}, Array_EnemyGrade{};
    DungeonCells<int> Array_EnemyPower{};    // 1 is marked blue, 2 red
    DungeonCells<int> Array_Wall{};          // on which sides walls stand, 0 to 15; those above 4 only darken edges
    DungeonCells<int> Array_PlaceImage{};    // which of the floor's pictures lies there, from 1; 0 is none yet
    DungeonCells<int> Array_CableMask{};     // to which sides cables lead
    DungeonCells<bool> Array_PlaceCanSee{};  // for cells that are objects of their own

    int max_width_left = 0, max_width_right = 0, max_height = 0;  // the outermost columns and the depth known
    int deepest_row() const { return std::min(max_height, dungeon_depths - 1); }  // other answers tell the depth too

    static bool is_on_map(Cell cell);
    template <class T>
    static T value(const DungeonCells<T>& cells, Cell cell) {  // outside the map nothing is
        return is_on_map(cell) ? cells[column_index(cell.x)][cell.y] : T();
    }
    bool is_walled(Cell cell, int side) const;  // from either side
    bool IsCellVisible(Cell cell) const;        // lamps light their own cell, and those that no wall separates

    // The layers, from below.
    SCENE_NODES(tilemapFloor, tilemapObjects, tilemapSmoothUp, tilemapSmoothRight, tilemapSmoothDown, tilemapSmoothLeft,
                tilemapWallsUp, tilemapWallsRight, tilemapWallsDown, tilemapWallsLeft, tilemapWires, tilemapButtons)
    SCENE_NODES(Lamp_light)  // a copy lies over each lamp

    using Cells = std::vector<Cell>;
    void draw_map(Cells known);
    void RedrawAroundCell(Cell cell);
    static std::string wall_picture(int side, int depth, bool lit);

private:
    void draw_cell(Cell cell, bool marks_power);
    void DrawEntrance();
    void light_lamp(Cell cell, Vec2 moved = {});
    void draw_borders(const Cells& cells);
    bool has_wall(Cell cell, int side) const;
    bool is_edge(Cell cell, int side) const;  // dark rock or a wall lies beyond
    void ConnectAllLamps(const Cells& cells);

    std::unordered_map<Cell, Ref<Node>> lights_;
};
