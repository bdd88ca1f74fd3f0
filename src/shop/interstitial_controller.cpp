#include "shop/interstitial_controller.h"

#include "engine/clock.h"

// Shows the player the advertisement that is ready.
void InterstitialController::ShowInterstitial() {}

void InterstitialController::TimerCheck() {
    if (ad_on && timer_ad >= 0) timer_ad -= game_clock.unscaled_delta;
}
