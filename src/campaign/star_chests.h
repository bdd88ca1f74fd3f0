// The three rewards that wait below each campaign map for the stars won there.
#pragma once

#include "engine/text.h"
#include "menu/reward_stars.h"

// A reward's place on the map, with what shows a hero there.
struct Chest {
    Ref<RewardStars> chest;
    Ref<Node> frame, hero, gold_mark, hero_back, hero_ring, hero_frame;
};

struct StarMap {
    int& total;
    Ref<Node> total_text;
    std::array<Chest, 3> chests;
};
StarMap normal_stars();
StarMap elite_stars();

struct StarReward {
    int stars = 0, code = 0;
    int count = 0;  // 1 marks a gold hero
    bool taken = false;
};
using StarRewards = std::array<StarReward, 3>;
// Each in three fields, or in four: the last tells whether it was taken.
std::optional<StarRewards> read_star_rewards(const Fields& fields, int first, int fields_of_each);

void show_star_rewards(const StarMap& map, const StarRewards& rewards);
void show_star_total(const StarMap& map, int total);  // and which rewards it has earned
