/*
 * Lets a minute run down and then asks RewardedAds to load; while the game is blocked the spent
 * countdown stays as it is, so loading follows on the first step after the block.
 */
#include "shop/check_every.h"

#include "net/error_list.h"
#include "shop/rewarded_ads.h"

void CheckEvery::step() {
    if (timerCheck > 0) {
        timerCheck -= game_clock.delta;
        return;
    }
    if (ErrorList::BlockGame) return;
    if (RewardedAds::RA) RewardedAds::RA->LoadAd();
    timerCheck = 60;
}
