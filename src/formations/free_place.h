// Where a hero goes who joins others: the game and the practice server agree about it.
#pragma once

#include <algorithm>
#include <ranges>

// The end when nothing is free.
template <class Places>
auto free_place(const Places& places, int hero_class, auto is_free) {
    // Priests, slayers and mages stand in the back row if they can.
    constexpr int first_class_in_the_back = 4, front_row = 3;
    if (hero_class >= first_class_in_the_back) {
        const auto back_row = std::ranges::next(places.begin(), front_row, places.end());
        if (const auto found = std::find_if(back_row, places.end(), is_free); found != places.end()) return found;
    }
    return std::ranges::find_if(places, is_free);
}
