/*
 * Keeps the player's map of the labyrinth: the open locations with the best level won in each, and
 * nine zones whose levels he raises. All of it lives in account.labyrinth, where levels has one
 * entry for each open location, counted from 1. A run passes demand_open_level, is paid by
 * pay_for_run and ends in win_level; win_by_itself does the three at one go. Wins allow
 * improve_zone to raise a zone, and the zones' levels in turn decide what win_by_itself accepts
 * and how many runes take_runes gives.
 */
#include "server/labyrinth_map.h"

#include "labyrinth/levels.h"
#include "server/battle.h"

namespace practice {

// A place of 0 means that none is set; then he stands at the newest open location, with four open
// at 4.
int place_of(const Labyrinth& labyrinth) { return labyrinth.place ? labyrinth.place : int(labyrinth.levels.size()); }

// He plays where he stands, and at most one level above his best there: a best of 4 opens 1 to 5.
// The location is compared first, since it then serves as an index.
void demand_open_level(const Labyrinth& labyrinth, int location, int level) {
    if (location != place_of(labyrinth) || level < 1 || level > labyrinth_levels ||
        level > labyrinth.levels[location - 1] + 1)
        throw not_possible;
}

// Checks without taking the price. Energy is brought up to date first, or he could be refused for
// what has come back since.
void demand_price_of_run(Account& account, const Fields& fields, int level) {
    if (account.labyrinth.entries < 1) throw no_tries_left;
    restore_energy(account, fields.now);
    if (account.energy < energy_of_level(level)) throw too_little_energy;
}

// Checks again, because time may have passed and energy been spent since the run was launched. As
// the check throws first, a refused run takes neither energy nor an entry.
void pay_for_run(Account& account, const Fields& fields, int level) {
    demand_price_of_run(account, fields, level);
    account.energy -= energy_of_level(level);
    --account.labyrinth.entries;
    count_quest(account, quest::labyrinth_runs, 1);
}

// A win at the newest location, of whatever level, opens the next and moves him there. With bests
// {5, 3}, level 4 at location 2 gives {5, 4, 0} and place 3. A win at an older location leaves him
// at it. Answers with the place.
int win_level(Account& account, int location, int level) {
    count_achievement(account, achievement::labyrinth_levels, 1);
    std::vector<int>& levels = account.labyrinth.levels;
    int& best = levels[location - 1];
    best = std::max(best, level);
    // push_back may move the list, so best mustn't be used after this.
    if (location == std::ssize(levels) && location < battle_design().labyrinth_locations)
        levels.push_back(0), ++location;
    return account.labyrinth.place = location;
}

namespace {

// Of ice in the north, of earth, and of fire in the south. Each lies between six locations.
struct ZoneDesign {
    const char* rune;
    // Numbers of locations from 1, so a list by location is read at one less.
    std::array<int, 6> around;
};
constexpr std::array<ZoneDesign, 9> zone_designs = {{{"Rune_i", {25, 26, 27, 28, 29, 30}},
                                                     {"Rune_i", {1, 2, 23, 24, 25, 26}},
                                                     {"Rune_i", {2, 3, 20, 21, 22, 23}},
                                                     {"Rune_e", {1, 6, 7, 8, 26, 27}},
                                                     {"Rune_e", {1, 2, 3, 4, 5, 6}},
                                                     {"Rune_e", {3, 4, 17, 18, 19, 20}},
                                                     {"Rune_f", {7, 8, 9, 10, 11, 12}},
                                                     {"Rune_f", {5, 6, 7, 12, 13, 14}},
                                                     {"Rune_f", {4, 5, 14, 15, 16, 17}}}};

// Players from before there were zones share their upgrades out.
std::vector<int>& levels_of_zones(Labyrinth& labyrinth) {
    constexpr int count = zone_designs.size();
    // Adds just the zones that are missing. With none yet and a best_zone of 20, each gets 20 / 9
    // = 2 upgrades and the first two one more: levels 4, 4, then seven times 3. A new player, with
    // 0, begins with 1 everywhere.
    for (int zone = int(labyrinth.zones.size()); zone < count; ++zone)
        labyrinth.zones.push_back(1 + labyrinth.best_zone / count + (zone < labyrinth.best_zone % count));
    return labyrinth.zones;
}

std::string blessings_of(Labyrinth& labyrinth) {
    // Before the first choice the list may be empty; the new entries are 0, neither blessing nor
    // curse.
    labyrinth.blessings.resize(zone_designs.size());
    return join(labyrinth.blessings);
}

std::string whole_map(Account& account, const Fields&) {
    Labyrinth& labyrinth = account.labyrinth;
    std::vector<int> prices, zones;
    // Stops one short of the highest level, from which no upgrade leads on.
    for (int level = 1; level < labyrinth_levels; ++level) {
        const Goods price = goods_at(battle_design().zone_upgrade, level);
        for (const char* good : {"g", "i", "eh"}) prices.push_back(price.at(good));
    }
    for (const int level : levels_of_zones(labyrinth)) {
        // The list holds pairs of number and level, so half its size before the pair is added,
        // plus one, is the zone's number.
        zones.push_back(int(zones.size()) / 2 + 1);
        zones.push_back(level);
    }
    int number = 0;
    const std::string locations = join_rows(labyrinth.levels, [&](int level) { return join(++number, level, 1); });
    return join(labyrinth.entries, prices) + "—‗" + join(labyrinth.map_changed, blessings_of(labyrinth)) + "—┬" +
           locations + "—⌽" + join(place_of(labyrinth)) + "—⁐┬" + join(zones) + "—";
}

std::string blessings(Account& account, const Fields&) { return blessings_of(account.labyrinth); }

std::string choose_day(Account& account, const Fields& fields) {
    constexpr int most = 2;  // for a zone; a location lies between up to three
    Labyrinth& labyrinth = account.labyrinth;
    // One choice until map_changed is cleared; a second is refused before it earns anything.
    if (std::exchange(labyrinth.map_changed, true)) throw not_possible;
    const bool blessing = fields.text("Choice") == "1";
    // The contract goes by the reputation before this choice moves it, so the order of these two
    // lines matters.
    earn(account.items[contract_of_choice(blessing, labyrinth.reputation)], 1);
    labyrinth.reputation = std::clamp(labyrinth.reputation + (blessing ? 1 : -1), -most_reputation, most_reputation);
    labyrinth.blessings.resize(zone_designs.size());
    // Each zone has its own throw, 1 or 2, and the choice gives all of them the same sign.
    for (int& of_zone : labyrinth.blessings) of_zone = dice(1, most) * (blessing ? 1 : -1);
    return blessings_of(labyrinth);
}

// To any other open location.
std::string move_on(Account& account, const Fields&) {
    Labyrinth& labyrinth = account.labyrinth;
    const int open = int(labyrinth.levels.size());
    if (open <= 2) throw not_possible;
    // The price goes by the moves made before this one.
    spend_crystals(account, price_of_a_move(labyrinth.changes++));
    // Throws among one fewer than are open, then steps over the present place, so that the others
    // are equally likely. With five open and place 3, throws 1 and 2 stay, while 3 and 4 become 4
    // and 5.
    const int next = dice(1, open - 1);
    labyrinth.place = next < place_of(labyrinth) ? next : next + 1;
    return join(labyrinth.place);
}

std::string take_runes(Account& account, const Fields&) {
    Labyrinth& labyrinth = account.labyrinth;
    // While no rune is ready the second half isn't reached, so a refusal for that reason doesn't
    // mark the runes as taken.
    if (!labyrinth.rune_ready || std::exchange(labyrinth.rune_taken, true)) throw not_possible;
    // All three kinds are entered with 0, so the answer has a row for each, even where no zone
    // gives any.
    std::map<std::string, int> runes = {{"Rune_e", 0}, {"Rune_i", 0}, {"Rune_f", 0}};
    const std::vector<int>& levels = levels_of_zones(labyrinth);
    // A zone gives one rune for each upgrade, and none at level 1. Three zones of a kind at levels
    // 3, 1 and 2 bring 2 + 0 + 1 = 3.
    for (size_t zone = 0; zone < zone_designs.size(); ++zone) runes[zone_designs[zone].rune] += levels[zone] - 1;
    for (auto& [rune, count] : runes) earn(account.items[rune], count);
    return join_rows(runes, [](const auto& rune) { return join(rune.first, rune.second); });
}

std::string improve_zone(Account& account, const Fields& fields) {
    Labyrinth& labyrinth = account.labyrinth;
    const int number = fields.number("Zone");
    if (number < 1 || number > std::ssize(zone_designs)) throw not_possible;
    int& level = levels_of_zones(labyrinth)[number - 1];
    // All six locations around must be open and won up to the zone's present level. Whether one is
    // open is asked first, for there is no entry to read otherwise.
    const bool all_won = std::ranges::all_of(zone_designs[number - 1].around, [&](int location) {
        return location <= std::ssize(labyrinth.levels) && labyrinth.levels[location - 1] >= level;
    });
    if (!all_won || level >= labyrinth_levels) throw not_possible;
    const Goods price = goods_at(battle_design().zone_upgrade, level);
    pay(account.gold, price.at("g"));
    pay(account.items["Ingot"], price.at("i"));
    pay(account.items["Exp_h"], price.at("eh"));
    ++level;
    // Counts the upgrades of all zones together, in step with the sum that levels_of_zones shares
    // out.
    ++labyrinth.best_zone;
    labyrinth.rune_ready = true;
    return "1";
}

// What is below all zones around can be won without a battle.
std::string win_by_itself(Account& account, const Fields& fields) {
    Labyrinth& labyrinth = account.labyrinth;
    const int location = fields.number("SelectedMap"), level = fields.number("SelectedDiff");
    demand_open_level(labyrinth, location, level);
    const std::vector<int>& levels = levels_of_zones(labyrinth);
    // Each zone that touches the location must be above the level. Location 6 lies by the fourth,
    // fifth and eighth zones; with these at 5, 4 and 7, levels up to 3 pass.
    for (size_t zone = 0; zone < zone_designs.size(); ++zone)
        if (std::ranges::count(zone_designs[zone].around, location) && level >= levels[zone]) throw not_possible;
    // The usual price of a run is due here as well, and the tickets come on top.
    pay_for_run(account, fields, level);
    pay(account.items["Auto"], tickets_for_a_victory);

    Goods goods;
    for (auto& [good, count] : goods_of_level(level))
        if (count > 0) goods[good] = count;
    // Told after the payment, so the game learns of the energy that is left and of the place where
    // he now stands.
    const std::string progress = join(account.energy, win_level(account, location, level));
    return progress + "⊡" + hand_out(account, goods);
}

}  // namespace

static const SessionOperations labyrinth_map_operations = {
    {"labyrinth.php", "m_openLabMap", whole_map},       {"labyrinth.php", "m_openChangeLab", blessings},
    {"stat_set.php", "m_ChangeReputation", choose_day}, {"labyrinth.php", "m_ChangeLocationLab", move_on},
    {"labyrinth.php", "m_GetRewardRune", take_runes},   {"labyrinth.php", "m_upgradeLab", improve_zone},
    {"labyrinth.php", "m_winLabAuto", win_by_itself},
};

}  // namespace practice
