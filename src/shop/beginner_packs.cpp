/*
 * Keeps the cards of the beginner packs in step with how often each was bought. beginner_packs()
 * builds its table anew on each call, and the entries refer to the counters inside IAP_Control, so
 * IAPC must be set before. Counting, showing and closing the offer all work through this table.
 */
#include "shop/beginner_packs.h"

#include "engine/words.h"
#include "menu/game_control.h"
#include "settings/composed_texts.h"
#include "shop/iap_control.h"

std::array<BeginnerPack, 6> beginner_packs() {
    IAP_Control& shop = *IAP_Control::IAPC;
    return {{{shop._alreadyPurchased_newbie_1, 1, shop.Newbie_iap_1, {}},
             {shop._alreadyPurchased_newbie_2, 1, shop.Newbie_iap_2, {}},
             {shop._alreadyPurchased_newbie_3, 1, shop.Newbie_iap_3, {}},
             {shop._alreadyPurchased_newbie_4, 2, shop.Newbie_iap_4, shop.Text_limit_newbie_4},
             {shop._alreadyPurchased_newbie_5, 2, shop.Newbie_iap_5, shop.Text_limit_newbie_5},
             {shop._alreadyPurchased_newbie_6, 2, shop.Newbie_iap_6, shop.Text_limit_newbie_6}}};
}

void show_pack(const BeginnerPack& pack) {
    if (pack.bought >= pack.most) pack.pack->hide();
    pack.limit->text = localized(pack.bought ? "limitPurchase1" : "limitPurchase2");
}

ENGINE_AT_START(composed_texts().push_back([] { std::ranges::for_each(beginner_packs(), show_pack); });)

void count_beginner_pack(int number) {
    // A copy of the entry is enough: bought is a reference, so raising it changes the shop's own
    // counter. Numbers run from 1, and at() throws for one outside 1 to 6.
    const BeginnerPack pack = beginner_packs().at(number - 1);
    ++pack.bought;
    show_pack(pack);
}

void close_beginner_offer() {
    const auto packs = beginner_packs();
    // One pack with purchases left keeps the whole offer open, such as a fourth pack bought once
    // out of twice.
    if (!std::ranges::all_of(packs, [](auto& pack) { return pack.bought >= pack.most; })) return;
    const IAP_Control& shop = *IAP_Control::IAPC;
    shop.Button_purchase_newbie->hide();
    shop.Scroll_newbie->hide();
    Game_Control::GC->_checkTimerNewbie = false;
}
