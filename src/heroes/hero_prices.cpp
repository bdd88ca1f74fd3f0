/*
 * Reads the price table once, at the first call, and works out from it what a number of hero
 * places costs.
 */
#include "heroes/hero_prices.h"

#include "engine/data_file.h"
#include "engine/numbers.h"

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(HeroRefund, souls, crystals)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(HeroPrices, reset, new_form, dismissal, rollback, rollback_price, places,
                                   crystals_by_place, free_places)

const HeroPrices& hero_prices() {
    static const auto read = read_data<HeroPrices>("heroes/prices.json");
    return read;
}

int price_of_places(int places, int vip_points) {
    const HeroPrices& prices = hero_prices();
    int free = 0;
    // The last row whose points are reached wins, so rows must go up in points. Ten places, 4 of
    // them free, at 5 crystals each cost 30.
    for (const auto& [points, count] : prices.free_places)
        if (vip_points >= points) free = count;
    return to_int(std::max(0.0, double(places) - free) * prices.crystals_by_place);
}
