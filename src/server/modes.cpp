// Progress in the game's modes: campaign, dungeon, arena, guild skills.
#include "campaign/campaign_map.h"
#include "dungeon/dungeon_control.h"
#include "server/operations.h"
#include "server/storage.h"

namespace practice {

namespace {

// Rewards for stars are offered in threes. Each is told by the stars needed, its code and count.
struct StarRewards {
    // Pointers to members let the same functions serve the normal and the elite campaign.
    std::array<std::string, 5> Account::*campaign;
    // Belongs to the three rewards on offer now, and is cleared when the next three come.
    std::array<bool, 3> Account::*taken;
    // Counts rewards in finished threes, so it grows by 3 and must be tripled to find a place in
    // the table.
    int Account::*done;
    const char* name;  // of their table

    // Three rewards of three numbers each. With 3 done, these are the numbers 9 to 17 of the
    // table.
    std::span<const int> offered(const Account& account) const {
        return std::span(table(name)).subspan(3 * (account.*done), 9);
    }
    // Whether the table goes on after the present three. With 18 numbers it does at 0 done (9 <
    // 18), but not at 3 done (18 < 18).
    bool go_on(const Account& account) const { return 3 * (account.*done + 3) < std::ssize(table(name)); }
};
// Constants of the namespace, because the functions below take them as template arguments.
constexpr StarRewards normal_rewards{&Account::campaign, &Account::star_rewards, &Account::star_rewards_done,
                                     "star_rewards"},
    elite_rewards{&Account::elite_campaign, &Account::elite_star_rewards, &Account::elite_star_rewards_done,
                  "elite_star_rewards"};

// After the total of stars.
template <const StarRewards& rewards>
std::string show_star_rewards(Account& account, const Fields&) {
    const auto offered = rewards.offered(account);
    std::string answer = join(total_stars(account.*rewards.campaign));
    // Each reward is followed by whether it has been taken.
    for (int i = 0; i < 3; ++i) answer = join(answer, offered.subspan(3 * i, 3), (account.*rewards.taken)[i]);
    return answer;
}

// With the last of three come the next ones.
template <const StarRewards& rewards>
std::string give_star_reward(Account& account, const Fields& fields) {
    const auto offered = rewards.offered(account);
    auto& taken = account.*rewards.taken;
    // The request names a reward by the stars it needs, not by its place among the three.
    const int needed = fields.number("StarsRew");
    int place = 0;
    while (place < 3 && offered[3 * place] != needed) ++place;
    // The order matters: the place is checked before taken is read with it, and the mark is set
    // last, so that a refused request leaves the reward open.
    if (place == 3 || needed > total_stars(account.*rewards.campaign) || std::exchange(taken[place], true))
        throw not_possible;

    const std::string given = give_reward(account, offered[3 * place + 1], offered[3 * place + 2]);
    // After the last three of the table nothing moves on. Their marks stay, so they cannot be
    // taken again.
    if (std::ranges::count(taken, false) || !rewards.go_on(account)) return given;
    taken = {};
    account.*rewards.done += 3;
    // offered still shows the old three, so the next ones are read anew now that done has grown.
    return given + "‗" + join(rewards.offered(account));
}

std::string elite_campaign(Account& account, const Fields&) { return campaign_stars(account.elite_campaign); }

std::string dungeon(Account& account, const Fields& fields) {
    const Dungeon& dungeon = account.dungeon;
    // Idle time is told as what has passed since idle_since, not as a moment.
    return dungeon_cells(dungeon) + "&" + join(formation(account, "dungeon").heroes) + "‖" +
           join(fields.now - dungeon.idle_since, dungeon.idle_length) + "⌓" + join(table("idle_rates"));
}

// Timers and tries of several modes that the main screen shows as buttons and red points.
std::string timers(Account& account, const Fields& fields) {
    Dungeon& dungeon = account.dungeon;
    // Must come before the answer is put together, as it may change the lamps that are told there.
    // The order in which arguments are evaluated is not fixed.
    const int64_t next_lamp = restore_lamps(dungeon, fields.now);
    const Boss& boss = account.boss;
    const Labyrinth& labyrinth = account.labyrinth;
    const char* inviter = "";  // "0" would close the invitation panel's third tab
    return join(fields.now - dungeon.idle_since, dungeon.idle_length, dungeon.lamps, next_lamp, dungeon.lamps_bought,
                labyrinth.map_changed, labyrinth.changes, boss.tries, boss.reward_taken, boss.chat_frame_won,
                boss.damage_before, boss.tries_bought, labyrinth.rune_ready, labyrinth.rune_taken, labyrinth.best_zone,
                0, inviter, account.shop.daily_keys, account.shop.daily_keys_taken);
}

// At the start the idle income is asked for; later the request turns each mine resource into an hour of it.
std::string mine(Account& account, const Fields& fields) {
    const int depth = deepest_row(account.dungeon);
    const auto& rates = table("idle_rates");
    // Gold uses the first pair of rates and experience the third; both depend on the deepest row.
    const int gold_income = idle_income(rates[0], rates[1], depth), exp_income = idle_income(rates[4], rates[5], depth);
    const std::string resource = fields.text("isLoad");
    // Only asks, so nothing is paid.
    if (resource == "1") return join(gold_income, exp_income, depth);
    const int count = fields.number("Value");
    // An unknown resource or a count below 1 is refused before the payment, so a negative count
    // cannot turn it round.
    if ((resource != "MineG" && resource != "MineE") || count < 1) throw not_possible;
    pay(account.items[resource], count);
    const bool gold = resource == "MineG";
    // The income is for a minute, hence the 60. Three resources at an income of 20 bring 3 * 60 *
    // 20 = 3600.
    const int gain = count * 60 * (gold ? gold_income : exp_income);
    (gold ? account.gold : account.items["Exp_h"]) += gain;
    return join(gain);
}

std::string arena_reward(Account& account, const Fields&) {
    // With no crystals waiting the answer is empty, not "0".
    return account.arena.place_crystals ? join(account.arena.place_crystals) : "";
}

std::string rank_reward(Account& account, const Fields&) {
    const Arena& arena = account.arena;
    return join(arena.rank, arena.rank_crystals, arena.rank_bonuses, arena.tries, arena.rank_taken);
}

std::string guild_skills(Account& account, const Fields&) {
    return join(account.guild_skills, account.own_skills, account.free_skill_taken);
}

// There are no guilds here.
std::string no_guild(Account&, const Fields&) { return "0"; }

}  // namespace

std::string dungeon_cells(const Dungeon& dungeon) {
    return join_rows(dungeon.cells, [](const Cell& cell) {
        return join(cell.column, cell.depth, cell.zone, cell.cleared, cell.lit, cell.enemy, cell.enemy_grade, cell.wall,
                    cell.power);
    });
}

// Counts all cells, cleared or not. Without cells the answer is 0.
int deepest_row(const Dungeon& dungeon) {
    int deepest = 0;
    for (const Cell& cell : dungeon.cells) deepest = std::max(deepest, cell.depth);
    return deepest;
}

// Each string has one character for each level won, so the lengths add up to the victories. The
// level reached is the one after them: lengths of 20 and 5 with three empty strings give 26. The
// minimum keeps it at the last level once all are won.
int level_reached(const std::array<std::string, 5>& campaign) {
    size_t won = 0;
    for (const std::string& stars : campaign) won += stars.size();
    return static_cast<int>(std::min(won + 1, campaign.size() * levels_of_a_map));
}

int total_stars(const std::array<std::string, 5>& campaign) {
    int total = 0;
    for (const std::string& stars : campaign)
        for (const char star : stars) total += star - '0';
    return total;
}

// Every level is named, won or not: the game looks at the last one to open the next difficulty.
std::string campaign_stars(const std::array<std::string, 5>& campaign) {
    std::vector<std::string> levels;
    // The level runs outside and the five strings inside, so the answer has five entries for the
    // first level, then five for the second. Beyond the end of a string the level is not won and
    // counts as '0'.
    for (size_t level = 0; level < levels_of_a_map; ++level)
        for (const std::string& stars : campaign) levels.emplace_back(1, level < stars.size() ? stars[level] : '0');
    return join(levels);
}

// The star rewards are registered twice, once for each campaign, with the same two templates.
static const SessionOperations mode_operations = {
    {"stat_get.php", "m_check_starCampaing", show_star_rewards<normal_rewards>},
    {"stat_get.php", "m_check_starCampaing_Elite", show_star_rewards<elite_rewards>},
    {"stat_set.php", "m_getRewardStars", give_star_reward<normal_rewards>},
    {"stat_set.php", "m_getRewardStarsElite", give_star_reward<elite_rewards>},
    {"stat_get.php", "m_get_camp_elite_New", elite_campaign},
    {"stat_get.php", "m_loadDungeon", dungeon},
    {"stat_get.php", "m_check_timeDungAfk_0433", timers},
    {"stat_get.php", "m_load_mineGoldExp", mine},
    {"stat_get.php", "m_checkRewardArena", arena_reward},
    {"stat_get.php", "m_checkRewardRank", rank_reward},
    {"stat_get.php", "m_GetGuildTree", guild_skills},
    {"stat_get.php", "m_checkGuild", no_guild},
};

}  // namespace practice
