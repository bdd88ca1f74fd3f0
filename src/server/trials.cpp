// The trials: seven rows of stages, each open on some days and barred to some classes.
#include "heroes/hero_records.h"
#include "items/goods.h"
#include "server/battle.h"

namespace practice {

namespace {

constexpr int tries_a_day = 2;

int chosen_trial(const Fields& fields, const char* field) {
    const int trial = fields.number(field);
    if (trial < 1 || trial > std::ssize(battle_design().trials)) throw not_possible;
    return trial;
}

std::string all_trials(Account& account, const Fields&) {
    std::vector<int> tries, days;
    for (const int used : account.trial_tries) tries.push_back(std::max(0, tries_a_day - used));
    for (const TrialDesign& trial : battle_design().trials)
        for (int day = 1; day <= 7; ++day) days.push_back(int(std::ranges::count(trial.days, day)));
    return join(tries, days);
}

std::string one_trial(Account&, const Fields& fields) {
    const BattleDesign& design = battle_design();
    const TrialDesign& trial = design.trials[chosen_trial(fields, "trialNumber") - 1];
    std::vector<int> barred;
    for (int hero_class = 1; hero_class <= 6; ++hero_class)
        barred.push_back(int(std::ranges::count(trial.barred, hero_class)));
    return join(barred, int(design.trial_needs[0]), int(design.trial_needs[1]));
}

std::array<EnemyRecord, 6> enemies_of(int trial, int stage) {
    return team_of_heroes(amount_at(battle_design().trial_strength, stage), 10 * trial + stage);
}

std::string preview_of_stage(Account& account, const Fields& fields) {
    const int trial = chosen_trial(fields, "SelectedTrial"), stage = fields.number("SelectedLevel");
    if (stage < 1) throw not_possible;
    const auto enemies = enemies_of(trial, stage);
    const Formation& team = formation(account, "trial");
    const Leader& leader = team.leaders[0];
    std::vector<int> goods;
    for (auto& [good, amount] : battle_design().trials[trial - 1].goods) goods.push_back(good_of_battle(good)->code);
    return join(team.heroes, enemies[0].level, leader.type, leader.grade, leader.gold) + "—#" +
           preview_fields(enemies) + "%" + join(goods);
}

void demand_admitted(Account& account, const TrialDesign& trial) {
    for (const int id : formation(account, "trial").heroes)
        if (id && std::ranges::count(trial.barred, hero_record(find_hero(account, id).type).hero_class.number))
            throw not_possible;
}

std::string launch_trial(Account& account, const Fields& fields) {
    const BattleDesign& design = battle_design();
    const int number = chosen_trial(fields, "SelectedTrial"), stage = fields.number("SelectedTrialLevel");
    const TrialDesign& trial = design.trials[number - 1];
    if (stage < 1 || !std::ranges::count(trial.days, weekday(day_number(fields.now)))) throw not_possible;
    if (stage > 1 && level_reached(account.campaign) < amount_at(design.trial_needs, stage)) throw not_possible;
    if (account.trial_tries[number - 1] >= tries_a_day) throw not_possible;
    launch(account, fields, "trial");
    demand_admitted(account, trial);
    account.battle.trial = number;
    account.battle.level = stage;
    return "1";
}

std::string both_sides_of_trial(Account& account, const Fields&) {
    const Battle& battle = battle_of(account, "trial");
    return own_side(account, "trial") + "⌓" + enemy_side(enemies_of(battle.trial, battle.level)) + "‖" +
           leaders_of(formation(account, "trial").leaders[0]);
}

}  // namespace

// Only a victory uses up a try.
std::string win_trial(Account& account, const Fields& fields) {
    constexpr size_t trials_won = 2;
    const Battle battle = account.battle;
    ++account.trial_tries[battle.trial - 1];
    count_quest(account, trials_won, 1);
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
