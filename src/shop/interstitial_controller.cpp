/*
 * Loads and shows the advertisements between battles and turns each one shown into crystals that
 * wait to be collected. The callbacks handed to advertising only set flags, and step() picks up
 * adShown and reloadPending to start the matching coroutine. One of these has the server add the
 * crystals, the other loads again after a second. Collecting is separate and sets the waiting
 * count back to zero.
 */
#include "shop/interstitial_controller.h"

#include "engine/log.h"
#include "items/goods.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "program/addresses.h"
#include "shop/ads_initializer.h"
#include "shop/advertising.h"

OPERATIONS(InterstitialController, M_GetRewardAds)

void InterstitialController::RequestInterstitial() {
    interstitial = false;
    // The report may come after this component is gone, so it holds a Ref and checks it instead of
    // using this.
    advertising->load({AdKind::between_battles, addresses.interstitial_ad}, [me = Ref(this)](bool loaded) {
        // Success marks an advertisement as ready; failure asks step() for another try, a second
        // later.
        if (me) (loaded ? me->interstitial : me->reloadPending) = true;
    });
    // exchange turns first_launch off and returns its old value, so the very first request leaves
    // timer_ad alone and each later one sets it anew.
    if (!std::exchange(first_launch, false) && AdsInitializer::AD) timer_ad = AdsInitializer::AD->CheckTimeAd(true);
}

void InterstitialController::ShowInterstitial() {
    if (!interstitial) return report("[InterstitialController] ShowInterstitial called but interstitial == null");
    advertising->show(AdKind::between_battles, [me = Ref(this)](AdEvent event) {
        if (!me) return;
        // Joined with |= because several events can arrive before the next step: a plain
        // assignment would let dismissed wipe out shown, and the crystals with it.
        me->adShown |= event == AdEvent::shown;
        me->reloadPending |= event == AdEvent::not_shown || event == AdEvent::dismissed;
        if (event == AdEvent::dismissed) me->interstitial = false;
    });
}

void InterstitialController::step() {
    // Reading a flag clears it at once, so one report starts one coroutine and not one in each
    // step.
    if (std::exchange(adShown, false)) start(AddCrystalAdsRoutine());
    if (std::exchange(reloadPending, false)) start(ReloadInterstitialRoutine());
}

Task<> InterstitialController::ReloadInterstitialRoutine() {
    co_await seconds(1);
    RequestInterstitial();
}

void InterstitialController::show_crystals(int count) {
    countCrystal = count;
    Text_Count_Crystal_Ad->text = std::to_string(count);
    enable(Button_GetRewardCrystalAds, count > 0);
}

Task<> InterstitialController::AddCrystalAdsRoutine() {
    constexpr int crystals = 3;
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::AdsUrl, session_form("m_AddCrystalAds"));
    if (!reply) co_return;
    // Counted only after the server's good reply: 6 waiting crystals become 9.
    show_crystals(countCrystal + crystals);
    if (!interstitial) RequestInterstitial();
}

Task<> InterstitialController::GetCrystalAdsRoutine() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::AdsUrl, session_form("m_GetCrystalAds"));
    if (!reply) co_return;
    constexpr int crystals = 2;
    // Given before show_crystals(0), which overwrites countCrystal; in the other order the player
    // would get none.
    give({{good_of_code(crystals), countCrystal}});
    show_crystals(0);
}
