// What watched advertisements bring, and energy, which some of them hasten.
#include "server/market.h"
#include "shop/rewarded_ads.h"

namespace practice {

namespace {

// Gold, experience, souls and crystals: code and count of each.
constexpr int ad_rewards[4][2] = {{1, 1000}, {7, 800}, {9, 10}, {2, 10}};
constexpr int most_a_day = RewardedAds::most_a_day;

// The reward is an index from 0, one less than TypeAd. The privilege adds per cent in whole
// numbers, rounded down: 10 souls with 15 per cent more are 10 * 115 / 100 = 11.
int count_for(const Account& account, int reward) {
    return ad_rewards[reward][1] * (100 + vip_value(Privilege::advertisements, vip_level(account))) / 100;
}

void count_watched(Account& account, int count) {
    count_quest(account, quest::advertisements, count);
    count_achievement(account, achievement::advertisements, count);
}

// Energy is brought up to date first, while the old end of the faster time still holds. The six
// hours are added to what is left, up to a day from now: with 20 hours left the player gets 24,
// not 26.
void hasten_energy(Account& account, int64_t now) {
    constexpr int six_hours = 21600;
    restore_energy(account, now);
    int64_t& until = account.town.advertisements.faster_energy_until;
    until = std::min(std::max(until, now) + six_hours, now + seconds_a_day);
}

std::string reward_advertisement(Account& account, const Fields& fields) {
    constexpr int for_energy = 5;
    const int type = fields.number("TypeAd");
    if (type < 1 || type > for_energy) throw not_possible;
    if (type == for_energy) {
        hasten_energy(account, fields.now);
    } else {
        // The count before this advertisement is compared, so the one that reaches most_a_day is
        // still paid.
        if (account.shop.ad_rewards[type - 1]++ >= most_a_day) throw not_possible;
        give_reward(account, ad_rewards[type - 1][0], count_for(account, type - 1));
    }
    count_watched(account, 1);
    return "";
}

// For those who have bought themselves free.
std::string reward_all(Account& account, const Fields&) {
    if (!account.shop.no_ads) throw not_possible;
    std::array<int, 4> given{};
    int watched = 0;
    for (size_t i = 0; i < given.size(); ++i) {
        // Marks the day's advertisements as all watched and pays for those that were left. A
        // second call finds none left and gives zeros.
        const int left = most_a_day - std::exchange(account.shop.ad_rewards[i], most_a_day);
        watched += left;
        // Rounded for each advertisement and then multiplied, so the sum equals that of watching
        // them one by one.
        given[i] = left * count_for(account, int(i));
        give_reward(account, ad_rewards[i][0], given[i]);
    }
    count_watched(account, watched);
    return join(given, watched);
}

std::string save_crystals(Account& account, const Fields&) {
    earn(account.shop.crystal_ads, 3);
    return "";
}

// Emptying the store while reading it keeps the same crystals from being paid twice.
std::string pay_out_crystals(Account& account, const Fields&) {
    earn(account.crystals, std::exchange(account.shop.crystal_ads, 0));
    return "";
}

}  // namespace

// Moves energy_at on by whole points only, so a started point is not lost: 700 seconds at 300 a
// point give 2 points and leave 100 seconds. The clock also runs while energy is full, so that
// time is not saved up. Energy above the maximum stays as it is.
void restore_energy(Account& account, int64_t now) {
    const auto grow = [&](int64_t until, int seconds_a_point) {
        const int64_t points = std::max<int64_t>(until - account.energy_at, 0) / seconds_a_point;
        account.energy_at += points * seconds_a_point;
        if (account.energy < account.max_energy)
            account.energy = static_cast<int>(std::min<int64_t>(account.max_energy, account.energy + points));
    };
    // The faster stretch must come first, because the slower one counts from the energy_at that it
    // leaves. Once the faster time is over and counted, this call adds nothing.
    grow(account.shop.no_ads ? now : std::min(now, account.town.advertisements.faster_energy_until), 240);
    grow(now, 300);
}

// In seconds. Without advertisements the faster pace has no end, so there is no time to tell.
int boost_left(const Account& account, int64_t now) {
    const int64_t left = account.town.advertisements.faster_energy_until - now;
    return account.shop.no_ads ? 0 : static_cast<int>(std::max<int64_t>(left, 0));
}

static const SessionOperations advertisement_operations = {
    {"stat_set.php", "m_ShowNewAds", reward_advertisement},
    {"stat_get.php", "m_getAllRewardAds", reward_all},
    {"ads.php", "m_AddCrystalAds", save_crystals},
    {"ads.php", "m_GetCrystalAds", pay_out_crystals},
};

}  // namespace practice
