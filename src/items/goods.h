// What answers give the player besides heroes and artefacts: gold, crystals and items of the bag.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct Good {
    std::string_view item;  // "gold", "crys", or the bag's name for it
    int code;               // of it as a reward
    int reward_slot;        // of the reward panel
    std::string_view name;  // in what battles bring
};
// None for an unknown one.
const Good* good_of_code(int code);
const Good* good_of_battle(std::string_view name);

// Lost souls come back when heroes or artefacts go; letters and codes don't bring them.
constexpr bool is_gift(const Good& good) { return good.code < 38 || good.code > 51; }

void credit(const Good& good, int count);
void award(const Good& good, int count);  // and shows it on the reward panel

// Heroes are rewards, too: a given one, who is told behind the code, or somebody by his stars.
constexpr int given_hero = 10;
// Codes 12 to 16 stand for one star to five. 0 for all others.
constexpr int stars_of_reward(int code) { return code >= 12 && code <= 16 ? code - 11 : 0; }

// Quests and the store give an eye of any colour by the first one's code.
constexpr int first_eye = 20, last_eye = 25, any_eye = first_eye;

// Codes and counts, with "—" between them; what follows a "‗" is left out. None when it can't be read; codes that name
// no good are skipped.
struct GivenGood {
    const Good* good;
    int count;
};
using GivenGoods = std::vector<GivenGood>;
std::optional<GivenGoods> read_goods(std::string_view answer);

// Awards them together with heroes, who are told as type, grade, identifier and gold, and opens the reward panel.
void give(const GivenGoods& goods, const std::string& heroes = "");

// Large amounts of gold and experience are shortened.
std::string shown_count(std::string_view name, std::string_view count);
