// What the game gives: quests, gifts, letters, shop, invitations. And the day that brings it anew.
#include "server/operations.h"
#include "server/storage.h"

namespace practice {

namespace {

std::string quest_row(const Quest& quest) {
    return join(quest.progress, quest.target, quest.reward, quest.count, quest.taken);
}

std::string quests(Account& account, const Fields&) {
    return join_rows(account.daily_quests, quest_row) + "⌓" + join_rows(account.weekly_quests, quest_row);
}

std::string achievements(Account& account, const Fields&) {
    return join_rows(account.achievements, [](const Achievement& achievement) {
        return join(achievement.progress, achievement.target, padded(achievement.rewards, 4));
    });
}

std::string week_gift(Account& account, const Fields&) { return join(account.week_gift.day, account.week_gift.taken); }

std::string daily_gift(Account& account, const Fields&) {
    return join(account.daily_gift.day, account.daily_gift.taken, table("daily_gifts"));
}

std::string letter_row(const Letter& letter) {
    return join(letter.time, letter.read, letter.received, letter.theme, letter.gift);
}

std::string letters(Account& account, const Fields&) { return join_rows(account.letters, letter_row); }

std::string new_letters(Account& account, const Fields& fields) {
    const int newest_known = fields.has("lastMail") ? fields.number("lastMail") : 0;
    std::vector<Letter> letters = account.letters;
    std::erase_if(letters, [&](const Letter& letter) { return letter.time <= newest_known; });
    return join_rows(letters, letter_row);
}

std::string pass_row(const Pass& pass, size_t steps) { return join(pass.owned, padded(pass.taken, steps)); }

std::string shop(Account& account, const Fields&) {
    constexpr size_t campaign_steps = 10, dungeon_steps = 5;
    const Shop& shop = account.shop;
    const std::array<std::string, 7> no_beginners_offer;
    return join(shop.crystal_packs, shop.basic_card_days, shop.premium_card_days,
                pass_row(shop.campaign_1, campaign_steps), shop.no_ads, shop.ad_rewards, shop.crystal_ads,
                pass_row(shop.dungeon_1, dungeon_steps), pass_row(shop.campaign_2, campaign_steps),
                pass_row(shop.dungeon_2, dungeon_steps), no_beginners_offer);
}

std::string vip(Account& account, const Fields&) {
    const Vip& vip = account.vip;
    return join(vip.points, vip.free_points, vip.free_taken, vip.gifts, vip.offers_1, vip.offers_2);
}

std::string disassembly(Account&, const Fields&) { return join(table("disassembly")); }

// No reward was taken yet. Then the six players whom one can invite, with 0 for an empty place.
std::string invitations(Account& account, const Fields&) {
    return join(std::array<int, 43>{}, join_rows(padded(account.invited, 6), [](const Invited& invited) {
                    const Person& person = invited.person;
                    return join(person.id, person.name, person.level, person.avatar, person.server, person.frame,
                                person.reputation, invited.seconds_away, invited.progress);
                }));
}

}  // namespace

void pay(int& purse, int price) {
    if (purse < price) throw too_expensive;
    purse -= price;
}

void spend_crystals(Account& account, int price) {
    constexpr size_t crystals_spent = 9;
    pay(account.crystals, price);
    count_achievement(account, crystals_spent, price);
}

void count_quest(Account& account, size_t quest, int done) {
    for (auto* quests : {&account.daily_quests, &account.weekly_quests})
        if (quest < quests->size()) (*quests)[quest].progress += done;
}

void count_achievement(Account& account, size_t achievement, int done) {
    if (achievement < account.achievements.size()) account.achievements[achievement].progress += done;
}

void add_letter(Account& account, int64_t now, const std::string& theme) {
    for (const Letter& letter : account.letters) now = std::max(now, letter.time + 1);
    account.letters.push_back({.time = now, .theme = theme});
}

void begin_day(Account& account, int64_t now) {
    const int passed = static_cast<int>(day_number(now) - account.day);
    account.day = day_number(now);
    const auto begin_anew = [](std::vector<Quest>& quests) {
        for (Quest& quest : quests) quest.progress = 0, quest.taken = false;
    };
    constexpr size_t days_in_a_row = 24;
    if (days_in_a_row < account.achievements.size()) {
        int& streak = account.achievements[days_in_a_row].progress;
        streak = passed > 1 ? 1 : streak + 1;
    }
    begin_anew(account.daily_quests);
    const int days_since_sunday = weekday(account.day) % 7;
    if (passed > days_since_sunday) begin_anew(account.weekly_quests);
    for (GiftTrack* gift : {&account.week_gift, &account.daily_gift})
        if (std::exchange(gift->taken, false)) ++gift->day;
    if (account.daily_gift.day > 30) account.daily_gift.day = 1;

    account.free_summon = true;
    account.hearts_today = account.arena.tries = 0;
    account.arena.rank_taken = account.vip.free_taken = account.free_skill_taken = false;
    account.boss = {.damage_before = passed == 1 ? account.boss.damage : 0,
                    .chat_frame_won = account.boss.chat_frame_won};
    account.arena.place_crystals = crystals_for_place(account.arena.place);
    account.trial_tries = {};
    account.dungeon.lamps_bought = 0;
    account.labyrinth.map_changed = account.labyrinth.rune_taken = false;
    account.labyrinth.changes = 0;
    account.labyrinth.blessings.clear();
    account.labyrinth.entries = Labyrinth().entries;
    account.shop.ad_rewards = account.shop.refreshes = {};
    account.shop.daily_keys_taken = {};
    for (int* days : {&account.shop.basic_card_days, &account.shop.premium_card_days})
        *days = std::max(0, *days - passed);
    for (SkinOffer& offer : account.skin_offers)
        offer = {offer.type % hero_types + 1, offer.grade, offer.number, false};
}

static const SessionOperations reward_operations = {
    {"stat_get.php", "m_getAchievementDailyWeekly", quests},
    {"stat_get.php", "m_getAchievementQuest", achievements},
    {"stat_get.php", "m_load7DayGift", week_gift},
    {"stat_get.php", "m_loadEveryDayReward", daily_gift},
    {"stat_get.php", "m_check_private_mail", letters},
    {"stat_set.php", "m_checkNewMail", new_letters},
    {"stat_get.php", "m_CheckShop_0433", shop},
    {"stat_get.php", "m_GetVipInfo", vip},
    {"stat_get.php", "m_checkMarketNew", disassembly},
    {"stat_get.php", "m_checkRef", invitations},
};

}  // namespace practice
