// The world boss, whom nobody beats: what counts is the damage that a day's best battle does him.
#include "boss/bosses.h"
#include "boss/place_rewards.h"
#include "engine/numbers.h"
#include "heroes/hero_classes.h"
#include "heroes/hero_records.h"
#include "items/goods.h"
#include "server/battle.h"
#include "server/profiles.h"

namespace practice {

namespace {

constexpr int others = 300;  // who fight him, too
constexpr int shown = 50;

// The second does half as much as the first, the third a third.
int64_t damage_at(int place) { return battle_design().boss_damage / place; }
// The best in the arena has no time for him.
constexpr int rank_of_fighter(int place) { return place + 1; }

int place_for(int64_t damage) {
    int place = 1;
    while (place <= others && damage_at(place) > damage) ++place;
    return place;
}

std::string place_and_damage(int64_t damage, int64_t all) {
    return join(damage ? std::to_string(place_for(damage)) : "", damage, all);
}

std::string board(const Account& account, int64_t own, int64_t all) {
    std::vector<std::string> rows;
    const int place = own ? place_for(own) : 0;
    for (int fighter = 1; fighter <= shown; ++fighter) {
        if (fighter == place)
            rows.push_back(join(account.id, own, account.name, account.level, account.avatar, account.frame,
                                account.labyrinth.reputation));
        const Person other = neighbour(account, rank_of_fighter(fighter));
        rows.push_back(
            join(other.id, damage_at(fighter), other.name, other.level, other.avatar, other.frame, other.reputation));
    }
    rows.resize(shown);
    return place_and_damage(own, all) + "—" + join(rows);
}

std::string board_today(Account& account, const Fields&) {
    return board(account, account.boss.damage, account.boss.all_damage);
}
std::string board_before(Account& account, const Fields&) {
    return board(account, account.boss.damage_before, account.boss.damage_before);
}

std::string standing(Account& account, const Fields&) {
    const Boss& boss = account.boss;
    // Without a place nothing behind it is read, not even the reward that waits.
    const std::string place = join(place_for(boss.damage));
    return join(place, boss.damage, boss.all_damage, boss.damage_before ? place_for(boss.damage_before) : 0,
                boss.reward_taken);
}

std::string launch_boss(Account& account, const Fields& fields) {
    if (!is_waiting(account, "boss")) pay(account.boss.tries, 1);
    launch(account, fields, "boss");
    return "1";
}

// The game counts his strength anew in every round; this is what he begins with.
std::string both_sides_of_boss(Account& account, const Fields& fields) {
    battle_of(account, "boss").begun = true;
    const int type = boss_of(weekday(day_number(fields.now)));
    std::array<EnemyRecord, 6> boss;
    boss[0].type = type;
    boss[0].level = 1, boss[0].stars = 5;
    boss[0].hero_class = hero_record(type).hero_class;
    boss[0].basic = {1, 99, 99, 150};
    return own_side(account, "boss") + "⌓" + enemy_side(boss) + "‖" + leaders_of(formation(account, "boss").leaders[0]);
}

// Eyes of one colour, more of them for a better place. The game knows the crystals and keys by itself.
std::string take_reward(Account& account, const Fields&) {
    if (!account.boss.damage_before || std::exchange(account.boss.reward_taken, true)) throw not_possible;
    const int place = place_for(account.boss.damage_before);
    const PlaceReward& reward = reward_of_place(place);
    account.boss.chat_frame_won |= place <= last_place_with_a_frame;
    earn(account.crystals, reward.crystals);
    if (reward.key) earn(account.items["Key" + std::to_string(reward.key)], 1);
    const int eye = dice(0, std::ssize(class_eyes) - 1);
    earn(account.items[class_eyes[eye]], reward.eyes);
    return join(first_eye + eye, reward.eyes);
}

std::string buy_try(Account& account, const Fields&) {
    constexpr int64_t price = 50;
    spend_crystals(account, price * ++account.boss.tries_bought);
    earn(account.boss.tries, 1);
    return "1";
}

}  // namespace

int first_against_boss(const Account& account) {
    const int64_t damage = account.boss.damage_before;
    return damage && place_for(damage) == 1 ? account.id : id_of(rank_of_fighter(1));
}

std::string win_world_boss(Account& account, const Fields& fields) {
    const auto damage = read_double(fields.text("damage_value"));
    if (!damage || !(*damage >= 0 && *damage < 1e15)) throw not_possible;
    Boss& boss = account.boss;
    boss.damage = std::max(boss.damage, int64_t(*damage));
    boss.all_damage += int64_t(*damage);
    return place_and_damage(boss.damage, boss.all_damage);
}

static const SessionOperations world_boss_operations = {
    {"stat_set.php", "m_LaunchBattleGlobalBoss", launch_boss},
    {"stat_get.php", "m_load_units_BossGlobal_0433", both_sides_of_boss},
    {"stat_get.php", "m_GetLeadersBossGlobalPreview", standing},
    {"stat_get.php", "m_getLeadersGlobalBoss", board_today},
    {"stat_get.php", "m_getLeadersGlobalBoss_Before", board_before},
    {"stat_set.php", "m_BossGlobalReward", take_reward},
    {"stat_set.php", "m_BossGlobalPurchaseTry", buy_try},
};

}  // namespace practice
