// VIP levels: points for coming back, gifts, and what a new level adds to the account.
#include "server/market.h"

namespace practice {

namespace {

std::string vip_state(Account& account, const Fields&) {
    const Vip& vip = account.vip;
    return join(vip.points, vip.free_points, vip.free_taken, vip.gifts, vip.offers_1, vip.offers_2);
}

std::string take_vip_gift(Account& account, const Fields& fields) {
    const int level = fields.number("VipValueGift");
    if (level < 1 || level > vip_level(account)) throw not_possible;
    // Marks the gift as taken and looks at the old mark in one step, so a second request is
    // refused.
    if (std::exchange(account.vip.gifts.at(level - 1), 1)) throw not_possible;
    return give_rewards(account, vip_rules().gifts[level - 1]);
}

std::string take_daily_vip_points(Account& account, const Fields&) {
    const VipRules& rules = vip_rules();
    Vip& vip = account.vip;
    // The limit is tested first, so reaching it leaves free_taken as it was.
    if (vip.free_points >= rules.all_daily_points || std::exchange(vip.free_taken, true)) throw not_possible;
    vip.free_points += rules.daily_points;
    add_vip_points(account, rules.daily_points);
    return join(rules.daily_points, vip.free_points);
}

}  // namespace

std::string give_rewards(Account& account, std::span<const std::array<int, 2>> rewards) {
    return join_rows(rewards, [&](auto reward) { return give_reward(account, reward[0], reward[1]); });
}

void add_vip_points(Account& account, int points) {
    // Looks up the level anew at each call, so the same call gives different values before and
    // after the points are added.
    const auto gives = [&](Privilege what) { return vip_value(what, vip_level(account)); };
    const int places = gives(Privilege::hero_places), energy = gives(Privilege::energy);
    earn(account.vip.points, points);
    // Adds only the difference: if the privilege goes from 50 places to 60, the account gains 10
    // and keeps what it had from elsewhere. The old values must therefore be read before the
    // points are earned.
    earn(account.hero_places, gives(Privilege::hero_places) - places);
    earn(account.max_energy, gives(Privilege::energy) - energy);
}

static const SessionOperations vip_operations = {
    {"stat_get.php", "m_GetVipInfo", vip_state},
    {"stat_get.php", "m_GetVipGift", take_vip_gift},
    {"stat_get.php", "m_GetFreeVipPoints", take_daily_vip_points},
};

}  // namespace practice
