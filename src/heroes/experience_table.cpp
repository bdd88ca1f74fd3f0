#include "heroes/experience_table.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"

static constexpr std::vector<int> ExperienceTable::*by_stars[] = {
    &ExperienceTable::_Exp_Heroes_1, &ExperienceTable::_Exp_Heroes_2, &ExperienceTable::_Exp_Heroes_3,
    &ExperienceTable::_Exp_Heroes_4, &ExperienceTable::_Exp_Heroes_5, &ExperienceTable::_Exp_Heroes_6,
    &ExperienceTable::_Exp_Heroes_7, &ExperienceTable::_Exp_Heroes_8, &ExperienceTable::_Exp_Heroes_9,
    &ExperienceTable::_Exp_Heroes_10};

const std::vector<int>& ExperienceTable::of_hero(int stars) const {
    static const std::vector<int> none;
    return stars >= 1 && stars <= int(std::size(by_stars)) ? this->*by_stars[stars - 1] : none;
}

void ExperienceTable::wake() {
    ET = this;
    const nlohmann::json tables = read_json(game_folder() / "data/heroes/experience.json");
    tables.at("player").get_to(_Exp_Player);
    for (std::size_t i = 0; i < std::size(by_stars); ++i) tables.at("heroes").at(i).get_to(this->*by_stars[i]);
    tables.at("arena_ranks").get_to(Exp_Arena_Rank);
    tables.at("artefact_upgrade_cost").get_to(CostUpgradeArtefact);
    tables.at("artefact_upgrade_chance").get_to(ChanceUpgradeArtefact);
}
