// What levels, ranks and upgrades cost, from data/heroes/experience.json.
#pragma once

#include "engine/engine.h"

// The file as it stands.
struct Experience {
    std::vector<int> player, arena_ranks, artefact_upgrade_cost, artefact_upgrade_chance, artefact_forging_cost;
    std::array<std::vector<int>, 10> heroes;  // by stars
    std::vector<int> sun_chance, mastery_sun;
};
const Experience& experience();

// The rank that arena points give: the first that ends above them; none above them all.
std::optional<int> arena_rank(const std::vector<int>& rank_ends, int points);

class ExperienceTable : public Component {
public:
    static inline Ref<ExperienceTable> ET;

    std::vector<int> _Exp_Player;  // total experience at which each level starts
    // By stars: total experience that a hero needs to end level 1, 2, 3 ...
    std::vector<int> _Exp_Heroes_1, _Exp_Heroes_2, _Exp_Heroes_3, _Exp_Heroes_4, _Exp_Heroes_5, _Exp_Heroes_6,
        _Exp_Heroes_7, _Exp_Heroes_8, _Exp_Heroes_9, _Exp_Heroes_10;
    std::vector<int> Exp_Arena_Rank;  // arena points at which each rank ends
    // Of an artefact's next upgrade, by the upgrades that it has: gold, and the chance in per cent.
    std::vector<int> CostUpgradeArtefact, ChanceUpgradeArtefact;

    const std::vector<int>& of_hero(int stars) const;  // 1 to 10 stars; an empty table for others

protected:
    void wake() override;
};
