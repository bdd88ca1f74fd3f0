// Advertisements between battles, which the player may allow for crystals.
#pragma once

#include "engine/engine.h"

class InterstitialController : public Component {
public:
    static inline Ref<InterstitialController> IC;

    void ShowInterstitial();
    void TimerCheck();  // each frame, whichever scene runs

    bool ad_on = false;    // the player allows them
    float timer_ad = 0;    // seconds until the next one is due
    int countCrystal = 0;  // earned and not yet collected

    SCENE_NODES(Text_Count_Crystal_Ad, Button_GetRewardCrystalAds)

protected:
    void wake() override { IC = this; }
};
