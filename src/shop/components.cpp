// What scene files may put on a node.
#include "shop/check_every.h"
#include "shop/energy_control.h"
#include "shop/every_day.h"
#include "shop/iap_control.h"
#include "shop/interstitial_controller.h"
#include "shop/quest.h"
#include "shop/rewarded_ads.h"
#include "shop/store.h"

COMPONENTS(CheckEvery, EnergyControl, EveryDay, IAP_Control, InterstitialController, Quest, RewardedAds, Store)
