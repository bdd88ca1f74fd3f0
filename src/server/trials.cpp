// The trials: seven rows of stages, each open on some days and barred to some classes.
#include "heroes/hero_records.h"
#include "items/goods.h"
#include "server/battle.h"

namespace practice {

namespace {

constexpr int tries_a_day = 2;

// Trials count from 1 in requests, in the battle and in the mode names, but from 0 in the lists.
// Callers subtract 1 and rely on the range checked here.
int chosen_trial(const Fields& fields, const char* field) {
    const int trial = fields.number(field);
    if (trial < 1 || trial > std::ssize(battle_design().trials)) throw not_possible;
    return trial;
}

// The campaign opens one after the other.
int chosen_stage(const Account& account, const Fields& fields, const char* field) {
    const int stage = fields.number(field);
    // Stage 1 is open to everybody; a later one needs the campaign level that trial_needs gives
    // for it.
    const bool open = stage == 1 || level_reached(account.campaign) >= amount_at(battle_design().trial_needs, stage);
    if (stage < 1 || !open) throw not_possible;
    return stage;
}

// Each trial has a formation of its own. One that served them all stands in until it is saved.
std::string mode_of(Account& account, int trial) {
    const std::string mode = "trial_" + std::to_string(trial);
    // try_emplace leaves an existing entry alone, so a formation saved for this trial isn't
    // overwritten by the common one.
    account.formations.try_emplace(mode, formation(account, "trial"));
    return mode;
}

std::string all_trials(Account& account, const Fields&) {
    std::vector<int> tries, days;
    // Sends the tries left, not those used, and never less than 0.
    for (const int used : account.trial_tries) tries.push_back(std::max(0, tries_a_day - used));
    // Seven flags for each trial, one trial after the other: day 3 of trial 2 is the tenth number.
    for (const TrialDesign& trial : battle_design().trials)
        for (int day = 1; day <= 7; ++day) days.push_back(int(std::ranges::count(trial.days, day)));
    return join(tries, days);
}

std::string one_trial(Account&, const Fields& fields) {
    const BattleDesign& design = battle_design();
    const TrialDesign& trial = design.trials[chosen_trial(fields, "trialNumber") - 1];
    // Six flags in the order of the class numbers; 1 means barred.
    std::vector<int> barred;
    for (int hero_class = 1; hero_class <= 6; ++hero_class)
        barred.push_back(int(std::ranges::count(trial.barred, hero_class)));
    return join(barred, int(design.trial_needs[0]), int(design.trial_needs[1]));
}

std::array<EnemyRecord, 6> enemies_of(int trial, int stage) {
    // The preview and the battle both come here with the same two numbers. Trial 3, stage 4 passes
    // 34 as the second argument.
    return team_of_heroes(amount_at(battle_design().trial_strength, stage), 10 * trial + stage);
}

std::string preview_of_stage(Account& account, const Fields& fields) {
    const int trial = chosen_trial(fields, "SelectedTrial"), stage = chosen_stage(account, fields, "SelectedLevel");
    const auto enemies = enemies_of(trial, stage);
    // mode_of comes first, so the trial has its formation by the time it is read.
    const Formation& team = formation(account, mode_of(account, trial));
    const Leader& leader = team.leaders[0];
    std::vector<int> goods;
    // Only the codes are sent, without the amounts.
    for (auto& [good, amount] : battle_design().trials[trial - 1].goods) goods.push_back(good_of_battle(good)->code);
    return join(team.heroes, enemies[0].level, leader.type, leader.grade, leader.gold) + "—#" +
           preview_fields(enemies) + "%" + join(goods);
}

void demand_admitted(Account& account, const Formation& team, const TrialDesign& trial) {
    std::vector<int> types = {team.leaders[0].type};
    // An id of 0 is an empty place. The leader counts like the heroes, and a single barred class
    // refuses the whole team.
    for (const int id : team.heroes)
        if (id) types.push_back(find_hero(account, id).type);
    for (const int type : types)
        if (std::ranges::count(trial.barred, hero_record(type).hero_class.number)) throw not_possible;
}

std::string launch_trial(Account& account, const Fields& fields) {
    const int number = chosen_trial(fields, "SelectedTrial");
    const int stage = chosen_stage(account, fields, "SelectedTrialLevel");
    const TrialDesign& trial = battle_design().trials[number - 1];
    // The day is taken from the time of the request, not from the account.
    if (!std::ranges::count(trial.days, weekday(day_number(fields.now)))) throw not_possible;
    if (account.trial_tries[number - 1] >= tries_a_day) throw not_possible;
    const std::string mode = mode_of(account, number);
    launch(account, fields, mode);
    // Checks the formation as it stands after launch. If it is refused, the exception comes before
    // trial and level are noted below.
    demand_admitted(account, formation(account, mode), trial);
    // both_sides_of_trial and win_trial go by these two numbers instead of asking the game again.
    account.battle.trial = number;
    account.battle.level = stage;
    return "1";
}

std::string both_sides_of_trial(Account& account, const Fields&) {
    const Battle& battle = account.battle;
    // A trial of 0 means that the current battle isn't a trial.
    if (!battle.trial) throw not_possible;
    return own_side(account, battle.mode) + "⌓" + enemy_side(enemies_of(battle.trial, battle.level)) + "‖" +
           leaders_of(formation(account, battle.mode).leaders[0]);
}

}  // namespace

// Only a victory uses up a try.
std::string win_trial(Account& account, const Fields& fields) {
    // A copy, so the trial and stage stay the same whatever the calls below do to the account. The
    // battle must have a trial set, since its number less one is used as an index.
    const Battle battle = account.battle;
    ++account.trial_tries[battle.trial - 1];
    count_quest(account, quest::trials, 1);
    const BattleDesign& design = battle_design();
    return teach(account, fields, design.trial, battle.level) + "⁐" +
           hand_out(account, goods_at(design.trials[battle.trial - 1].goods, battle.level));
}

static const SessionOperations trial_operations = {
    {"stat_get.php", "m_loadTrialFirst", all_trials},
    {"stat_get.php", "m_loadTrialInfo", one_trial},
    {"stat_get.php", "m_get_trial_info", preview_of_stage},
    {"stat_set.php", "m_LaunchBattleTrial", launch_trial},
    {"stat_get.php", "m_load_units_trial_0433", both_sides_of_trial},
};

}  // namespace practice
