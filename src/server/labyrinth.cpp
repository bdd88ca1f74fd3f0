// The labyrinth: a run takes the player's team through one maze, whose enemies the game makes itself. Who beats its
// boss has won the level.
#include "engine/text.h"
#include "labyrinth/levels.h"
#include "server/battle.h"
#include "server/labyrinth_map.h"

namespace practice {

namespace {

// Every run uses up an entry, however it ends. The game keeps the answer for all battles of it; where that was lost,
// the same run begins again for nothing.
std::string launch_run(Account& account, const Fields& fields) {
    Labyrinth& labyrinth = account.labyrinth;
    const int level = fields.number("SelectedDiff"), location = fields.number("SelectedMap");
    demand_open_level(labyrinth, location, level);
    const Battle& last = account.battle;
    if (!is_waiting(account, "labyrinth") || last.level != level || last.location != location) {
        if (labyrinth.entries < 1) throw no_tries_left;
        --labyrinth.entries;
        account.battle = {};
        count_quest(account, quest::labyrinth_runs, 1);
    }
    launch(account, fields, "labyrinth", energy_of_level(level));
    account.battle.level = level;
    account.battle.location = location;
    return own_side(account, "labyrinth") + "⌓‖" + leaders_of(formation(account, "labyrinth").leaders[0]);
}

// The game has built the maze.
std::string count_enemies(Account& account, const Fields& fields) {
    Battle& run = battle_of(account, "labyrinth");
    const int enemies = fields.number("Enemy_count");
    if (enemies < 1 || enemies > battle_design().labyrinth_enemies || !run.answers.empty()) throw not_possible;
    run.begun = true;
    run.enemies = enemies;
    return "ok";
}

// What the next of them brings: all of a maze bring as much as its level gives.
Spoils share_of_next(const Spoils& all, const Battle& run) {
    const double beaten = double(run.answers.size());
    const auto share = [&](const Amount& amount) {
        const double whole = amount_at(amount, run.level);
        return Amount{std::ceil(whole * (beaten + 1) / run.enemies) - std::ceil(whole * beaten / run.enemies), 0};
    };
    Spoils spoils{share(all.hero_exp), share(all.player_exp)};
    for (auto& [good, amount] : all.goods)
        if (const Amount part = share(amount); part[0] > 0) spoils.goods[good] = part;
    return spoils;
}

// The same enemy is paid for once. A maze has one boss.
std::string beat_enemy(Account& account, const Fields& fields) {
    Battle& run = battle_of(account, "labyrinth");
    const std::string enemy = std::to_string(fields.number("EnemyId"));
    if (const auto told = run.answers.find(enemy); told != run.answers.end()) return told->second;
    if (std::ssize(run.answers) >= run.enemies) throw not_possible;
    const bool is_boss = fields.text("Boss") == "1";
    if (is_boss && std::exchange(run.boss_beaten, true)) throw not_possible;

    const Spoils spoils = share_of_next(battle_design().labyrinth, run);
    const std::string learnt = teach(account, fields, spoils, run.level);
    const std::string progress = is_boss ? join(account.energy, win_level(account, run.location, run.level)) + "⊡" : "";
    Goods goods = goods_at(spoils.goods, run.level);
    if (is_boss)
        for (auto& [symbol, count] : symbols_of_level(run.level))
            if (count > 0) goods[symbol] = count;
    const std::string experience(*before_first(learnt, mark::dash));
    return run.answers[enemy] = progress + experience + "⁐" + hand_out(account, goods);
}

}  // namespace

static const SessionOperations labyrinth_operations = {
    {"stat_set.php", "m_LaunchLabyrinth_0433", launch_run},
    {"stat_set.php", "m_LabCreated", count_enemies},
    {"stat_set.php", "m_BattleWinLabNew", beat_enemy},
};

}  // namespace practice
