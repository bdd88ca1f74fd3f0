// What a place on the world boss's board earns. The game shows it, and the practice server gives it.
#pragma once

#include <algorithm>
#include <array>
#include <limits>

struct PlaceReward {
    int last_place, crystals;
    int key = 0;   // its kind, 1 to 3
    int eyes = 0;  // the server says of which colour
};
inline constexpr PlaceReward place_rewards[] = {
    {3, 100, 3, 5}, {6, 90, 2, 4}, {10, 80, 1, 3}, {25, 70, 0, 2},
    {50, 60, 0, 1}, {100, 50},     {250, 40},      {std::numeric_limits<int>::max(), 30}};

constexpr const PlaceReward& reward_of_place(int place) {
    return *std::ranges::find_if(place_rewards, [place](auto& reward) { return place <= reward.last_place; });
}

inline constexpr int last_place_with_a_frame = 3;  // of the chat
