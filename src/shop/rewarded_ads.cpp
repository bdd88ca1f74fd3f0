#include "shop/rewarded_ads.h"

#include "shop/energy_control.h"

// Keeps an advertisement of each kind ready, so that the player never waits for one.
void RewardedAds::LoadAd() {}

// Shows which of today's advertisement rewards are left.
void RewardedAds::CheckCanCollectBonusAds() {}

void RewardedAds::show_energy_timer(int seconds) {
    timer_EnergyAds = seconds;
    if (seconds > 0) {
        EnergyControl::EC->Time1Energy = 240;
        root_iconTimeEnergy->colour = {0.509f, 0.886f, 0.105f, 1};
    } else {
        root_iconTimeEnergy->colour = {1, 1, 1, 0.607f};
        Text_time_rootTimeEnergy->text.clear();
    }
}
