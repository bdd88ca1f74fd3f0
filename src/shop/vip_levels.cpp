/*
 * Turns VIP points into a level and a level into what it gives, all from one set of rules that is
 * read and checked at first use and shared afterwards. Each privilege is a list of pairs, the
 * level where a value begins and the value; the last pair the level has reached counts. vip_value
 * looks up one such number and the small functions below it add it to a usual amount, while
 * privileges_at walks all the lists to fill a page of the window.
 */
#include "shop/vip_levels.h"

#include "engine/data_file.h"

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(VipRules, VipPointsNeed, privileges, gold_prices, gold, daily_points,
                                   all_daily_points, gifts)

static void check(const VipRules& rules) {
    // One entry more than the highest level, as level 0 has its own. The search in vip_level_of
    // needs them in rising order.
    if (rules.VipPointsNeed.size() != highest_vip_level + 1 || !std::ranges::is_sorted(rules.VipPointsNeed))
        throw std::runtime_error("(/VipPointsNeed) sixteen levels, each with more points than the one before");
    // Level 0 has no gift, so the gift of a level lies at level - 1.
    if (rules.gifts.size() != highest_vip_level) throw std::runtime_error("(/gifts) each level has one");
}

const VipRules& vip_rules() {
    static const auto read = read_data<VipRules>("shop/vip.json", check);
    return read;
}

int vip_level_of(int points) {
    const auto& needed = vip_rules().VipPointsNeed;
    // Finds the first level that needs more points and goes one back. If the levels begin at 0,
    // 100 and 300, then 100 points stop at index 2 and give level 1, and 99 give level 0. Points
    // below the first entry would give -1, hence the max.
    return std::max(0, int(std::ranges::upper_bound(needed, points) - needed.begin()) - 1);
}

std::vector<PrivilegeRow> privileges_at(int level) {
    std::vector<PrivilegeRow> rows;
    for (int number = 0; const auto& growth : vip_rules().privileges) {
        PrivilegeRow row{.privilege = ++number};
        for (auto [from, value] : growth) {
            // Relies on pairs in rising order of level. With {2, 10} and {5, 20}, level 2 gives 10
            // as added, level 5 gives 20 as improved, level 7 gives 20 as kept, and level 1 gets
            // no row.
            if (from > level) break;
            row.value = value;
            row.change = from < level                ? PrivilegeRow::kept
                         : from == growth.front()[0] ? PrivilegeRow::added
                                                     : PrivilegeRow::improved;
        }
        if (growth.front()[0] <= level) rows.push_back(row);
    }
    // Sorts by the order of the enum's names; stable, so that rows of one kind keep the order of
    // the file.
    std::ranges::stable_sort(rows, {}, &PrivilegeRow::change);
    constexpr int with_speed_last = 8;
    // At this level the fourth and fifth rows change places after sorting, so the rules must give
    // it at least five rows.
    if (level == with_speed_last) std::swap(rows[3], rows[4]);
    return rows;
}

int vip_value(Privilege privilege, int level) {
    int reached = 0;
    // Privileges are numbered from 1, their lists from 0. A later pair replaces an earlier one, so
    // 0 remains only if none is reached.
    for (auto [from, value] : vip_rules().privileges.at(int(privilege) - 1))
        if (from <= level) reached = value;
    return reached;
}

int free_arena_battles(int vip_level) { return 2 + vip_value(Privilege::arena_battles, vip_level); }
int energy_in_a_bottle(int vip_level) { return 50 + vip_value(Privilege::energy_bottles, vip_level); }
int hours_in_a_mine_item(int vip_level) { return 1 + vip_value(Privilege::mine_items, vip_level); }

const std::vector<int>& gold_for_crystals(int vip_level) {
    constexpr int step = 5;  // per cent
    // The percentage picks the row: 0 gives the first, 15 the fourth. A percentage without a row
    // of its own throws.
    return vip_rules().gold.at(vip_value(Privilege::gold_for_crystals, vip_level) / step);
}
