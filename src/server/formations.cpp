// Who stands where. A formation is saved by the request that launches its battle; the arena defence has its own.
#include "server/operations.h"

namespace practice {

namespace {

std::string save_defense(Account& account, const Fields& fields) {
    save_formation(account, "arena_defense", fields);
    if (!account.arena.place) account.arena.place = last_arena_place;
    // No power: the game counts it with all bonuses, which nobody keeps here.
    return join("", account.arena.place);
}

template <const char* mode>
std::string places(Account& account, const Fields&) {
    return join(formation(account, mode).heroes);
}

std::string elite_places(Account& account, const Fields&) { return "⁐" + join(formation(account, "elite").heroes); }

// Type 0 is none. Whether he is gold the account knows best: the game can tell what he was before.
Leader find_leader(const Account& account, int type, int grade) {
    if (type == 0) return {};
    for (const Leader& leader : account.leaders)
        if (leader.type == type && leader.grade == grade) return leader;
    throw not_possible;
}

constexpr char boss[] = "boss", labyrinth[] = "labyrinth";

}  // namespace

Formation& formation(Account& account, const std::string& mode) {
    Formation& formation = account.formations[mode];
    const int waves = mode == "elite" ? 3 : 1;
    formation.heroes.resize(6 * waves);
    formation.leaders.resize(waves);
    return formation;
}

void save_formation(Account& account, const std::string& mode, const Fields& fields) {
    Formation& saved = formation(account, mode);
    for (size_t i = 0; i < saved.leaders.size(); ++i) {
        const std::string wave = saved.leaders.size() > 1 ? "_" + std::to_string(i + 1) : "";
        saved.leaders[i] =
            find_leader(account, fields.number("Leader_type" + wave), fields.number("Leader_grade" + wave));
    }
    for (size_t i = 0; i < saved.heroes.size(); ++i) {
        const std::string place = "Unit_id_" + std::to_string(i);
        if (!fields.has(place)) continue;  // an elite battle fought again names no heroes
        saved.heroes[i] = fields.number(place);
        if (saved.heroes[i]) find_hero(account, saved.heroes[i]);
    }
    for (const int hero : saved.heroes)
        if (hero && std::ranges::count(saved.heroes, hero) > 1) throw not_possible;
}

static const SessionOperations formation_operations = {
    {"stat_get.php", "m_formation_elite", elite_places},
    {"stat_get.php", "formation_boss", places<boss>},
    {"stat_get.php", "formation_labyrinth", places<labyrinth>},
    {"stat_set.php", "m_SaveArenaDefenders", save_defense},
};

}  // namespace practice
