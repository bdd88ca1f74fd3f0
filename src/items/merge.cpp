#include "items/merge.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/numbers.h"

void Merge::wake() {
    MRG = this;
    read_json(game_folder() / "data/items/special_artefacts.json").get_to(growth);
}

int Merge::open_bonuses(int level) {
    return int(std::ranges::upper_bound(opening_levels, level) - opening_levels.begin());
}

float Merge::bonus_value(int type, int bonus, int level) const {
    constexpr float highest_level = 40;
    const auto [first, last] = at(at(growth, type - 1), bonus - 1);
    const float opened = float(at(opening_levels, bonus - 1));
    return two_decimals(first + (last - first) * (float(level) - opened) / (highest_level - opened));
}
