// How often the player allows an advertisement after a victory, if at all: the further the slider, the more often.
#pragma once

#include "engine/engine.h"

class AdsInitializer : public Component {
public:
    static inline Ref<AdsInitializer> AD;

    void ShowAdPlus();      // as the player has left it, in the language that was chosen
    void CheckSliderAds();  // what was chosen holds from now on
    void AdsMinuteMinus();
    void AdsMinutePlus();
    int CheckTimeAd(bool timer) const;  // from one to the next: minutes, or seconds for a timer

    SCENE_NODES(Slider_ADS, Text_ads_status, Button_Minus_ads, Button_Plus_ads, Button_ads_plus)

protected:
    void wake() override { AD = this; }
    void first_step() override { ShowAdPlus(); }
};
