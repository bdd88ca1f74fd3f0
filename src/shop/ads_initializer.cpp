/*
 * Lets the player set how often voluntary advertisements come, with a slider and two buttons. The
 * slider's value is what is stored; the minutes are derived from it, and the text, the buttons and
 * the advertisement timer follow. The whole is shown again after a change of language.
 */
#include "shop/ads_initializer.h"

#include "engine/platform.h"
#include "engine/words.h"
#include "menu/shared_look.h"
#include "settings/composed_texts.h"
#include "shop/interstitial_controller.h"

OPERATIONS(AdsInitializer, CheckSliderAds, AdsMinuteMinus, AdsMinutePlus)

ENGINE_AT_START(composed_texts().push_back([] { AdsInitializer::AD->ShowAdPlus(); });)

static constexpr char setting[] = "show_ads_plus";

void AdsInitializer::ShowAdPlus() {
    Button_ads_plus->show();
    Slider_ADS->slider->set(float(platform.settings.get(setting, 3)));
    // Called outright, because after a change of language the text must be written anew even
    // though the slider stands where it was.
    CheckSliderAds();
}

// The slider's lowest value is off.
void AdsInitializer::CheckSliderAds() {
    const Slider& slider = *Slider_ADS->slider;
    const int minutes = CheckTimeAd(false);
    const bool on = slider.value() > slider.minimum();
    Text_ads_status->text = on ? localized("voluntaryAds_info_2", minutes) : localized("Off");
    enable(Button_Minus_ads, on);
    enable(Button_Plus_ads, slider.value() < slider.maximum());
    platform.settings.set(setting, int(slider.value()));
    const Ref<InterstitialController> advertisements = InterstitialController::IC;
    // The choice is stored by now, so it isn't lost when there is no controller to tell.
    if (!advertisements) return;
    advertisements->ad_on = on;
    advertisements->timer_ad = on ? minutes * 60 : 0;
}

void AdsInitializer::AdsMinuteMinus() { Slider_ADS->slider->set(Slider_ADS->slider->value() - 1); }
void AdsInitializer::AdsMinutePlus() { Slider_ADS->slider->set(Slider_ADS->slider->value() + 1); }

// The scale is turned round: further right means a shorter wait. On a slider from 0 to 10, a value
// of 3 gives 8 minutes and 10 gives 1. With `timer` the result is in seconds.
int AdsInitializer::CheckTimeAd(bool timer) const {
    const Slider& slider = *Slider_ADS->slider;
    return int((slider.maximum() + slider.minimum() - slider.value() + 1) * (timer ? 60 : 1));
}
