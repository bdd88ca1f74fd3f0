// Mastery: six places that strengthen all heroes of a type, and the sun that opens them.
#include <numeric>

#include "engine/numbers.h"
#include "heroes/experience_table.h"
#include "heroes/hero_records.h"
#include "server/operations.h"
#include "server/storage.h"

namespace practice {

namespace {

// Keeps one record for each hero type, made when a request first names it. A place holds four
// numbers: colour, tier, kind and level. The highest sun ever reached opens places; eyes of the
// type's hero class pay for raising a place and for drawing its bonus, while "Sun" items pay for
// tries at the sun. Requests about a place go through chosen_mastery and open_place before
// anything is paid.
constexpr int highest_level = 10, colours = 6, kinds_of_bonus = 10;

std::string load_mastery(Account& account, const Fields&) {
    // The costs come first, then a row for each type. Places are filled up to six, as a new record
    // has none yet.
    return join(table("mastery_costs")) + "⌽" + join_rows(account.mastery, [](const Mastery& mastery) {
               return join(1, mastery.type, mastery.sun, mastery.sun_max, padded(mastery.nodes, 6));
           });
}

// Of the type that a request names: the player needs a hero of it. Kept from the first request on.
Mastery& chosen_mastery(Account& account, const Fields& fields) {
    const int type = fields.number("TypeUnit");
    if (std::ranges::find(account.heroes, type, &Hero::type) == account.heroes.end()) throw not_possible;
    const auto kept = std::ranges::find(account.mastery, type, &Mastery::type);
    // Adding a record may move the others, so a reference from an earlier call must not be kept.
    return kept != account.mastery.end() ? *kept : account.mastery.emplace_back(Mastery{.type = type, .nodes = {}});
}

std::array<int, 4>& open_place(Mastery& mastery, const Fields& fields) {
    const std::vector<int>& suns = experience().mastery_sun;
    const int place = difference(fields.number("Slot"), 1);
    // Asks for sun_max, not sun, so a place stays open when the sun sinks again.
    if (place < 0 || place >= std::ssize(suns) || mastery.sun_max < suns[place]) throw not_possible;
    // New places are all zeros, that is level 0 and no bonus.
    mastery.nodes.resize(suns.size());
    return mastery.nodes[place];
}

void pay_eyes(Account& account, const Mastery& mastery, int price) {
    // Class numbers begin at 1, the list of eyes at 0.
    pay(account.items[class_eyes[hero_record(mastery.type).hero_class.number - 1]], price);
}

std::string raise_place(Account& account, const Fields& fields) {
    Mastery& mastery = chosen_mastery(account, fields);
    int& level = open_place(mastery, fields)[3];
    if (level >= highest_level) throw not_possible;
    // The price stands at the present level: going from 3 to 4 costs entry 3. So it must be paid
    // before the level rises.
    pay_eyes(account, mastery, table("mastery_costs").at(level));
    ++level;
    return "1";
}

// Never above the level of its place.
int draw_tier(int level) {
    const auto odds = std::span(table("mastery_tiers")).first(level);
    // Only the odds of the tiers allowed are summed, so they share the whole chance. With odds 50,
    // 30 and 20 at level 2 the draw is 1 to 80: 60 goes to 10, then to -20, which is tier 2. The
    // level must be at least 1.
    int luck = dice(1, std::accumulate(odds.begin(), odds.end(), 0)), tier = 0;
    while (luck > 0) luck -= odds[tier++];
    return tier;
}

std::string draw_bonus(Account& account, const Fields& fields) {
    Mastery& mastery = chosen_mastery(account, fields);
    // These names refer to the numbers in the account, so the assignments below are kept. The
    // level stays as it was.
    auto& [colour, tier, kind, level] = open_place(mastery, fields);
    if (level == 0) throw not_possible;
    pay_eyes(account, mastery, 1);
    colour = dice(1, colours), tier = draw_tier(level), kind = dice(1, kinds_of_bonus);
    return join(colour, tier, kind);
}

std::string raise_sun(Account& account, const Fields& fields) {
    Mastery& mastery = chosen_mastery(account, fields);
    if (mastery.sun_max >= highest_level) throw not_possible;
    pay(account.items["Sun"], 1);
    const bool rises = dice(1, 100) <= experience().sun_chance.at(mastery.sun);
    // A failed try costs one level, but never goes below 0. From sun 4 with sun_max 5 it leaves 3
    // and 5.
    mastery.sun = std::max(0, mastery.sun + (rises ? 1 : -1));
    mastery.sun_max = std::max(mastery.sun, mastery.sun_max);
    return join(mastery.sun, mastery.sun_max);
}

}  // namespace

static const SessionOperations mastery_operations = {
    {"stat_get.php", "m_load_mastery", load_mastery},
    {"stat_set.php", "m_Upgrade_mastery", raise_place},
    {"stat_set.php", "m_Change_mastery", draw_bonus},
    {"stat_set.php", "m_Upgrade_Sun", raise_sun},
};

}  // namespace practice
