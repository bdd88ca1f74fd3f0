// The game's one source of chance. Tests script it.
#pragma once

#include <cstddef>
#include <cstdint>
#include <iterator>
#include <optional>
#include <utility>
#include <vector>

int random_int(int from, int below);       // `from` when there is nothing between them
float random_float(float from, float to);  // both ends can come up, and `to` may be the lower one

// True in so many cases of a hundred: one draw from 0 to 100 that is at most `percent`.
bool chance(const auto& percent) { return random_float(0, 100) <= static_cast<float>(percent); }

void shuffle(auto& list) {
    for (int left = static_cast<int>(std::size(list)); left > 1; --left) {
        using std::swap;
        swap(list[random_int(0, left)], list[left - 1]);
    }
}

// The next draws give these very numbers (kept within the bounds that are asked for), later ones are random again.
void script_random(std::vector<double> draws);
// Every draw that isn't scripted gives this number, until none is given.
void fix_random(std::optional<double> draw);
std::size_t scripted_draws_left();
void seed_random(std::uint64_t seed);
