/*
 * Makes a maze by carving ways from cell (0, 0) into cells not yet visited, so that no way closes
 * into a ring. CarveMaze also counts the steps from the start, and OpenMazeExit needs these
 * distances to pick the finish, so it has to run second.
 */
#include "labyrinth/maze_generator.h"

#include "engine/random.h"

static void RemoveWallBetween(MazeLayout& maze, Cell a, Cell b) {
    // A wall is kept once, by the upper or the right one of its two cells. Between (2, 3) and (2,
    // 4) it is the bottom of (2, 4).
    if (a.x == b.x) {
        maze.at(a.y > b.y ? a : b).wall_bottom = false;
    } else {
        maze.at(a.x > b.x ? a : b).wall_left = false;
    }
}

// Goes on at random, and back from where it can't.
static void CarveMaze(MazeLayout& maze) {
    std::vector<Cell> way;
    Cell current;
    maze.at(current).visited = true;
    do {
        std::vector<Cell> ahead;
        for (const auto [x, y] : {Cell{-1, 0}, {0, -1}, {1, 0}, {0, 1}})
            if (const Cell next{current.x + x, current.y + y}; maze.holds(next) && !maze.at(next).visited)
                ahead.push_back(next);
        if (ahead.empty()) {
            // After a step ahead way ends with current itself, so the first step back stays in
            // place and the next one really returns.
            current = way.back();
            way.pop_back();
            continue;
        }
        const Cell next = ahead[std::size_t(random_int(0, int(ahead.size())))];
        RemoveWallBetween(maze, current, next);
        maze.at(next).visited = true;
        maze.at(next).distance = maze.at(current).distance + 1;
        way.push_back(next);
        current = next;
    } while (!way.empty());
}

static Cell OpenMazeExit(MazeLayout& maze) {
    Cell best;
    const auto compare = [&](Cell cell) {
        if (maze.at(cell).distance > maze.at(best).distance) best = cell;
    };
    for (int x = 0; x < maze.width; ++x) compare({x, maze.height - 2}), compare({x, 0});
    for (int y = 0; y < maze.height; ++y) compare({maze.width - 2, y}), compare({0, y});
    // A finish in row 0 or column 0 opens no wall.
    if (best.x > 0 && best.y > 0) {
        if (best.x == maze.width - 2) {
            maze.at({best.x + 1, best.y}).wall_left = false;
        } else {
            maze.at({best.x, best.y + 1}).wall_bottom = false;
        }
    }
    return best;
}

MazeLayout GenerateMaze(int width, int height) {
    // lay_ground and build_walls return at once when they get this empty layout.
    if (width < 2 || height < 2 || width + height < 5) return {};
    MazeLayout maze{width, height, std::vector<MazeCell>(std::size_t(width * height)), {}};
    for (int x = 0; x < width; ++x) maze.at({x, height - 1}).wall_left = false;
    for (int y = 0; y < height; ++y) maze.at({width - 1, y}).wall_bottom = false;
    CarveMaze(maze);
    maze.finish = OpenMazeExit(maze);
    return maze;
}
