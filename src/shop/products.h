// What the paid shop sells, from data/shop/offers.json. The practice server credits the same.
#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

struct Product {
    int points = 0;                         // of the VIP level
    std::vector<std::array<int, 2>> gives;  // reward codes and counts; of a hero 1 for a gold one
    std::array<int, 2> guild_coins{};       // the guild's and the player's own
    int daily_crystals = 0;                 // they come by letter
};

constexpr int days_of_a_card = 30;  // that brings crystals each day

struct ProgressReward {
    int first = 0, step = 0;  // the progress that it takes
    std::vector<int> crystals;
    int needed(int place) const { return first + step * place; }  // from 0 on
};

// The file as it stands.
struct ShopRules {
    std::map<std::string, std::map<std::string, std::string>> prices;
    std::map<std::string, Product, std::less<>> products;
    std::array<ProgressReward, 4> passes;
    int beginner_days = 0;
    std::vector<int> special_equipment;
};
const ShopRules& shop_rules();

const Product* find_product(std::string_view key);                         // none for an unknown one
std::string price_of(const Product& product, const std::string& country);  // or of the rest of the world

// "vip_summon_3" is the third "vip_summon_". What is the only one of its kind has number 0.
struct ProductName {
    std::string_view kind;
    int number = 0;
    explicit ProductName(std::string_view key);
};

// To the server and the app stores a product is known by this and its key.
inline constexpr std::string_view product_prefix = "com.quillomaret.brimvaulter.";
