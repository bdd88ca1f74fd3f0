// Which of the paid shop's offers the player has bought, and what he has taken of them.
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/beginner_packs.h"
#include "shop/iap_control.h"
#include "shop/interstitial_controller.h"
#include "shop/progress_passes.h"
#include "shop/rewarded_ads.h"

namespace {

void show_crystal_packs(const std::array<bool, 6>& bought) {
    // Packs count from 1, so bought[0] belongs to pack 1.
    for (int pack = 1; pack <= std::ssize(bought); ++pack)
        if (bought[pack - 1]) IAP_Control::IAPC->DisableFirstPurchaseCrystal(pack);
}

void show_passes() {
    for (const ProgressPass& pass : progress_passes()) pass.owned ? begin_pass(pass) : show_pass(pass);
}

void show_advertisements() {
    auto& advertisements = *RewardedAds::RA;
    if (advertisements.have_skip_ads) advertisements.skip_advertisements();
    advertisements.CheckCanCollectBonusAds();

    // Looks like it changes nothing, but read_offers has written countCrystal directly, and this
    // call brings the text and the button in line with it.
    InterstitialController::IC->show_crystals(InterstitialController::IC->countCrystal);
}

// They are there for so many seconds.
struct BeginnerOffer {
    int seconds = 0;
    std::array<int, 6> bought{};
};
void show_beginner_packs(const BeginnerOffer& offer) {
    bool any_left = false;
    for (int i = 0; const BeginnerPack& pack : beginner_packs()) {
        // bought refers to the counter in the shop, so this line stores the server's number there
        // although pack is const. It has to come before show_pack, which compares it with most.
        pack.bought = offer.bought[i++];
        show_pack(pack);
        // show_pack has just hidden what is used up, so a pack that is still shown can be bought.
        // With 1, 1, 1, 2, 2, 1 bought, only the sixth is left.
        any_left |= pack.pack->shown();
    }
    Game_Control::GC->timer_newbiePack = offer.seconds;
    // The countdown runs only if there is both time and a pack left; otherwise the way into the
    // offer is hidden.
    if (offer.seconds > 0 && any_left) {
        Game_Control::GC->_checkTimerNewbie = true;
    } else {
        IAP_Control::IAPC->Button_purchase_newbie->hide();
    }
}

// Reads the whole answer first and draws afterwards, so an answer that can't be read changes no
// card. The result tells whether it could be read.
bool read_offers(const std::string& answer) {
    auto& shop = *IAP_Control::IAPC;
    auto& advertisements = *RewardedAds::RA;
    const Fields fields = split(answer, mark::dash);
    // An empty field 48 means that there is no offer for beginners; then field 49 isn't read
    // either and their packs are left as they are.
    const bool for_beginners = !at(fields, 48).empty();
    BeginnerOffer beginner_offer;
    // Read into a local value first: the shop's counters change only in show_beginner_packs, after
    // the other fields have proved readable.
    if (for_beginners && !take_fields(fields, {{48, beginner_offer.seconds}, {49, beginner_offer.bought}}))
        return false;
    std::array<bool, 6> crystal_packs{};
    // The packs begin at field 0 and the next value stands at 6, one field for each pack. The rest
    // is written straight into the shop and the advertisement components, which the show functions
    // below then read.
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
    // With no days left the card stays as it is and can be bought.
    if (shop._daysCardMonthDays_Basic > 0) shop.DisablePurchaseMonthBasic();
    if (shop._daysCardMonthDays_Premium > 0) shop.DisablePurchaseMonthPremium();
    show_passes();
    show_advertisements();
    if (for_beginners) show_beginner_packs(beginner_offer);
    return true;
}

}  // namespace

Task<> LoadData::CheckShop() {
    return start_up_load(17, ServerUrls::StatGetUrl, session_form("m_CheckShop_0433"), read_offers);
}
