/*
 * Reads the experience file once, on first use, and serves it in two ways: whole through
 * experience(), and as lists that ExperienceTable copies when it wakes. Until then the table's
 * lists are empty.
 */
#include "heroes/experience_table.h"

#include "engine/data_file.h"

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Experience, player, arena_ranks, artefact_upgrade_cost, artefact_upgrade_chance,
                                   artefact_forging_cost, heroes, sun_chance, mastery_sun)

const Experience& experience() {
    static const auto read = read_data<Experience>("heroes/experience.json");
    return read;
}

// The ends must ascend. With ends 100 and 200, 99 points give rank 0, 100 give rank 1, and 200
// give none.
std::optional<int> arena_rank(const std::vector<int>& rank_ends, int points) {
    const auto end = std::ranges::upper_bound(rank_ends, points);
    if (end == rank_ends.end()) return {};
    return int(end - rank_ends.begin());
}

// Lets code reach the separately named lists by number; the entry for one star comes first.
static constexpr std::vector<int> ExperienceTable::*by_stars[] = {
    &ExperienceTable::_Exp_Heroes_1, &ExperienceTable::_Exp_Heroes_2, &ExperienceTable::_Exp_Heroes_3,
    &ExperienceTable::_Exp_Heroes_4, &ExperienceTable::_Exp_Heroes_5, &ExperienceTable::_Exp_Heroes_6,
    &ExperienceTable::_Exp_Heroes_7, &ExperienceTable::_Exp_Heroes_8, &ExperienceTable::_Exp_Heroes_9,
    &ExperienceTable::_Exp_Heroes_10};

const std::vector<int>& ExperienceTable::of_hero(int stars) const {
    // Static, because the caller gets a reference that has to outlive the call.
    static const std::vector<int> none;
    return stars >= 1 && stars <= int(std::size(by_stars)) ? this->*by_stars[stars - 1] : none;
}

void ExperienceTable::wake() {
    ET = this;
    _Exp_Player = experience().player;
    for (std::size_t i = 0; i < std::size(by_stars); ++i) this->*by_stars[i] = experience().heroes[i];
    Exp_Arena_Rank = experience().arena_ranks;
    CostUpgradeArtefact = experience().artefact_upgrade_cost;
    ChanceUpgradeArtefact = experience().artefact_upgrade_chance;
}
