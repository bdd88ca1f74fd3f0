/*
 * Works out how many bonuses a special artefact's level opens and what each gives, growing in a
 * straight line from its opening level to the highest.
 */
#include "items/merge.h"

#include "engine/data_file.h"
#include "engine/numbers.h"

Merge::Growth& Merge::growth() {
    static auto read = read_data<Growth>("items/special_artefacts.json");
    return read;
}

static int known_level(int level) { return std::clamp(level, 1, Merge::highest_level); }

int Merge::open_bonuses(int level) {
    // Counts the opening levels that are not above this one: level 20 gives 2, level 21 gives 3.
    return int(std::ranges::upper_bound(opening_levels, known_level(level)) - opening_levels.begin());
}

float Merge::bonus_value(int type, int bonus, int level) {
    const auto [first, last] = at(at(growth(), type - 1), bonus - 1);
    const float opened = float(at(opening_levels, bonus - 1));
    // Bonus 4 opens at 26, so level 33 is 7 / 14 of the way and gives the middle of first and
    // last.
    return two_decimals(first + (last - first) * (float(known_level(level)) - opened) / (highest_level - opened));
}

Picture Merge::bonus_icon(int type, int bonus) { return Picture(formatted("Special_stat_{0}_{1}", bonus, type)); }
