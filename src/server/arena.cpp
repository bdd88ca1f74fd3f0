// The arena: a ladder of made-up rivals. Who beats one takes his place, and all from there on step back.
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/experience_table.h"
#include "heroes/hero_growth.h"
#include "heroes/unit.h"
#include "server/battle.h"
#include "server/market.h"
#include "server/profiles.h"

namespace practice {

namespace {

// The player stands between them, once he has a place.
int rank_at(const Account& account, int place) {
    // Turns a place on the ladder into a rival's number, which does not count the player. If he
    // stands at 10, place 9 is rival 9 and place 12 is rival 11. His own place has no rival, so
    // callers that may meet it check for it first.
    const int own = account.arena.place;
    return own && place > own ? place - 1 : place;
}

// A rival is built as a whole account, so both powers come from the same calculation.
int power_at(Account& account, int place) {
    if (place == account.arena.place) return defence_power(account);
    Account other = game_of(rank_at(account, place));
    return defence_power(other);
}

// Must follow each change of points, since the rank, its crystals and its bonuses are stored. Rank
// 3 gives 60 crystals and bonuses of 3, 3, 2 and 1 per cent; the lower bounds keep the last two
// from falling below 0 at rank 0.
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
        // Rivals keep no points of their own: these are worked out from the place.
        const Person other = neighbour(account, rank_at(account, place));
        rows.push_back(join(other.id, other.name, other.level, other.avatar, points_of_place(place),
                            power_at(account, place), other.frame, other.reputation));
    }
    // The player's place goes ahead of the rows, since he may stand below the last one shown. It
    // is empty while he has none.
    return (arena.place ? join(arena.place) : "") + "⌓" + join(rows);
}

// One close by, one further up and a hard one; who leads meets those behind him.
std::string new_opponents(Account& account, const Fields&) {
    Arena& arena = account.arena;
    // A newcomer is matched as if he stood last.
    const int place = arena.place ? arena.place : last_arena_place;
    arena.opponents.clear();
    for (const int share : {60, 80, 95}) {
        // From place 1000 the first one is 600 less a roll of up to 50. Near the top the shares
        // fall together, so the loop steps back past the player and those already chosen: place 1
        // gets 2, 3 and 4.
        int other = std::max(1, place * share / 100 - dice(0, place / 20));
        while (other == place || std::ranges::count(arena.opponents, other)) ++other;
        arena.opponents.push_back(other);
    }
    return join_rows(arena.opponents, [&](int other_place) {
        const Person other = neighbour(account, rank_at(account, other_place));
        return join(other.id, other_place, power_at(account, other_place), other.level, other.avatar, other.name,
                    other.frame, other.reputation);
    });
}

std::string launch_arena(Account& account, const Fields& fields) {
    Arena& arena = account.arena;
    const int enemy = fields.number("enemy");
    // The game sends an identifier, but the list holds places, so each is turned into its rival.
    // Somebody who was not offered cannot be attacked.
    const auto opponent =
        std::ranges::find_if(arena.opponents, [&](int place) { return rival(rank_at(account, place)).id == enemy; });
    if (opponent == arena.opponents.end()) throw not_possible;
    // A battle that is still waiting may be launched again without another try, payment or count
    // for the quest.
    if (!is_waiting(account, "arena_attack")) {
        if (arena.tries >= most_arena_battles) throw not_possible;
        // The price follows the tries already made: after 5 of them, once the free ones are used
        // up, the next costs 10 * 5 - 10 = 40 crystals.
        if (arena.tries >= free_arena_battles(vip_level(account))) spend_crystals(account, 10 * arena.tries - 10);
        ++arena.tries;
        count_quest(account, quest::arena_battles, 1);
    }
    launch(account, fields, "arena_attack");
    // This is a place, not an identifier. both_sides_of_arena and settle find the person through
    // rank_at, which depends on where the player stands at that moment.
    account.battle.rival = *opponent;
    return "1";
}

std::string both_sides_of_arena(Account& account, const Fields&) {
    Battle& battle = battle_of(account, "arena_attack");
    battle.begun = true;
    // The rival fights with the formation of his defence, the player with that of his attack.
    Account other = game_of(rank_at(account, battle.rival));
    return own_side(account, "arena_attack") + "⌓" + rival_side(other) + "‖" +
           leaders_of(formation(account, "arena_attack").leaders[0], formation(other, "arena_defense").leaders[0]);
}

