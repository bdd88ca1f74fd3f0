// Gold for crystals, in six sizes.
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/iap_control.h"
#include "shop/vip_levels.h"

OPERATIONS(IAP_Control, M_PurchaseGold)

static void offer_gold(int kind, bool affordable) {
    const IAP_Control& shop = *IAP_Control::IAPC;
    // kind counts from 0 here, while M_PurchaseGold and the server count the sizes from 1.
    enable(at(shop.ButtonPurchaseGold, kind), affordable);
    at(shop.Text_Cost_Gold, kind)->colour = affordable ? white : Game_Control::GC->color_red;
}

// Writes the price of each size and lets it be bought if the player's crystals reach it. With 100
// crystals a price of 100 is still offered, while one of 101 is switched off and red.
void IAP_Control::CheckCanPurchaseGold() {
    const std::vector<int>& prices = vip_rules().gold_prices;
    for (std::size_t kind = 0; kind < prices.size(); ++kind) {
        at(Text_Cost_Gold, kind)->text = std::to_string(prices[kind]);
        offer_gold(int(kind), Game_Control::Crystals >= prices[kind]);
    }
    Text_have_crystals->text = IntToText::CheckNumber(Game_Control::Crystals, true);
}

static void take_gold(int price, const std::string& answer) {
    int gold = 0, crystals = 0;
    // An answer that can't be read gives no gold, spends no crystals and opens no panel.
    if (!take_fields(split(answer, mark::dash), {{0, gold}, {1, crystals}})) return;
    Game_Control& menu = *Game_Control::GC;
    menu.spend_crystals(price, crystals);
    menu.empty_reward_panel();
    award(*good_of_battle("g"), gold);
    menu.open_reward_panel();
    // The crystals have changed, so every size is judged again. This also switches the pressed
    // button back on if its price can still be paid.
    IAP_Control::IAPC->CheckCanPurchaseGold();
}

static Form exchange_form(int typeGold) { return session_form("m_purchaseGold", {{"typeGold", typeGold}}); }

// After a failed transfer the button rests until the tab is chosen again.
static Task<> exchange(int typeGold) {
    const Blocked blocked;
    // Switched off before the request, so that the same size can't be ordered twice while the
    // answer is on its way.
    offer_gold(typeGold - 1, false);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, exchange_form(typeGold));
    if (reply) take_gold(at(vip_rules().gold_prices, typeGold - 1), reply.text);
    // A refusal by the server enables the button again here; after a purchase CheckCanPurchaseGold
    // has already decided about it.
    if (reply.is_error()) offer_gold(typeGold - 1, true);
    co_await seconds(0.2);
}

void IAP_Control::M_PurchaseGold(int typeGold) {
    if (!Control_Panel::ignores_presses()) start(exchange(typeGold));
}
