// What the game gives: quests and gifts. And the day that brings them anew.
#include "engine/numbers.h"
#include "server/battle.h"
#include "server/market.h"
#include "server/profiles.h"
#include "server/storage.h"

namespace practice {

namespace {

std::string quest_row(const Quest& quest) {
    return join(quest.progress, quest.target, quest.reward, quest.count, quest.taken);
}

std::string quests(Account& account, const Fields&) {
    return join_rows(account.daily_quests, quest_row) + "⌓" + join_rows(account.weekly_quests, quest_row);
}

// Its code and its count: of a given hero his type, grade and gold.
std::string reward_fields(const GoalReward& reward) {
    // Has to come first: the code at [0] and subspan(1) both need at least one element.
    if (reward.empty()) return join(0, 0);
    std::string count;
    // {2, 300} gives code 2 and "300"; a hero as {50, 3, 7, 1} gives code 50 and "3/7/1".
    for (const int part : std::span(reward).subspan(1)) count += (count.empty() ? "" : "/") + std::to_string(part);
    return join(reward[0], count);
}

// What brings nothing can't be claimed: it counts on to the next multiple.
int target_of(const Achievement& one) {
    // With a target of 10, a progress of 25 leads to 25 - 5 + 10 = 30, and at exactly 30 the
    // target is already 40.
    return one.rewards.empty() ? sum(one.progress - one.progress % one.target, one.target) : one.target;
}

std::string achievements(Account& account, const Fields&) {
    return join_rows(account.achievements, [](const Achievement& achievement) {
        // Brings the rewards to four, so that each achievement has equally many; reward_fields
        // turns an empty one into two zeros.
        return join(achievement.progress, target_of(achievement),
                    join_rows(padded(achievement.rewards, 4), reward_fields));
    });
}

std::string week_gift(Account& account, const Fields&) { return join(account.week_gift.day, account.week_gift.taken); }

std::string daily_gift(Account& account, const Fields&) {
    return join(account.daily_gift.day, account.daily_gift.taken, table("daily_gifts"));
}

std::string disassembly(Account&, const Fields&) { return join(table("disassembly")); }

// Once: for a rating of the game.
std::string thank_for_rating(Account& account, const Fields&) {
    constexpr int gold = 1, crystals = 2;
    // Sets the mark and reads its old value at once, so a second request is refused before
    // anything is given.
    if (std::exchange(account.feedback_given, true)) throw not_possible;
    return join(give_reward(account, gold, 10000), give_reward(account, crystals, 300));
}

}  // namespace

// Throws before the purse changes, so callers pay first and hand out afterwards. The price is
// compared in 64 bits; from 0 up, one that passes is no larger than the purse and fits an int.
void pay(int& purse, int64_t price) {
    if (purse < price) throw too_expensive;
    purse -= int(price);
}

// The achievement counts after the payment, so a purchase that fails leaves no trace in it.
void spend_crystals(Account& account, int64_t price) {
    pay(account.crystals, price);
    count_achievement(account, achievement::crystals_spent, int(price));
}

void earn(int& purse, int count) { purse = sum(purse, count); }

// One number stands for the same kind of quest in both lists, so a deed counts for the day and for
// the week. A list too short to have it is passed over.
void count_quest(Account& account, quest::Number what, int done) {
    for (auto* quests : {&account.daily_quests, &account.weekly_quests})
        if (size_t(what) < quests->size()) earn((*quests)[what].progress, done);
}

void count_achievement(Account& account, achievement::Number what, int done) {
    if (size_t(what) < account.achievements.size()) earn(account.achievements[what].progress, done);
}

// Moves the tutorial forward, never back. The steps are compared with the step at the start and so
// don't chain: from 1, the pairs {1, 3} and {3, 5} lead to 3, not to 5. If several fit, the last
// one counts.
void lead_on(Account& account, std::initializer_list<std::array<int, 2>> steps) {
    const int now = account.tutorial_step;
    for (const auto& [from, to] : steps)
        if (from <= now && now < to) account.tutorial_step = to;
}

void begin_day(Account& account, int64_t now) {
    // Must be read before the next line overwrites the old day.
    const int passed = static_cast<int>(day_number(now) - account.day);
    account.day = day_number(now);
    const auto begin_anew = [](std::vector<Quest>& quests) {
        for (Quest& quest : quests) quest.progress = 0, quest.taken = false;
    };
    if (achievement::daily_streak < account.achievements.size()) {
        int& streak = account.achievements[achievement::daily_streak].progress;
        // The streak goes on if exactly one day has passed; after a gap it begins again at 1, for
        // today.
        streak = passed > 1 ? 1 : sum(streak, 1);
    }
    begin_anew(account.daily_quests);
    const int days_since_sunday = weekday(account.day) % 7;
    // The week begins on Sunday. On a Wednesday, 3 days after it, somebody last here 3 days ago
    // keeps his weekly quests; after 4 days his last visit was in the week before, and they begin
    // anew.
    if (passed > days_since_sunday) begin_anew(account.weekly_quests);
    // The gift moves on only if it was taken, so one that is left waits for any number of days.
    if (std::exchange(account.week_gift.taken, false)) ++account.week_gift.day;
    account.daily_gift.taken = false;  // its day has moved on already

    let_invited_players_play(account);
    begin_day_of_friends(account, passed);
    account.free_summon = true;
    account.hearts_today = account.arena.tries = 0;
    account.arena.rank_taken = account.vip.free_taken = account.free_skill_taken = false;
    // The boss is replaced as a whole, so whatever isn't named here falls back to its start value.
    // Yesterday's damage is kept just when exactly one day has passed.
    account.boss = {.damage_before = passed == 1 ? account.boss.damage : 0,
                    .chat_frame_won = account.boss.chat_frame_won};
    // Stands before the lines below, so that the frames and the crystals for the place go by how
    // the arena looks after the attacks.
    let_rivals_attack(account, now);
    // Whoever is no longer the first loses that frame and gets frame 1, which is open to
    // everybody.
    for (auto [frame, owner] : frames_of_the_first)
        if (account.frame == frame && owner(account) != account.id) account.frame = 1;
    account.arena.place_crystals = crystals_for_place(account.arena.place);
    account.trial_tries = {};
    account.dungeon.lamps_bought = 0;
    account.labyrinth.map_changed = account.labyrinth.rune_taken = false;
    account.labyrinth.changes = 0;
    account.labyrinth.blessings.clear();
    // Taken from a fresh Labyrinth; the whole isn't replaced as with the boss, because reputation
    // and the best zone have to stay.
    account.labyrinth.entries = Labyrinth().entries;
    account.shop.ad_rewards = account.shop.refreshes = {};
    account.shop.daily_keys_taken = {};
    account.town.market.sold = {};
    account.town.market.vip_level = vip_level(account);
    use_up_month_cards(account, now, passed);
    for (SkinOffer& offer : account.skin_offers)
        offer = {offer.type % hero_types + 1, offer.grade, offer.number, false};
}

static const SessionOperations reward_operations = {
    {"stat_get.php", "m_getAchievementDailyWeekly", quests}, {"stat_get.php", "m_getAchievementQuest", achievements},
    {"stat_get.php", "m_load7DayGift", week_gift},           {"stat_get.php", "m_loadEveryDayReward", daily_gift},
    {"stat_get.php", "m_checkMarketNew", disassembly},       {"stat_set.php", "m_FeedbackReward", thank_for_rating},
};

}  // namespace practice
