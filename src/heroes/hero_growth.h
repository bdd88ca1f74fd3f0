// How a hero type's basic stats grow with stars and levels, before any bonus.
#pragma once

#include <array>

using MainStats = std::array<float, 4>;  // health, damage, defence, speed

constexpr int most_stars = 11;
constexpr int most_levels = 1000;  // nobody has more, and to count nonsense would take hours

int last_level(int stars);  // that a hero must reach before the next star
// Who has gained so many levels over all his stars has these stars, and this level with the last of them.
struct StarsAndLevel {
    int stars, level;
};
StarsAndLevel stars_and_level(int strength);
MainStats grown(const MainStats& basic, int stars, int level);
