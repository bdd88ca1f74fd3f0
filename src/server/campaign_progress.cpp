// How far the player has come on both campaign maps, and the rewards for his stars.
#include "campaign/campaign_map.h"
#include "server/operations.h"
#include "server/storage.h"

namespace practice {

namespace {

// Rewards for stars are offered in threes. Each is told by the stars needed, its code and count.
struct StarRewards {
    std::array<std::string, 5> Account::*campaign;
    std::array<bool, 3> Account::*taken;
    int Account::*done;
    const char* name;  // of their table

    std::span<const int> offered(const Account& account) const {
        return std::span(table(name)).subspan(3 * (account.*done), 9);
    }
    bool go_on(const Account& account) const { return 3 * (account.*done + 3) < std::ssize(table(name)); }
};
constexpr StarRewards normal_rewards{&Account::campaign, &Account::star_rewards, &Account::star_rewards_done,
                                     "star_rewards"},
    elite_rewards{&Account::elite_campaign, &Account::elite_star_rewards, &Account::elite_star_rewards_done,
                  "elite_star_rewards"};

// After the total of stars.
template <const StarRewards& rewards>
std::string show_star_rewards(Account& account, const Fields&) {
    const auto offered = rewards.offered(account);
    std::string answer = join(total_stars(account.*rewards.campaign));
    for (int i = 0; i < 3; ++i) answer = join(answer, offered.subspan(3 * i, 3), (account.*rewards.taken)[i]);
    return answer;
}

// With the last of three come the next ones.
template <const StarRewards& rewards>
std::string give_star_reward(Account& account, const Fields& fields) {
    const auto offered = rewards.offered(account);
    auto& taken = account.*rewards.taken;
    const int needed = fields.number("StarsRew");
    int place = 0;
    while (place < 3 && offered[3 * place] != needed) ++place;
    if (place == 3 || needed > total_stars(account.*rewards.campaign) || std::exchange(taken[place], true))
        throw not_possible;

    const std::string given = give_reward(account, offered[3 * place + 1], offered[3 * place + 2]);
    if (std::ranges::count(taken, false) || !rewards.go_on(account)) return given;
    taken = {};
    account.*rewards.done += 3;
    return given + "‗" + join(rewards.offered(account));
}

std::string elite_campaign(Account& account, const Fields&) { return campaign_stars(account.elite_campaign); }

}  // namespace

int level_reached(const std::array<std::string, 5>& campaign) {
    size_t won = 0;
    for (const std::string& stars : campaign) won += stars.size();
    return static_cast<int>(std::min(won + 1, campaign.size() * levels_of_a_map));
}

void win_levels(Account& account, int levels) {
    constexpr int free_play = 45;
    account.achievements.at(achievement::campaign_levels).progress = levels;
    for (std::string& stars : account.campaign) {
        stars.resize(std::clamp(levels, 0, levels_of_a_map), '3');
        levels -= levels_of_a_map;
    }
    if (!account.campaign[0].empty()) account.tutorial_step = std::max(account.tutorial_step, free_play);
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
    for (size_t level = 0; level < levels_of_a_map; ++level)
        for (const std::string& stars : campaign) levels.emplace_back(1, level < stars.size() ? stars[level] : '0');
    return join(levels);
}

static const SessionOperations progress_operations = {
    {"stat_get.php", "m_check_starCampaing", show_star_rewards<normal_rewards>},
    {"stat_get.php", "m_check_starCampaing_Elite", show_star_rewards<elite_rewards>},
    {"stat_set.php", "m_getRewardStars", give_star_reward<normal_rewards>},
    {"stat_set.php", "m_getRewardStarsElite", give_star_reward<elite_rewards>},
    {"stat_get.php", "m_get_camp_elite_New", elite_campaign},
};

}  // namespace practice
