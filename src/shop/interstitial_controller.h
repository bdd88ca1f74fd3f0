// Crystals for the advertisements between battles, which the player may allow.
#pragma once

#include "engine/engine.h"

class InterstitialController : public Component {
public:
    static inline Ref<InterstitialController> IC;

    int countCrystal = 0;  // earned and not yet collected
    bool ad_on = false;    // one can be shown after a victory
    float timer_ad = 0;    // seconds until it may
    void ShowInterstitial() {}

    SCENE_NODES(Text_Count_Crystal_Ad, Button_GetRewardCrystalAds)

protected:
    void wake() override { IC = this; }
};
