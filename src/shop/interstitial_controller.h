// Crystals for the advertisements between battles, which the player may allow.
#pragma once

#include "engine/engine.h"

class InterstitialController : public Component {
public:
    static inline Ref<InterstitialController> IC;

    int countCrystal = 0;  // earned and not yet collected

    SCENE_NODES(Text_Count_Crystal_Ad, Button_GetRewardCrystalAds)

protected:
    void wake() override { IC = this; }
};
