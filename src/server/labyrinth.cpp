// The labyrinth: a run takes the player's team through one maze, whose enemies the game makes itself. Who beats its
// boss has won the level.
#include "engine/text.h"
#include "labyrinth/levels.h"
#include "server/battle.h"
#include "server/labyrinth_map.h"

namespace practice {

namespace {

// The game keeps the answer for all battles of the run.
std::string launch_run(Account& account, const Fields& fields) {
    const int level = fields.number("SelectedDiff"), location = fields.number("SelectedMap");
    demand_open_level(account.labyrinth, location, level);
    demand_price_of_run(account, fields, level);
    launch(account, fields, "labyrinth");
    account.battle.level = level;
    account.battle.location = location;
    return own_side(account, "labyrinth") + "⌓‖" + leaders_of(formation(account, "labyrinth").leaders[0]);
}

// The game has built the maze. Only now the run is paid, however it ends: the game leads back from one that the server
// doesn't learn of.
std::string count_enemies(Account& account, const Fields& fields) {
    Battle& run = battle_of(account, "labyrinth");
    const int enemies = fields.number("Enemy_count");
    if (enemies < 1 || enemies > battle_design().labyrinth_enemies || !run.answers.empty()) throw not_possible;
    if (run.enemies == 0) pay_for_run(account, fields, run.level);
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
