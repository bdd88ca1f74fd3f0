#include "shop/rewarded_ads.h"

#include "player/energy_control.h"

void RewardedAds::hasten_energy() {
    EnergyControl::EC->Time1Energy = 240;
    root_iconTimeEnergy->colour = {0.509f, 0.886f, 0.105f, 1};
}

void RewardedAds::show_energy_timer(int seconds) {
    timer_EnergyAds = seconds;
    if (seconds > 0) return hasten_energy();
    root_iconTimeEnergy->colour = {1, 1, 1, 0.607f};
    Text_time_rootTimeEnergy->text.clear();
}

// Their energy comes without a countdown.
void RewardedAds::skip_advertisements() {
    hasten_energy();
    timer_EnergyAds = 0;
    Text_ads_active->show();
    Button_ADS_EnergyRestore->hide();
    Text_time_rootTimeEnergy->hide();
    Text_time_rootTimeEnergy->text.clear();
    Text_time_infoTimeEnergy->text.clear();
}
