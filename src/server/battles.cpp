// Battles of all modes: a launch saves the formation and is paid in energy, a reported win pays once.
#include "server/battle.h"

namespace practice {

namespace {

std::string leaders_alone(Account& account, const Fields& fields) {
    const auto& leaders = formation(account, account.battle.mode).leaders;
    const int wave = fields.number("Wave");
    if (account.battle.mode.empty() || wave < 1 || wave > std::ssize(leaders)) throw not_possible;
    return leaders_of(leaders[wave - 1]);
}

struct Victory {
    std::string_view report, mode;  // the mode's beginning: behind "trial" follows which one
    std::string (*outcome)(Account& account, const Fields& fields);
    bool is_quest;  // counts among the battles won of a day
};
constexpr Victory victories[] = {
    {"m_BattleWin", "campaign", win_campaign, true},   {"m_BattleWin", "elite", win_elite_campaign, true},
    {"m_BattleWin", "arena_attack", win_arena, false}, {"m_BattleWin", "dungeon", win_dungeon, false},
    {"m_BattleWin", "trial", win_trial, false},        {"m_BattleWinGlobalBoss", "boss", win_world_boss, false}};

// A report whose answer was lost on the way is sent again: it gets the same answer and pays nothing more.
std::string win(Account& account, const Fields& fields) {
    const auto victory = std::ranges::find_if(victories, [&](const Victory& row) {
        return row.report == fields.text("MethodType") && account.battle.mode.starts_with(row.mode);
    });
    if (victory == std::end(victories)) throw not_possible;
    if (!account.battle.answer.empty()) return account.battle.answer;
    if (victory->is_quest) count_quest(account, quest::campaign_victories, 1);
    count_skin_wins(account, account.battle.mode);
    return account.battle.answer = victory->outcome(account, fields);
}

// The battle stays open: it can be fought again without a launch, and won. Only the arena settles a defeat.
std::string lose(Account& account, const Fields& fields) {
    if (account.battle.mode != "arena_attack") return "1";
    std::string& answer = account.battle.answer;
    return answer.empty() ? answer = lose_arena(account, fields) : answer;
}

bool is_paid(const Account& account, const std::string& mode) {
    return account.battle.mode == mode && account.battle.answer.empty();
}

}  // namespace

bool is_waiting(const Account& account, const std::string& mode) {
    return is_paid(account, mode) && !account.battle.begun;
}

void launch(Account& account, const Fields& fields, const std::string& mode, int energy) {
    restore_energy(account, fields.now);
    if (is_paid(account, mode)) energy = 0;
    if (account.energy < energy) throw too_little_energy;
    account.energy -= energy;
    save_formation(account, mode, fields);
    account.battle = {};
    account.battle.mode = mode;
}

Battle& battle_of(Account& account, const std::string& mode) {
    if (account.battle.mode != mode) throw not_possible;
    return account.battle;
}

static const SessionOperations battle_operations = {
    {"stat_set.php", "m_BattleWin", win},
    {"stat_set.php", "m_BattleWinGlobalBoss", win},
    {"stat_set.php", "m_BattleLose", lose},
    {"stat_get.php", "m_loadLeadersBattle", leaders_alone},
};

}  // namespace practice
