// A maze in which one way alone leads from any cell to any other, dealt anew for each run.
#pragma once

#include <vector>

#include "engine/ground.h"

// Its other two walls are those of the cells to the right and above.
struct MazeCell {
    bool wall_left = true, wall_bottom = true;
    bool visited = false;
    int distance = 0;  // steps from the cell 0 0
};

// The last column and row only close the maze on the right and above.
struct MazeLayout {
    int width = 0, height = 0;
    std::vector<MazeCell> cells;
    Cell finish;  // the cell at the border that is farthest from 0 0

    MazeCell& at(Cell cell) { return cells[std::size_t(cell.y * width + cell.x)]; }
    const MazeCell& at(Cell cell) const { return cells[std::size_t(cell.y * width + cell.x)]; }
    bool holds(Cell cell) const { return cell.x >= 0 && cell.y >= 0 && cell.x < width - 1 && cell.y < height - 1; }

    bool left(Cell cell) const { return at(cell).wall_left; }
    bool bottom(Cell cell) const { return at(cell).wall_bottom; }
    bool right(Cell cell) const { return left({cell.x + 1, cell.y}); }
    bool top(Cell cell) const { return bottom({cell.x, cell.y + 1}); }
    bool is_dead_end(Cell cell) const { return left(cell) + bottom(cell) + right(cell) + top(cell) >= 3; }
};

MazeLayout GenerateMaze(int width, int height);  // empty when there isn't room for two cells
