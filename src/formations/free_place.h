// Where a hero goes who joins others: the game and the practice server agree about it.
#pragma once

#include <algorithm>
#include <ranges>

// Priests, slayers and mages, who strike from afar.
constexpr bool belongs_in_the_back(int hero_class) { return hero_class >= 4; }

// The end when nothing is free.
template <class Places>
auto free_place(const Places& places, int hero_class, auto is_free) {
    constexpr int front_row = 3;
    if (belongs_in_the_back(hero_class)) {
        const auto back_row = std::ranges::next(places.begin(), front_row, places.end());
        if (const auto found = std::find_if(back_row, places.end(), is_free); found != places.end()) return found;
    }
    return std::ranges::find_if(places, is_free);
}
