// What a player gets on each of his first seven days: a reward's code and count, of a hero 1 for a gold one.
#pragma once

#include <array>

constexpr std::array<std::array<int, 2>, 7> first_week_gifts{
    {{2, 500}, {4, 5}, {14, 0}, {7, 10000}, {9, 500}, {5, 5}, {15, 1}}};
