#include "items/merge.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/numbers.h"

// Of each type's bonuses, where they open and at the highest level.
static const auto& growth() {
    using Growth = std::array<std::array<std::array<float, 2>, 6>, 6>;
    static const auto read = read_json(game_folder() / "data/items/special_artefacts.json").get<Growth>();
    return read;
}

int Merge::open_bonuses(int level) {
    return int(std::ranges::upper_bound(opening_levels, level) - opening_levels.begin());
}

float Merge::bonus_value(int type, int bonus, int level) {
    const auto [first, last] = at(at(growth(), type - 1), bonus - 1);
    const float opened = float(at(opening_levels, bonus - 1));
    return two_decimals(first +
                        (last - first) * (float(std::min(level, highest_level)) - opened) / (highest_level - opened));
}
