// Taking what quests and the calendar give.
#include "engine/text.h"
#include "items/goods.h"
#include "quests/first_week.h"
#include "server/operations.h"
#include "server/storage.h"

namespace practice {

namespace {

// Heroes are told without the code: type, grade, identifier and gold.
std::string give_hero(Account& account, int code, int count) {
    return std::string(*after_first(give_reward(account, code, count), mark::dash));
}

// Tells what the game can't know: who the hero is, and which colour an eye of any colour has.
std::string give_for_quest(Account& account, int code, int count) {
    if (stars_of_reward(code)) return give_hero(account, code, count);
    // The draw is made once and kept, so the eye that is given and the number told back are the
    // same.
    const int given = code == any_eye ? dice(any_eye, last_eye) : code;
    give_reward(account, given, count);
    return code == any_eye ? std::to_string(given) : "";
}

// Works for quests and achievements alike and returns a reference into the account, so callers
// change the stored entry. TypeQuest counts from 1: with three quests, 1 to 3 pass and 3 means
// index 2.
template <class Quests>
auto& finished(Quests& quests, const Fields& fields) {
    const int number = fields.number("TypeQuest");
    if (number < 1 || number > std::ssize(quests)) throw not_possible;
    auto& quest = quests[number - 1];
    if (quest.progress < quest.target) throw not_possible;
    return quest;
}

template <std::vector<Quest> Account::*quests>
std::string claim_quest(Account& account, const Fields& fields) {
    Quest& quest = finished(account.*quests, fields);
    // Reads the old flag and sets it in one step, so a second claim is refused. An unfinished
    // quest has already thrown in finished and stays unmarked.
    if (std::exchange(quest.taken, true)) throw not_possible;
    return give_for_quest(account, quest.reward, quest.count);
}

// The first number decides how the rest is read: given_hero is followed by three numbers for a new
// card, and anything else is a code followed by its count.
std::string give_for_achievement(Account& account, const GoalReward& reward) {
    if (reward[0] != given_hero) return give_for_quest(account, reward[0], reward.at(1));
    const HeroCard& hero = account.hero_cards.emplace_back(free_id(account), reward.at(1), reward.at(2), reward.at(3));
    return join(hero.type, hero.grade, hero.id, hero.gold);
}

// When no goals are left, the last one stays with its rewards and its target grows by its own
// size: 50 becomes 100, then 200. Progress is not reset here, so it runs on from goal to goal.
void set_next_goal(Achievement& achievement) {
    if (achievement.next.empty()) {
        earn(achievement.target, achievement.target);
        return;
    }
    // Must be a copy, because the erase below destroys the front element.
    const Goal goal = achievement.next.front();
    achievement.next.erase(achievement.next.begin());
    achievement.target = goal.target, achievement.rewards = goal.rewards;
}

// The tutorial lives on the first one.
std::string claim_achievement(Account& account, const Fields& fields) {
    Achievement& achievement = finished(account.achievements, fields);
    // Copied first, because set_next_goal may replace the rewards with those of the next goal.
    const std::vector<GoalReward> rewards = achievement.rewards;
    if (rewards.empty()) throw not_possible;
    set_next_goal(achievement);
    if (&achievement == &account.achievements[achievement::campaign_levels])
        lead_on(account, {{5, 7}, {10, 12}, {16, 18}, {23, 25}, {28, 30}, {32, 34}});
    std::vector<std::string> told;
    for (const GoalReward& reward : rewards)
        if (std::string given = give_for_achievement(account, reward); !given.empty()) told.push_back(std::move(given));
    return join(told);
}

std::string take_daily_gift(Account& account, const Fields&) {
    const std::vector<int>& gifts = table("daily_gifts");
    GiftTrack& track = account.daily_gift;
    if (std::exchange(track.taken, true)) throw not_possible;
    // The table is flat, a code and a count for each day: day 1 reads places 0 and 1, day 3 reads
    // 4 and 5.
    const int code = gifts.at(2 * track.day - 2), count = gifts.at(2 * track.day - 1);
    // With 14 numbers, day 6 goes on to 7 because 12 < 14, and day 7 goes back to 1.
    track.day = 2 * track.day < std::ssize(gifts) ? track.day + 1 : 1;
    return stars_of_reward(code) ? "⌓" + give_hero(account, code, count) : give_reward(account, code, count) + "⌓";
}

std::string take_first_week_gift(Account& account, const Fields&) {
    GiftTrack& track = account.week_gift;
    // A day past the end is refused before the flag is touched. Unlike the daily gift, the day is
    // not moved on here.
    if (track.day > std::ssize(first_week_gifts) || std::exchange(track.taken, true)) throw not_possible;
    const auto [code, count] = first_week_gifts.at(track.day - 1);
    if (stars_of_reward(code)) return give_hero(account, code, count);
    give_reward(account, code, count);
    return "";
}

}  // namespace

static const SessionOperations gift_operations = {
    {"stat_set.php", "m_getRewardQuestDaily", claim_quest<&Account::daily_quests>},
    {"stat_set.php", "m_getRewardQuestWeekly", claim_quest<&Account::weekly_quests>},
    {"stat_set.php", "m_getRewardQuestAchievement", claim_achievement},
    {"stat_set.php", "m_GetEveryDayReward", take_daily_gift},
    {"stat_set.php", "m_Get7DayReward", take_first_week_gift},
};

}  // namespace practice
