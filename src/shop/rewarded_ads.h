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
    // What one advertisement brings; more with higher VIP levels
    int Reward_gold = 1000, Reward_exp_h = 800, Reward_soul = 10, Reward_crystal = 10;
    SCENE_NODES(Text_Ads_gold, Text_Ads_exp_h, Text_Ads_soul, Text_Ads_crystal)

    bool have_skip_ads = false;  // bought: rewards come without advertisements
    float timer_EnergyAds = 0;   // seconds until energy can be taken again

    SCENE_NODES(Text_ads_active, Button_ADS_EnergyRestore, root_iconTimeEnergy, Text_time_rootTimeEnergy,
                Text_time_infoTimeEnergy)

protected:
    void wake() override { RA = this; }

private:
    void hasten_energy();
};