std::string arena_history(Account& account, const Fields& fields) {
    return join_rows(account.arena.history, [&](const ArenaBattle& battle) {
        const Person& rival = battle.rival;
        // The game gets the age of the battle in seconds, and its time at the end as the
        // identifier that battle_statistics looks up. The age is held at 0 because remember may
        // have moved the time ahead of the clock.
        return join(battle.attacked ? "a" : "d", rival.id, rival.server, rival.name, rival.level, rival.avatar,
                    rival.frame, rival.reputation, std::max<int64_t>(0, fields.now - battle.time), battle.place_before,
                    battle.place_after, battle.won, battle.time);
    });
}

// Who has lost has no health left, and the victors have two thirds.
std::string fighter(Account& account, int id, bool won) {
    constexpr float blows = 6;
    // An empty place still takes seven fields, as many as a hero does.
    if (!id) return join(std::array<int, 7>{});
    const Hero& hero = find_hero(account, id);
    const int stars = star_count(hero.grade);
    const auto [health, damage, defence, speed] =
        grown({float(hero.hp), float(hero.damage), float(hero.defense), float(hero.speed)}, stars, hero.level);
    // Damage dealt is made up as six blows. The next field is health lost: of 900, a victor loses
    // 300 and a loser all 900.
    return join(hero.type, hero.grade, stars, hero.gold, to_int(blows * damage), to_int(won ? health / 3 : health), 0);
}

// Of a battle that nobody has reported.
std::string made_up_statistics(Account& account, const ArenaBattle& battle) {
    std::vector<std::string> leaders, fighters;
    // Adds one side's leader and fighters. The two lists are joined only at the end, so both
    // leaders come before all fighters, as in a reported battle.
    const auto tell = [&](Account& side, const char* mode, bool won) {
        const Formation& team = formation(side, mode);
        const Leader& leader = team.leaders.front();
        leaders.push_back(join(leader.type, leader.grade, star_count(leader.grade), leader.gold));
        for (const int id : team.heroes) fighters.push_back(fighter(side, id, won));
    };
    // Who has attacked comes first.
    Account rival = game_of(battle.rival);
    if (battle.attacked) tell(account, "arena_attack", battle.won);
    tell(rival, "arena_defense", !battle.won);
    if (!battle.attacked) tell(account, "arena_defense", battle.won);
    return join(leaders, fighters);
}

// The report tells who fought and what he did. It is kept as it came, if it is what it should be.
std::string reported_statistics(const Fields& fields) {
    std::vector<std::string> parts;
    const auto take = [&](const std::string& name, size_t size) {
        const std::string part = fields.text(name);
        const auto values = split(part, mark::dash);
        // A part needs the right number of fields, and each must read as a number. A part that
        // fails is left out, which makes the count at the end fall short.
        const bool sound = values.size() == size &&
                           std::ranges::all_of(values, [](auto value) { return read_double(value).has_value(); });
        if (sound) parts.push_back(part);
    };
    for (const char* leader : {"Leader_stat_l", "Leader_stat_r"}) take(leader, 4);
    for (const char* side : {"LeftUnit_", "RightUnit_"})
        for (int place = 1; place <= 6; ++place) take(side + std::to_string(place), 7);
    // Two leaders and six fighters on each side make 14 parts. With fewer the whole report is
    // dropped, and battle_statistics makes one up from the empty text.
    return parts.size() == 14 ? join(parts) : "";
}

std::string battle_statistics(Account& account, const Fields& fields) {
    const auto battle = std::ranges::find(account.arena.history, fields.number("timeBattle"), &ArenaBattle::time);
    if (battle == account.arena.history.end()) throw not_possible;
    return battle->statistics.empty() ? made_up_statistics(account, *battle) : battle->statistics;
}

// No two battles share a second.
void remember(Arena& arena, ArenaBattle battle) {
    constexpr size_t kept = 20;
    auto& history = arena.history;
    // The newest battle is in front, so comparing with it alone is enough: if it has time 100,
    // another one at 100 is stored as 101.
    if (!history.empty()) battle.time = std::max(battle.time, history.front().time + 1);
    history.insert(history.begin(), battle);
    if (history.size() > kept) history.resize(kept);
}

