// The arena: a ladder of made-up rivals. Who beats one takes his place, and all from there on step back.
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/experience_table.h"
#include "heroes/unit.h"
#include "server/battle.h"
#include "server/market.h"

namespace practice {

namespace {

// The player stands between them, once he has a place.
int rank_at(const Account& account, int place) {
    const int own = account.arena.place;
    return own && place > own ? place - 1 : place;
}

int power_at(Account& account, int place) {
    if (place == account.arena.place) return defence_power(account);
    Account other = game_of(rank_at(account, place));
    return defence_power(other);
}

void count_rank(Arena& arena) {
    constexpr int crystals_a_rank = 20;
    arena.rank = arena_rank(experience().arena_ranks, arena.points).value_or(0);
    arena.rank_crystals = crystals_a_rank * arena.rank;
    arena.rank_bonuses = {arena.rank, arena.rank, std::max(0, arena.rank - 1), std::max(0, arena.rank - 2)};
}

std::string top(Account& account, const Fields&) {
    constexpr int shown = 50;
    const Arena& arena = account.arena;
    std::vector<std::string> rows;
    for (int place = 1; place <= shown; ++place) {
        if (place == arena.place) {
            rows.push_back(join(account.id, account.name, account.level, account.avatar, arena.points,
                                power_at(account, place), account.frame, account.labyrinth.reputation));
            continue;
        }
        const Person other = rival(rank_at(account, place));
        rows.push_back(join(other.id, other.name, other.level, other.avatar, points_of_place(place),
                            power_at(account, place), other.frame, other.reputation));
    }
    return (arena.place ? join(arena.place) : "") + "⌓" + join(rows);
}

// One close by, one further up and a hard one; who leads meets those behind him.
std::string new_opponents(Account& account, const Fields&) {
    Arena& arena = account.arena;
    const int place = arena.place ? arena.place : last_arena_place;
    arena.opponents.clear();
    for (const int share : {60, 80, 95}) {
        int other = std::max(1, place * share / 100 - dice(0, place / 20));
        while (other == place || std::ranges::count(arena.opponents, other)) ++other;
        arena.opponents.push_back(other);
    }
    return join_rows(arena.opponents, [&](int other_place) {
        const Person other = rival(rank_at(account, other_place));
        return join(other.id, other_place, power_at(account, other_place), other.level, other.avatar, other.name,
                    other.frame, other.reputation);
    });
}

std::string launch_arena(Account& account, const Fields& fields) {
    Arena& arena = account.arena;
    const int enemy = fields.number("enemy");
    const auto opponent =
        std::ranges::find_if(arena.opponents, [&](int place) { return rival(rank_at(account, place)).id == enemy; });
    if (opponent == arena.opponents.end()) throw not_possible;
    if (!is_waiting(account, "arena_attack")) {
        if (arena.tries >= most_arena_battles) throw not_possible;
        if (arena.tries >= free_arena_battles(vip_level(account))) spend_crystals(account, 10 * arena.tries - 10);
        ++arena.tries;
        count_quest(account, quest::arena_battles, 1);
    }
    launch(account, fields, "arena_attack");
    account.battle.rival = *opponent;
    return "1";
}

std::string both_sides_of_arena(Account& account, const Fields&) {
    Battle& battle = battle_of(account, "arena_attack");
    battle.begun = true;
    Account other = game_of(rank_at(account, battle.rival));
    return own_side(account, "arena_attack") + "⌓" + rival_side(other) + "‖" +
           leaders_of(formation(account, "arena_attack").leaders[0]);
}

std::string arena_history(Account& account, const Fields& fields) {
    return join_rows(account.arena.history, [&](const ArenaBattle& battle) {
        const Person& rival = battle.rival;
        return join(battle.attacked ? "a" : "d", rival.id, rival.server, rival.name, rival.level, rival.avatar,
                    rival.frame, rival.reputation, std::max<int64_t>(0, fields.now - battle.time), battle.place_before,
                    battle.place_after, battle.won, battle.time);
    });
}

std::string fighter(Account& account, int id, int dealt) {
    if (!id) return join(std::array<int, 7>{});
    const Hero& hero = find_hero(account, id);
    return join(hero.type, hero.grade, star_count(hero.grade), hero.gold, dealt * hero.damage, dealt * hero.hp / 10, 0);
}

// The report tells who fought and what he did. It is kept as it came, if it is what it should be.
std::string reported_statistics(const Fields& fields) {
    std::vector<std::string> parts;
    const auto take = [&](const std::string& name, size_t size) {
        const std::string part = fields.text(name);
        const auto values = split(part, mark::dash);
        const bool sound = values.size() == size &&
                           std::ranges::all_of(values, [](auto value) { return read_double(value).has_value(); });
        if (sound) parts.push_back(part);
    };
    for (const char* leader : {"Leader_stat_l", "Leader_stat_r"}) take(leader, 4);
    for (const char* side : {"LeftUnit_", "RightUnit_"})
        for (int place = 1; place <= 6; ++place) take(side + std::to_string(place), 7);
    return parts.size() == 14 ? join(parts) : "";
}

// Of battles that nobody reported, the player's attackers are shown against his own defenders.
std::string battle_statistics(Account& account, const Fields& fields) {
    const auto battle = std::ranges::find(account.arena.history, fields.number("timeBattle"), &ArenaBattle::time);
    if (battle != account.arena.history.end() && !battle->statistics.empty()) return battle->statistics;
    std::vector<std::string> leaders, fighters;
    for (const char* side : {"arena_attack", "arena_defense"}) {
        const Formation& team = formation(account, side);
        const Leader& leader = team.leaders.front();
        leaders.push_back(join(leader.type, leader.grade, star_count(leader.grade), leader.gold));
        for (const int id : team.heroes) fighters.push_back(fighter(account, id, 12));
    }
    return join(leaders, fighters);
}

std::string settle(Account& account, const Fields& fields, bool won) {
    constexpr int points_won = 25, points_lost = 10, kept = 20;
    Arena& arena = account.arena;
    const Arena before = arena;
    const int opponent = account.battle.rival;
    const Person other = rival(rank_at(account, opponent));
    arena.points = std::max(0, sum(arena.points, won ? points_won : -points_lost));
    if (won) arena.place = arena.place ? std::min(arena.place, opponent) : opponent;
    arena.opponents.clear();
    count_rank(arena);

    ArenaBattle battle;
    battle.attacked = true, battle.won = won;
    battle.rival = other;
    battle.time = fields.now;
    battle.statistics = reported_statistics(fields);
    battle.place_before = before.place, battle.place_after = arena.place;
    arena.history.insert(arena.history.begin(), battle);
    if (arena.history.size() > kept) arena.history.resize(kept);
    return join(before.points, arena.points, before.place, arena.place, won ? "w" : "l");
}

std::string take_place_reward(Account& account, const Fields&) {
    const int crystals = std::exchange(account.arena.place_crystals, 0);
    if (!crystals) throw not_possible;
    earn(account.crystals, crystals);
    return join(crystals);
}

std::string take_rank_reward(Account& account, const Fields&) {
    if (!account.arena.rank || std::exchange(account.arena.rank_taken, true)) throw not_possible;
    earn(account.crystals, account.arena.rank_crystals);
    return join(account.arena.rank_crystals);
}

std::string arena_reward(Account& account, const Fields&) {
    return account.arena.place_crystals ? join(account.arena.place_crystals) : "";
}

std::string rank_reward(Account& account, const Fields&) {
    const Arena& arena = account.arena;
    return join(arena.rank, arena.rank_crystals, arena.rank_bonuses, arena.tries, arena.rank_taken);
}

std::string place_rewards(Account&, const Fields&) { return join(battle_design().arena_places); }

}  // namespace

int crystals_for_place(int place) {
    for (auto [from, to, crystals] : battle_design().arena_places)
        if (from <= place && place <= to) return crystals;
    return 0;
}

// The mark of the goods is there, though there are none; the game reads the fields before it.
std::string win_arena(Account& account, const Fields& fields) { return settle(account, fields, true) + "—⁐"; }
std::string lose_arena(Account& account, const Fields& fields) { return settle(account, fields, false); }

static const SessionOperations arena_operations = {
    {"stat_set.php", "m_LaunchBattleArena", launch_arena},
    {"stat_get.php", "m_load_units_arena_0433", both_sides_of_arena},
    {"stat_get.php", "m_getArenaTop_New", top},
    {"stat_get.php", "m_GetArenaRewardPreview", place_rewards},
    {"stat_get.php", "m_getArenaHistory_New", arena_history},
    {"stat_get.php", "m_loadStatBattle", battle_statistics},
    {"stat_set.php", "m_refreshEnemy_New", new_opponents},
    {"stat_get.php", "m_checkRewardArena", arena_reward},
    {"stat_get.php", "m_checkRewardRank", rank_reward},
    {"stat_set.php", "m_getRewardArena", take_place_reward},
    {"stat_set.php", "m_getRewardRankArena", take_rank_reward},
};

}  // namespace practice
