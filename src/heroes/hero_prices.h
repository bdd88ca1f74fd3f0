// What heroes cost and give back besides levels, from data/heroes/prices.json. The practice server has the same.
#pragma once

#include <array>
#include <vector>

struct HeroRefund {
    int souls = 0, crystals = 0;
};

// The file as it stands.
struct HeroPrices {
    std::vector<int> reset, new_form;
    std::vector<std::array<HeroRefund, 2>> dismissal;
    std::vector<int> rollback;
    int rollback_price = 0;
    int places = 0, crystals_by_place = 0;
    std::vector<std::array<int, 2>> free_places;
};
const HeroPrices& hero_prices();

int price_of_places(int places, int vip_points);  // for who has so many
