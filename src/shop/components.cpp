// What scene files may put on a node.
#include "items/artefact_slot.h"
#include "items/item.h"
#include "shop/ads_initializer.h"
#include "shop/check_every.h"
#include "shop/iap_control.h"
#include "shop/interstitial_controller.h"
#include "shop/offer.h"
#include "shop/rewarded_ads.h"
#include "shop/store.h"

COMPONENTS(AdsInitializer, CheckEvery, IAP_Control, InterstitialController, Offer, RewardedAds, Store)
