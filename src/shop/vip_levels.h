// VIP levels and what they give, from data/shop/vip.json. The practice server counts them alike.
#pragma once

#include <array>
#include <vector>

constexpr int highest_vip_level = 15;
constexpr int vip_of_first_refresh = 6;  // of the store's goods for gold
constexpr int vip_of_legendary_equipment = 10;
constexpr int vip_of_free_skill = 15;  // of the guild, once a day

// The file as it stands.
struct VipRules {
    std::vector<int> VipPointsNeed;
    std::vector<std::vector<std::array<int, 2>>> privileges;
    std::vector<int> gold_prices;
    std::vector<std::vector<int>> gold;
    int daily_points = 0, all_daily_points = 0;
    std::vector<std::vector<std::array<int, 2>>> gifts;
};
const VipRules& vip_rules();

int vip_level_of(int points);

// Those that count somewhere, by their places in the file.
enum class Privilege {
    hero_places = 1,
    energy,
    gold_for_crystals,
    mine_items,
    energy_bottles,
    gold_heroes,
    arena_battles,
    discounts,
    battle_speed,
    advertisements
};
int vip_value(Privilege privilege, int level);  // 0 as long as the player hasn't got it

// What it makes of the usual values.
int free_arena_battles(int vip_level);
constexpr int most_arena_battles = 10;  // a day, the free ones among them
int energy_in_a_bottle(int vip_level);
int hours_in_a_mine_item(int vip_level);
const std::vector<int>& gold_for_crystals(int vip_level);  // by what it costs

// What the page of a level lists: first what comes with it, then what it improves, then the rest.
struct PrivilegeRow {
    int privilege = 0, value = 0;
    enum { added, improved, kept } change = kept;
};
std::vector<PrivilegeRow> privileges_at(int level);
