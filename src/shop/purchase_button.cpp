// The button that buys what an offer's information panel tells of.
#include "engine/numbers.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "shop/store.h"

// Runes of earth, fire and ice and then ingots are tried in this order, and the first cost that is
// set decides. An offer with none of them is paid in gold if type_costStore is 1, otherwise in
// crystals.
static int balance_for(const Item& offer) {
    const Inventory& bag = *Inventory::Inv;
    if (offer.storeCostRune_e) return bag.rune_earth;
    if (offer.storeCostRune_f) return bag.rune_fire;
    if (offer.storeCostRune_i) return bag.rune_ice;
    if (offer.storeCostIngot) return bag.Ingot;
    return offer.type_costStore == 1 ? Game_Control::Gold : Game_Control::Crystals;
}

void Store::show_purchase() const {
    const Game_Control& menu = *Game_Control::GC;
    const Item& offer = *SelectedSlot;
    // The price is read back from the offer's text. If it isn't a number, the button is disabled
    // without asking mark_price.
    const auto price = read_int(offer.Text_StoreCost->text);
    menu.Icon_costResourseInfo->picture = offer.Icon_costResourse->picture;
    Text_StoreCostBuy->text = offer.Text_StoreCost->text;
    menu.Button_StorePurchase->show();
    enable(menu.Button_StorePurchase, price && menu.mark_price(Text_StoreCostBuy, *price, balance_for(offer)));
}
