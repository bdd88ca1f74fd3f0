// Battles: a launch saves the formation and is paid in energy, a reported win pays once.
#include "heroes/unit.h"
#include "server/operations.h"

namespace practice {

namespace {

// Who was admitted and never fought goes again for nothing.
bool is_paid(const Account& account, const char* mode) {
    return account.battle.mode == mode && account.battle.answer.empty();
}

std::string launch(Account& account, const Fields& fields, const char* mode, int energy = 0) {
    restore_energy(account, fields.now);
    if (is_paid(account, mode)) energy = 0;
    if (account.energy < energy) throw too_little_energy;
    account.energy -= energy;
    save_formation(account, mode, fields);
    account.battle = {};
    account.battle.mode = mode;
    return "1";
}

std::string launch_level(Account& account, const Fields& fields, const char* mode, int energy,
                         const std::array<std::string, 5>& campaign) {
    const int level = fields.number("level"), difficulty = fields.number("difficult");
    if (difficulty < 1 || difficulty > 5 || level < 1 || level > std::ssize(campaign[difficulty - 1]) + 1)
        throw not_possible;
    launch(account, fields, mode, energy);
    account.battle.level = level;
    account.battle.difficulty = difficulty;
    return "1";
}

std::string launch_campaign(Account& account, const Fields& fields) {
    return launch_level(account, fields, "campaign", 5, account.campaign);
}
std::string launch_elite(Account& account, const Fields& fields) {
    return launch_level(account, fields, "elite", 10, account.elite_campaign);
}
std::string launch_arena(Account& account, const Fields& fields) { return launch(account, fields, "arena_attack"); }
std::string launch_dungeon(Account& account, const Fields& fields) { return launch(account, fields, "dungeon"); }
std::string launch_trial(Account& account, const Fields& fields) { return launch(account, fields, "trial"); }
std::string launch_labyrinth(Account& account, const Fields& fields) { return launch(account, fields, "labyrinth"); }

std::string launch_boss(Account& account, const Fields& fields) {
    if (!is_paid(account, "boss")) pay(account.boss.tries, 1);
    return launch(account, fields, "boss");
}

std::string arena_history(Account& account, const Fields& fields) {
    return join_rows(account.arena.history, [&](const ArenaBattle& battle) {
        const Person& rival = battle.rival;
        return join(battle.attacked ? "a" : "d", rival.id, rival.server, rival.name, rival.level, rival.avatar,
                    rival.frame, rival.reputation, fields.now - battle.time, battle.place_before, battle.place_after,
                    battle.won, battle.time);
    });
}

std::string fighter(Account& account, int id, int dealt) {
    if (!id) return join(std::array<int, 7>{});
    const Hero& hero = find_hero(account, id);
    return join(hero.type, hero.grade, star_count(hero.grade), hero.gold, dealt * hero.damage, dealt * hero.hp / 10, 0);
}

// Who fought isn't kept yet: the player's attackers are shown against his own defenders.
std::string battle_statistics(Account& account, const Fields&) {
    std::vector<std::string> leaders, fighters;
    for (const char* side : {"arena_attack", "arena_defense"}) {
        const Formation& team = formation(account, side);
        const Leader& leader = team.leaders.front();
        leaders.push_back(join(leader.type, leader.grade, star_count(leader.grade), leader.gold));
        for (const int id : team.heroes) fighters.push_back(fighter(account, id, 12));
    }
    return join(leaders, fighters);
}

// A report whose answer was lost on the way is sent again: it gets the same answer and pays nothing more.
std::string win(Account& account, const Fields& fields) {
    Battle& battle = account.battle;
    if (!battle.answer.empty()) return battle.answer;
    if (battle.mode != "campaign") throw not_possible;
    const int stars = 3 - std::clamp(fields.number("DeadHeroes"), 0, 2);
    std::string& won = account.campaign[battle.difficulty - 1];
    if (battle.level > std::ssize(won)) won += '0';
    char& best = won[battle.level - 1];
    best = std::max(best, static_cast<char>('0' + stars));

    const int gold = 100 * battle.level * battle.difficulty, experience = 10 * battle.difficulty;
    account.gold += gold;
    for (const int id : formation(account, "campaign").heroes)
        if (id) find_hero(account, id).exp += experience;
    return battle.answer =
               join(experience, account.level, account.energy, fields.now - account.energy_at) + "⁐" + join("g", gold);
}

}  // namespace

const Operations<Account> battle_operations = {
    {"stat_set.php", "m_LaunchBattleCampaign", launch_campaign},
    {"stat_set.php", "m_LaunchBattleCampaignElite", launch_elite},
    {"stat_set.php", "m_LaunchBattleArena", launch_arena},
    {"stat_set.php", "m_LaunchBattleDungeon", launch_dungeon},
    {"stat_set.php", "m_LaunchBattleTrial", launch_trial},
    {"stat_set.php", "m_LaunchBattleGlobalBoss", launch_boss},
    {"stat_set.php", "m_LaunchLabyrinth_0433", launch_labyrinth},
    {"stat_set.php", "m_BattleWin", win},
    {"stat_get.php", "m_getArenaHistory_New", arena_history},
    {"stat_get.php", "m_loadStatBattle", battle_statistics},
};

}  // namespace practice
