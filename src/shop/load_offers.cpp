// Which of the paid shop's offers the player has bought, and what he has taken of them.
#include "engine/words.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/iap_control.h"
#include "shop/interstitial_controller.h"
#include "shop/rewarded_ads.h"

namespace {

void show_crystal_packs(const std::array<bool, 6>& bought) {
    using Shop = IAP_Control;
    auto pack = bought.begin();
    for (auto use_up_doubling : {&Shop::DisableFirstPurchaseCrystal1, &Shop::DisableFirstPurchaseCrystal2,
                                 &Shop::DisableFirstPurchaseCrystal3, &Shop::DisableFirstPurchaseCrystal4,
                                 &Shop::DisableFirstPurchaseCrystal5, &Shop::DisableFirstPurchaseCrystal6})
        if (*pack++) ((*Shop::IAPC).*use_up_doubling)();
}

// Rewards for progress in the campaign and the dungeon.
void show_passes() {
    auto& shop = *IAP_Control::IAPC;
    const struct {
        bool owned;
        Ref<Node> active, offer;
    } passes[] = {{shop.Camp_purchased_1, shop.Text_CampaignActive_1, shop.Purchase_Campaign_progress},
                  {shop.Camp_purchased_2, shop.Text_CampaignActive_2, shop.Purchase_Campaign_progress2},
                  {shop.Dung_purchased_1, shop.Text_DungeonActive_1, shop.Purchase_Dungeon_progress},
                  {shop.Dung_purchased_2, shop.Text_DungeonActive_2, shop.Purchase_Dungeon_progress2}};
    for (auto& [owned, active, offer] : passes) {
        if (!owned) continue;
        active->show();
        offer->hide();
    }
    shop.CheckCamp1();
    shop.CheckCamp2();
    shop.CheckDung1();
    shop.CheckDung2();
}

void show_advertisements() {
    auto& advertisements = *RewardedAds::RA;
    if (advertisements.have_skip_ads) advertisements.skip_advertisements();
    advertisements.CheckCanCollectBonusAds();

    InterstitialController::IC->show_crystals(InterstitialController::IC->countCrystal);
}

// Packs for beginners, for so many seconds: the first three can be bought once, the others twice.
struct BeginnerPacks {
    int seconds = 0;
    std::array<int, 6> bought{};
};
void show_beginner_packs(const BeginnerPacks& offer) {
    auto& shop = *IAP_Control::IAPC;
    const struct {
        int& bought;
        int most;
        Ref<Node> pack, limit;
    } packs[] = {{shop._alreadyPurchased_newbie_1, 1, shop.Newbie_iap_1, {}},
                 {shop._alreadyPurchased_newbie_2, 1, shop.Newbie_iap_2, {}},
                 {shop._alreadyPurchased_newbie_3, 1, shop.Newbie_iap_3, {}},
                 {shop._alreadyPurchased_newbie_4, 2, shop.Newbie_iap_4, shop.Text_limit_newbie_4},
                 {shop._alreadyPurchased_newbie_5, 2, shop.Newbie_iap_5, shop.Text_limit_newbie_5},
                 {shop._alreadyPurchased_newbie_6, 2, shop.Newbie_iap_6, shop.Text_limit_newbie_6}};
    bool any_left = false;
    for (int i = 0; auto& [bought, most, pack, limit] : packs) {
        bought = offer.bought[i++];
        if (bought >= most) pack->hide();
        limit->text = localized(bought ? "limitPurchase1" : "limitPurchase2");
        any_left |= pack->shown();
    }
    Game_Control::GC->timer_newbiePack = offer.seconds;
    if (offer.seconds > 0 && any_left) {
        Game_Control::GC->_checkTimerNewbie = true;
    } else {
        shop.Button_purchase_newbie->hide();
    }
}

bool read_offers(const std::string& answer) {
    auto& shop = *IAP_Control::IAPC;
    auto& advertisements = *RewardedAds::RA;
    const Fields fields = split(answer, mark::dash);
    const bool for_beginners = !at(fields, 48).empty();
    BeginnerPacks beginner_packs;
    if (for_beginners && !take_fields(fields, {{48, beginner_packs.seconds}, {49, beginner_packs.bought}}))
        return false;
    std::array<bool, 6> crystal_packs{};
    if (!take_fields(fields, {{0, crystal_packs},
                              {6, shop._daysCardMonthDays_Basic},
                              {7, shop._daysCardMonthDays_Premium},
                              {8, shop.Camp_purchased_1},
                              {9, shop.Camp_alreadyGet_1},
                              {19, advertisements.have_skip_ads},
                              {20, advertisements.RewardCount_gold},
                              {21, advertisements.RewardCount_exp},
                              {22, advertisements.RewardCount_soul},
                              {23, advertisements.RewardCount_crystal},
                              {24, InterstitialController::IC->countCrystal},
                              {25, shop.Dung_purchased_1},
                              {26, shop.Dung_alreadyGet_1},
                              {31, shop.Camp_purchased_2},
                              {32, shop.Camp_alreadyGet_2},
                              {42, shop.Dung_purchased_2},
                              {43, shop.Dung_alreadyGet_2}}))
        return false;
    show_crystal_packs(crystal_packs);
    if (shop._daysCardMonthDays_Basic > 0) shop.DisablePurchaseMonthBasic();
    if (shop._daysCardMonthDays_Premium > 0) shop.DisablePurchaseMonthPremium();
    show_passes();
    show_advertisements();
    if (for_beginners) show_beginner_packs(beginner_packs);
    return true;
}

}  // namespace

Task<> LoadData::CheckShop() {
    return start_up_load(17, ServerUrls::StatGetUrl, session_form("m_CheckShop_0433"), read_offers);
}
