/*
 * Holds generated mazes against a search of its own: walk() spreads from the cell 0 0 through the
 * open sides and counts steps without looking at the stored distances. Five hundred seeds must
 * give mazes in which every cell is reached by a single way and the finish is as far off as a
 * border cell can be. The last test scripts the random choice and follows the smallest maze by
 * hand.
 */
#include "labyrinth/maze_generator.h"

#include <queue>

#include "engine/random.h"

namespace {

// In the order of closed[] in walk(): left, bottom, right, top.
constexpr std::array<Cell, 4> ways{{{-1, 0}, {0, -1}, {1, 0}, {0, 1}}};

// Steps from the cell 0 0, by cell.
std::map<std::pair<int, int>, int> walk(const MazeLayout& maze) {
    std::map<std::pair<int, int>, int> steps{{{0, 0}, 0}};
    std::queue<Cell> next({{0, 0}});
    for (; !next.empty(); next.pop()) {
        const Cell at = next.front();
        const bool closed[] = {maze.left(at), maze.bottom(at), maze.right(at), maze.top(at)};
        for (std::size_t i = 0; i < ways.size(); ++i) {
            const Cell beside{at.x + ways[i].x, at.y + ways[i].y};
            // try_emplace() takes a cell only the first time, so each is queued once; the queue
            // goes by distance, so that first time is also the shortest way.
            if (!closed[i] && maze.holds(beside) &&
                steps.try_emplace({beside.x, beside.y}, steps[{at.x, at.y}] + 1).second)
                next.push(beside);
        }
    }
    return steps;
}

TEST(MazeGenerator, OneWayAloneLeadsToEveryCell) {
    for (int seed = 0; seed < 500; ++seed) {
        seed_random(std::uint64_t(seed));
        const MazeLayout maze = GenerateMaze(13, 13);
        const auto steps = walk(maze);
        // The sizes count an extra row and column for the outer walls, so 13 by 13 leaves 12 * 12
        // = 144 cells.
        ASSERT_EQ(steps.size(), 144);
        int opened = 0, farthest = 0;
        for (auto& [cell, distance] : steps) {
            const Cell at{cell.first, cell.second};
            ASSERT_EQ(maze.at(at).distance, distance);
            opened += (at.x > 0 && !maze.left(at)) + (at.y > 0 && !maze.bottom(at));
            if (at.x == 0 || at.y == 0 || at.x == 11 || at.y == 11) farthest = std::max(farthest, distance);
        }
        // Each passage is counted once, from the cell to its right or above it. 143 passages that
        // join 144 cells leave no room for a ring.
        ASSERT_EQ(opened, 143);
        ASSERT_EQ(maze.at(maze.finish).distance, farthest);
        ASSERT_TRUE(maze.holds(maze.finish));
        int open_border = 0;
        for (int i = 0; i < 12; ++i) {
            ASSERT_FALSE(maze.left({i, 12}) || maze.bottom({12, i}));
            // The cells of row and column 12 lend only their left or bottom wall, which closes the
            // maze at the right and at the top. The one gap allowed there is the exit.
            open_border += !maze.left({12, i}) + !maze.bottom({i, 12});
        }
        ASSERT_LE(open_border, 1);
    }
}

TEST(MazeGenerator, TheSmallestMazeIsOneWayRound) {
    script_random({0});  // first to the right
    const MazeLayout maze = GenerateMaze(3, 3);
    // From 0 0 to 1 0, 1 1 and 0 1 makes three steps, and the wall between the last cell and the
    // first stays.
    EXPECT_EQ(maze.finish, (Cell{0, 1}));
    EXPECT_EQ(maze.at(maze.finish).distance, 3);
    EXPECT_TRUE(maze.top({0, 0}));
    EXPECT_TRUE(GenerateMaze(2, 2).cells.empty());
}

}  // namespace
