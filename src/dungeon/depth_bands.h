// How the dungeon and its enemies change with the depth. The game shows them, and the practice server sends them into
// battle.
#pragma once

#include <algorithm>
#include <iterator>

// Levels begin anew in each band of depths.
struct DepthBand {
    int last_depth;
    const char* background;  // of its battles
    int red_stars = -1;      // in Star_unit_outline: they tell the lower bands apart
};
inline constexpr DepthBand depth_bands[] = {{20, "18"},  {60, "16"},     {120, "12"},    {200, "17"},
                                            {300, "19"}, {400, "19", 0}, {500, "19", 1}, {600, "19", 2}};

constexpr int band_of(int depth) {
    int band = 0;
    while (depth > depth_bands[band].last_depth && band + 1 < std::ssize(depth_bands)) ++band;
    return band;
}

// Of a cell with that mark: 1 is blue, 2 red.
constexpr int enemy_level(int depth, int power) {
    const int band = band_of(depth), above = band ? depth_bands[band - 1].last_depth : 0;
    return std::max(1, depth - above + (power == 1 ? 30 : power == 2 ? 60 : 0));
}

constexpr float enemy_strength(int depth) { return static_cast<float>(depth) / 100 + 1; }
