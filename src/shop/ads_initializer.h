// The setting for advertisements between battles: off, or how many minutes apart.
#pragma once

#include "engine/engine.h"

class AdsInitializer : public Component {
public:
    static inline Ref<AdsInitializer> AD;

    void ShowAdPlus();

    SCENE_NODES(Slider_ADS, Text_ads_status, Button_Minus_ads, Button_Plus_ads, Button_ads_plus)

protected:
    void wake() override { AD = this; }
};
