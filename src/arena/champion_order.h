// The seven rankings: campaign, elite campaign, dungeon, collected artefacts, heroes and gems, and the labyrinth.
#pragma once

#include <array>
#include <utility>

constexpr int rankings = 7;

// The board of one ranking, from 1 on, also tells who leads the six others, in this order.
constexpr std::array<int, rankings - 1> other_rankings(int shown) {
    constexpr int dungeon = 3;
    std::array<int, rankings - 1> others{};
    for (int ranking = 1, place = 0; ranking <= rankings; ++ranking)
        if (ranking != shown) others[place++] = ranking;
    if (shown < dungeon) std::swap(others[0], others[1]);
    return others;
}
