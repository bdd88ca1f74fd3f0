// Advertisements that the player watches for gold, experience, souls, crystals or energy.
#pragma once

#include "engine/engine.h"

class RewardedAds : public Component {
public:
    static inline Ref<RewardedAds> RA;

    void LoadAd();                        // keeps one of each kind ready, so that the player never waits for it
    void CheckCanCollectBonusAds();       // shows which of today's rewards are left
    void show_energy_timer(int seconds);  // until advertisements give energy again; it also grows faster until then
    void skip_advertisements();           // the player has bought himself free of them

    // Rewards taken today
    int RewardCount_gold = 0, RewardCount_exp = 0, RewardCount_soul = 0, RewardCount_crystal = 0;
    bool have_skip_ads = false;  // bought: rewards come without advertisements
    float timer_EnergyAds = 0;   // seconds until energy can be taken again

    SCENE_NODES(Text_ads_active, Button_ADS_EnergyRestore, root_iconTimeEnergy, Text_time_rootTimeEnergy,
                Text_time_infoTimeEnergy)

protected:
    void wake() override { RA = this; }

private:
    void hasten_energy();
};
