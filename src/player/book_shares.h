// How much of a collection book a player has filled: "12.50%".
#pragma once

#include "engine/numbers.h"

namespace whole_book {
inline constexpr int artefacts = 10200, heroes = 10660, gems = 500;
}

inline std::string share_of_book(std::string_view entries, int whole) {
    return formatted("{0:p2}", float(read_int(entries).value_or(0)) / float(whole));
}
