/*
 * Reads the shop's rules from the data file and answers questions about products, prices and keys.
 * The rules are checked as they are read, and the lookups rely on that.
 */
#include "shop/products.h"

#include "engine/data_file.h"
#include "engine/numbers.h"

// Keys missing from a product keep their defaults; in the two types below a missing key is an
// error.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Product, points, gives, guild_coins, daily_crystals)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(ProgressReward, first, step, crystals)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(ShopRules, prices, products, passes, beginner_days, special_equipment)

static void check(const ShopRules& rules) {
    for (auto& [country, prices] : rules.prices)
        for (auto& [key, product] : rules.products)
            if (!prices.contains(std::to_string(product.points)))
                throw std::runtime_error("(/products/" + key + ") there is no price for its points in " + country);
}

const ShopRules& shop_rules() {
    // Read on the first call and kept, so pointers from find_product() stay valid while the
    // program runs.
    static const auto read = read_data<ShopRules>("shop/offers.json", check);
    return read;
}

const Product* find_product(std::string_view key) {
    const auto product = shop_rules().products.find(key);
    return product == shop_rules().products.end() ? nullptr : &product->second;
}

std::string price_of(const Product& product, const std::string& country) {
    const auto& prices = shop_rules().prices;
    const auto own = prices.find(country);
    // An unknown country gets the first entry of the map. at() finds the price because check() has
    // asked for one in every country.
    return (own == prices.end() ? prices.begin() : own)->second.at(std::to_string(product.points));
}

// In "vip_summon_3" the last character that is no digit is at 10, so kind takes 11 characters and
// number reads "3". kind is a view into key, which must outlive it.
ProductName::ProductName(std::string_view key)
    : kind(key.substr(0, key.find_last_not_of("0123456789") + 1)),
      number(read_int(key.substr(kind.size())).value_or(0)) {}
