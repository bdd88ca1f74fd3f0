// The way back from a battle: what has changed by it, and the energy that there is for the next one.
#include "battle/battle_types.h"
#include "engine/numbers.h"
#include "server/battle.h"
#include "server/market.h"

namespace practice {

namespace {

// Level and experience of the heroes whom the game has in that formation.
std::string heroes_now(Account& account, const Fields& fields) {
    // Two numbers for each of the six places. An empty one, with id 0, sends the values of a fresh
    // Hero, so there are twelve in any case.
    std::vector<int> values;
    for (int place = 0; place < 6; ++place) {
        const int id = fields.number("unit_" + std::to_string(place));
        const Hero hero = id ? find_hero(account, id) : Hero{};
        values.insert(values.end(), {hero.level, hero.exp});
    }
    return join(values);
}

// An account with a shorter list of achievements gives 0 instead of a read beyond its end.
int achieved(const Account& account, achievement::Number what) {
    return size_t(what) < account.achievements.size() ? account.achievements[what].progress : 0;
}

// Each difficulty has a text with one character a level, and both count from 1 in the request.
// With "332", level 2 gives '3', and level 5 gives '0' because the text doesn't reach that far.
std::string stars_now(const std::array<std::string, 5>& won, const Fields& fields) {
    const int level = fields.number("level"), difficulty = fields.number("difficult");
    if (level < 1 || difficulty < 1 || difficulty > 5) throw not_possible;
    const std::string& stars = won[difficulty - 1];
    return join(total_stars(won), std::string(1, level <= std::ssize(stars) ? stars[level - 1] : '0'));
}

std::string changes(Account& account, const Fields& fields) {
    // The last number must not touch the mark of the items.
    const std::string items = "—‖" + item_list(account);
    // The kind of battle decides which values follow and in what order; they carry no names, so
    // each case is a format of its own.
    switch (fields.number("typeReturn")) {
        case campaign_battle:
            return "—" +
                   join(heroes_now(account, fields), stars_now(account.campaign, fields),
                        achieved(account, achievement::campaign_levels),
                        achieved(account, achievement::player_levels)) +
                   items + "⌓" + join_rows(account.artefacts, artefact_row);
        case arena_battle: {
            const Arena& now = account.arena;
            return "—" + join(now.tries, now.points, now.rank, now.rank_crystals, now.rank_bonuses);
        }
        case dungeon_battle: {
            // The request's width and height are the column and the depth of one cell, not the
            // size of the map.
            const int column = fields.number("width"), depth = fields.number("height");
            // A cell that isn't in the list counts as not cleared.
            const bool cleared = std::ranges::any_of(account.dungeon.cells, [&](const Cell& cell) {
                return cell.column == column && cell.depth == depth && cell.cleared;
            });
            return "—" +
                   join(heroes_now(account, fields), cleared, deepest_row(account.dungeon),
                        achieved(account, achievement::player_levels)) +
                   items;
        }
        case trial_battle:
            return "—" + heroes_now(account, fields) + items;
        case labyrinth_battle:
            return "—" + heroes_now(account, fields);
        // Heroes are left out here, unlike for the campaign, though the stars are read in the same
        // way.
        case elite_battle:
            return "—" +
                   join(stars_now(account.elite_campaign, fields), achieved(account, achievement::elite_levels),
                        achieved(account, achievement::player_levels)) +
                   items;
        default:  // the world boss changes nothing here
            return "";
    }
}

// Works out nothing about the battle itself: it reports what the account holds by now. Energy and
// lamps are brought up to the time of the request first, because the join reads them.
std::string after_battle(Account& account, const Fields& fields) {
    restore_energy(account, fields.now);
    Dungeon& mine = account.dungeon;
    const int64_t next_lamp = restore_lamps(account, fields.now);
    return join(account.level, account.exp, account.gold, account.crystals, account.energy, account.max_energy,
                fields.now - account.energy_at, idle_time(mine, fields.now), mine.lamps, next_lamp) +
           changes(account, fields);
}

std::string energy_after_battle(Account& account, const Fields& fields) {
    restore_energy(account, fields.now);
    Dungeon& mine = account.dungeon;
    const int64_t next_lamp = restore_lamps(account, fields.now);
    // The last value is the time until the next day: 90000 % 86400 = 3600, which leaves 82800.
    // Exactly at the start of a day it is the full 86400.
    return join(fields.now - account.energy_at, account.energy, account.max_energy, idle_time(mine, fields.now),
                mine.lamps, next_lamp, seconds_a_day - fields.now % seconds_a_day);
}

std::string drink_energy(Account& account, const Fields& fields) {
    const int bottles = fields.number("valuePuchase");
    // Also keeps negative numbers away from pay, which would add bottles instead of taking them.
    if (bottles < 1) throw not_possible;
    restore_energy(account, fields.now);
    // If the player has no such item, [] creates it with 0 and pay throws, so no energy is earned
    // without a bottle.
    pay(account.items["En_b"], bottles);
    // Multiplied as double, so that a large number of bottles can't overflow an int. The energy
    // isn't held down to max_energy here.
    earn(account.energy, to_int(double(bottles) * energy_in_a_bottle(vip_level(account))));
    count_achievement(account, achievement::energy_bottles, bottles);
    return join(account.items["En_b"], account.energy, fields.now - account.energy_at);
}

}  // namespace

static const SessionOperations return_operations = {
    {"stat_get.php", "m_LoadAfterBattle", after_battle},
    {"stat_get.php", "m_EnergyAfterBattle", energy_after_battle},
    {"stat_set.php", "m_PurchaseEnergy", drink_energy},
};

}  // namespace practice
