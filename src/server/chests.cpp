// Chests and their keys, the heroes who come out of them, and the rewards for every hundred.
#include "engine/numbers.h"
#include "heroes/hero_records.h"
#include "server/operations.h"
#include "server/storage.h"
#include "summon/summon_unit.h"

namespace practice {

namespace {

// What the game tells the player is what he gets: both read this table.
struct ChestOdds {
    int price = 0;  // of a key
    std::array<int, 3> stars{};
    int gold_hero = 0;
};
ChestOdds odds_of(int chest) {
    constexpr int fields = 4, gold_heroes = 3 * fields;
    const std::vector<int>& told = table("summoning");
    const int* own = &told[fields * chest];
    return {own[0], {own[1], own[2], own[3]}, told[gold_heroes + chest]};
}

std::string summoning(Account& account, const Fields&) {
    return join(table("summoning"), account.summon_gifts, account.summon_cycles);
}

// Answers what is left of the currency, the keys' new count and the crystals spent.
std::string buy_keys(Account& account, const Fields& fields) {
    const int chest = fields.number("typeKey"), count = fields.number("quantityKey");
    if (chest < 0 || chest > 2 || count < 1 || count > 10000) throw not_possible;
    const int64_t price = int64_t(count) * odds_of(chest).price;
    int& purse = chest == 0 ? account.hearts : account.crystals;
    chest == 0 ? pay(purse, price) : spend_crystals(account, price);
    const std::string keys = "Key" + std::to_string(chest + 1);
    earn(account.items[keys], count);
    return join(purse, keys, account.items[keys], chest == 0 ? 0 : price);
}

// Today's keys of who has bought them for good: 2 are the silver ones, 3 the gold ones.
std::string daily_keys(Account& account, const Fields& fields) {
    constexpr int a_day = 5;
    const int chest = fields.number("key_value");
    if (chest < 2 || chest > 3 || !account.shop.daily_keys[chest - 2]) throw not_possible;
    if (std::exchange(account.shop.daily_keys_taken[chest - 2], true)) throw not_possible;
    earn(account.items["Key" + std::to_string(chest)], a_day);
    return "1";
}

bool is_full(const Account& account) { return std::ssize(account.heroes) >= account.hero_places; }

// Out of the bag into the roster. Answers with the heroes, the avatars that they bring, and the roster's places.
std::string summon(Account& account, const std::vector<int>& cards) {
    std::vector<std::string> heroes, avatars;
    for (const int id : cards) {
        const auto card = std::ranges::find(account.hero_cards, id, &HeroCard::id);
        if (card == account.hero_cards.end()) throw not_possible;
        if (is_full(account)) throw roster_full;
        Hero hero{.id = id, .type = card->type, .grade = card->grade, .gold = card->gold};
        account.hero_cards.erase(card);
        if (brings_avatar(account, hero)) avatars.push_back(join(hero.type, avatar_grade(hero.grade), hero.gold));
        give_basic_stats(hero);
        account.heroes.push_back(hero);
        heroes.push_back(join(hero.id, hero.type, hero.grade, hero.gold, hero.hp, hero.damage, hero.defense, hero.speed,
                              hero.accuracy, 0));
        count_achievement(account, achievement::summons, 1);
    }
    return join(heroes) + (avatars.empty() ? "" : "—⌽" + join(avatars)) + "—‗" + join(account.hero_places) + "‖";
}

std::string summon_card(Account& account, const Fields& fields) {
    return summon(account, {fields.number("targetUnitId")});
}

int hero_out_of(Account& account, int chest) {
    const ChestOdds odds = odds_of(chest);
    int stars = 1;
    for (int luck = dice(1, 100) - odds.stars[0]; luck > 0 && stars < 3; ++stars) luck -= odds.stars[stars];
    const bool gold = dice(1, 10000) <= 100 * odds.gold_hero + 2 * account.own_skills[own_skill::gold_heroes];
    if (gold) count_achievement(account, achievement::gold_heroes_from_chests, 1);
    return find_somebody(account, stars, gold).id;
}

// One silver chest a day needs no key. Answers with the keys that are left behind the heroes.
std::string open_chests(Account& account, const Fields& fields) {
    constexpr int silver = 1;
    const int count = fields.number("countSummon"), chest = difference(fields.number("typeSummon"), 1);
    if ((count != 1 && count != 10) || chest < 0 || chest > 2) throw not_possible;
    const std::string key = "Key" + std::to_string(chest + 1);
    const bool free = chest == silver && count == 1 && std::exchange(account.free_summon, false);
    if (!free) pay(account.items[key], count);

    std::vector<int> heroes;
    for (int i = 0; i < count; ++i) heroes.push_back(hero_out_of(account, chest));
    count_achievement(account, achievement::Number(achievement::bronze_chests + chest), count);
    count_quest(account, quest::heroes_from_chests, count);
    lead_on(account, {{34, 45}});
    const std::string come = summon(account, heroes);
    return come + join(key, account.items[key]);
}

// One for every twenty heroes out of silver and gold chests. With the fifth the next hundred begins.
std::string take_cycle_reward(Account& account, const Fields& fields) {
    constexpr int first_reward = 15, summons_a_reward = Summon_Unit::summons_a_reward;
    const int summons = fields.number("SummonRew"), place = summons / summons_a_reward - 1;
    const int opened = sum(account.achievements.at(achievement::silver_chests).progress,
                           account.achievements.at(achievement::gold_chests).progress);
    const int done = opened - 100 * account.summon_cycles;
    if (summons % summons_a_reward != 0 || place < 0 || place > 4 || summons > done) throw not_possible;
    if (place == 4 && is_full(account)) throw roster_full;
    if (std::exchange(account.summon_gifts[place], 1)) throw not_possible;
    if (std::ranges::count(account.summon_gifts, 0) == 0) {
        ++account.summon_cycles;
        account.summon_gifts = {};
    }
    const int* reward = &table("summoning")[first_reward + 2 * place];
    return give_reward(account, reward[0], reward[1]);
}

}  // namespace

static const SessionOperations chest_operations = {
    {"stat_get.php", "m_getSummonData", summoning},     {"stat_set.php", "m_purchaseKeys", buy_keys},
    {"stat_get.php", "m_get_forever_key", daily_keys},  {"summon.php", "", open_chests},
    {"stat_set.php", "m_summon_inv_hero", summon_card}, {"stat_set.php", "m_getRewardSummonCycle", take_cycle_reward},
};

}  // namespace practice
