// Advertisements that the player watches for gold, experience, souls, crystals or energy.
#pragma once

#include "menu/menu_clock.h"

class RewardedAds : public Component {
public:
    static inline Ref<RewardedAds> RA;
    static constexpr int most_a_day = 10;  // of each reward

    void LoadAd();                        // keeps one of each kind ready, so that the player never waits for it
    void CheckCanCollectBonusAds();       // shows which of today's rewards are left
    void show_energy_timer(int seconds);  // that energy still grows faster
    void skip_advertisements();           // the player has bought himself free of them

    void ShowAd(int type);        // 1 gold, 2 experience, 3 souls, 4 crystals, 5 faster energy
    void M_GetAllRewardForAds();  // all that is left today, for those who have bought themselves free

    // Rewards taken today
    int RewardCount_gold = 0, RewardCount_exp = 0, RewardCount_soul = 0, RewardCount_crystal = 0;
    // What one advertisement brings; more with higher VIP levels
    int Reward_gold = 1000, Reward_exp_h = 800, Reward_soul = 10, Reward_crystal = 10;
    SCENE_NODES(Text_Ads_gold, Text_Ads_exp_h, Text_Ads_soul, Text_Ads_crystal)

    bool have_skip_ads = false;     // bought: rewards come without advertisements
    Countdown timer_EnergyAds = 0;  // seconds that energy still grows faster, battles included

    SCENE_NODES(Text_ads_active, Button_ADS_EnergyRestore, root_iconTimeEnergy, Text_time_rootTimeEnergy,
                Text_time_infoTimeEnergy)
    SCENE_NODES(Button_ShowAds_Gold, Button_ShowAds_Exp, Button_ShowAds_Soul, Button_ShowAds_Crystal)
    SCENE_NODES(Text_Count_ads_Gold, Text_Count_ads_Exp, Text_Count_ads_Soul, Text_Count_ads_Crystal)
    SCENE_NODES(Button_Purchase_Ads, Button_Collect_Ads, Red_Point_Button_CollectAds, Red_Point_Button_CollectAds_root)

protected:
    void wake() override { RA = this; }
    void step() override;

private:
    void hasten_energy();
    void end_boost();
    void LoadRewardedAd();
    void HandleAdLoaded();
    void ShowRewardedAd();
    Task<> SendAdWatchedRoutine();
    Task<> ReloadAfterDismissRoutine();
    Task<> CollectAllAdRewardsRoutine();
    void take_reward();
    void take_all(const std::string& answer);

    int typeAds = 0;                                 // the one that was asked for last
    bool rewardedAd = false;                         // one is ready
    bool rewardEarned = false, adDismissed = false;  // told since the last frame
};
