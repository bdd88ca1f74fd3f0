// Crystals for the advertisements between battles, which the player may allow.
#pragma once

#include "menu/menu_clock.h"

class InterstitialController : public Component {
public:
    static inline Ref<InterstitialController> IC;

    int countCrystal = 0;    // earned and not yet collected
    bool ad_on = false;      // one can be shown after a victory
    Countdown timer_ad = 0;  // until it may

    void show_crystals(int count);  // that wait
    void RequestInterstitial();
    void ShowInterstitial();
    bool IsLoaded() const { return interstitial; }
    void M_GetRewardAds() { start(GetCrystalAdsRoutine()); }

    SCENE_NODES(Text_Count_Crystal_Ad, Button_GetRewardCrystalAds)

protected:
    void wake() override { IC = this; }
    void step() override;

private:
    Task<> AddCrystalAdsRoutine();
    Task<> GetCrystalAdsRoutine();
    Task<> ReloadInterstitialRoutine();

    bool interstitial = false;                    // one is ready
    bool first_launch = true;                     // none was asked for yet
    bool adShown = false, reloadPending = false;  // told since the last step; it rests during battles
};
