// What the three pages of the collection book share when they show their sums.
#pragma once

#include "collection/collection.h"
#include "engine/numbers.h"
#include "engine/words.h"

enum CollectedStat { hp, damage, defense, speed };
inline constexpr int stat_count = 4;

inline constexpr int types_of_artefacts = 6;
inline constexpr float set_bonus[] = {1, 1.5f, 2, 2.5f};  // of a whole set in per cent, by rarity - 1

using Counter = int Collection::*;
using Shown = Ref<Node> Collection::*;

// "12/2550", and the share of it in the next line.
inline std::string progress(int count, int most) {
    return formatted("{0}/{1}\r\n({2:p2})", count, most, float(count) / float(most));
}
inline std::string progress_of_all(int count, int most) {
    return formatted("{0} {1}/{2} ({3:p2})", localized("Collected"), count, most, float(count) / float(most));
}

inline std::string bonus_of_all(int stat, float percent) {
    return localized("collection_set_stat_" + std::to_string(stat + 1), percent);
}