std::string settle(Account& account, const Fields& fields, bool won) {
    constexpr int points_won = 25, points_lost = 10;
    Arena& arena = account.arena;
    const Arena before = arena;
    const int opponent = account.battle.rival;
    // The rival must be found before the place changes below, or rank_at would count from the new
    // place and could name somebody else.
    const Person other = neighbour(account, rank_at(account, opponent));
    // Points do not fall below 0: whoever has 4 and loses is left with 0.
    arena.points = std::max(0, sum(arena.points, won ? points_won : -points_lost));
    // A victory never moves the player back: from place 50, beating 30 brings him to 30, while
    // beating 60 leaves him at 50. Without a place he takes the rival's. A defeat here costs
    // points but no place.
    if (won) arena.place = arena.place ? std::min(arena.place, opponent) : opponent;
    // The offered places were chosen for the old standing, so new_opponents has to be asked before
    // the next launch.
    arena.opponents.clear();
    count_rank(arena);

    ArenaBattle battle;
    battle.attacked = true, battle.won = won;
    battle.rival = other;
    battle.time = fields.now;
    battle.statistics = reported_statistics(fields);
    battle.place_before = before.place, battle.place_after = arena.place;
    remember(arena, battle);
    return join(before.points, arena.points, before.place, arena.place, won ? "w" : "l");
}

std::string take_place_reward(Account& account, const Fields&) {
    // Taken and emptied in one step, so a second request finds 0 and is refused.
    const int crystals = std::exchange(account.arena.place_crystals, 0);
    if (!crystals) throw not_possible;
    earn(account.crystals, crystals);
    return join(crystals);
}

std::string take_rank_reward(Account& account, const Fields&) {
    // Without a rank the check stops before the exchange, so the reward is not marked as taken.
    if (!account.arena.rank || std::exchange(account.arena.rank_taken, true)) throw not_possible;
    earn(account.crystals, account.arena.rank_crystals);
    return join(account.arena.rank_crystals);
}

// Only tells what waits; take_place_reward pays it.
std::string arena_reward(Account& account, const Fields&) {
    return account.arena.place_crystals ? join(account.arena.place_crystals) : "";
}

std::string rank_reward(Account& account, const Fields&) {
    const Arena& arena = account.arena;
    return join(arena.rank, arena.rank_crystals, arena.rank_bonuses, arena.tries, arena.rank_taken);
}

std::string place_rewards(Account&, const Fields&) { return join(battle_design().arena_places); }

}  // namespace

// Both ends of a range belong to it. A place outside all ranges brings nothing.
int crystals_for_place(int place) {
    for (auto [from, to, crystals] : battle_design().arena_places)
        if (from <= place && place <= to) return crystals;
    return 0;
}

// If the player does not lead, he stands behind the first place, so its rival is number 1 without
// a correction by rank_at.
int first_in_arena(const Account& account) { return account.arena.place == 1 ? account.id : id_of(1); }

// Whoever wins takes the player's place. Nobody troubles a beginner.
void let_rivals_attack(Account& account, int64_t now) {
    constexpr int days_of_peace = 3, most_attacks = 3, widest_gap = 3, luck = 20;  // per cent
    constexpr int64_t hour = 3600, hours_between = 6;
    Arena& arena = account.arena;
    if (!arena.place || account.town.friends.days < days_of_peace) return;
    // Grows with each attack and is not reset, so every attacker comes from further back than the
    // one before and nobody attacks twice in one call.
    int behind = 0;
    for (int attacks = dice(1, most_attacks); attacks > 0; --attacks) {
        behind += dice(1, widest_gap);
        // This also keeps the player from being pushed beyond the last place.
        if (arena.place + behind > last_arena_place) return;
        ArenaBattle battle;
        battle.rival = neighbour(account, rank_at(account, arena.place + behind));
        Account attacker = game_of(battle.rival);
        // Luck moves the player's power by up to 20 per cent, and a tie is his. With 900 against
        // 1000, a roll of 20 wins (1080) and a roll of 10 loses (990).
        battle.won = defence_power(account) * (100.0 + dice(-luck, luck)) >= defence_power(attacker) * 100.0;
        // The count runs down, so older battles are made first, as remember expects. The third
        // last falls 18 to 13 hours ago, the next 12 to 7 and the last 6 to 1, so their times do
        // not cross.
        battle.time = now - attacks * hours_between * hour + dice(0, hours_between - 1) * hour;
        battle.place_before = arena.place, battle.place_after = battle.won ? arena.place : arena.place + 1;
        // Made now and kept, so that the record shows the heroes as they were, even if the player
        // changes them later. It reads won and rival, which must be set before.
        battle.statistics = made_up_statistics(account, battle);
        // A lost place shifts the ladder around the player, so the opponents offered before no
        // longer fit.
        if (!battle.won) arena.opponents.clear();
        arena.place = battle.place_after;
        remember(arena, battle);
    }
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
