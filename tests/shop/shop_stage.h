// The paid shop on a stage, with one offer in place of all.
#pragma once

#include "shop/iap_control.h"
#include "shop/offer.h"
#include "shop/rewarded_ads.h"
#include "shop/store.h"
#include "stage.h"

inline IAP_Control& add_shop(Stage& stage) {
    stage.add<RewardedAds>();
    stage.add<Store>();
    IAP_Control& shop = *stage.add<IAP_Control>();
    Offer& offer = *stage.add<Offer>();
    offer.Goods.clear();
    shop.Vip_gift.clear();
    shop.Vip_pack_1 = shop.Vip_pack_2 = &offer;
    return shop;
}
