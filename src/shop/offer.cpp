/*
 * Shows one product of the paid shop and starts its purchase. show_product() remembers the key and
 * fills the texts and cards from the product found under it. Buy() later orders by that remembered
 * key.
 */
#include "shop/offer.h"

#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "shop/iap_control.h"
#include "shop/products.h"

OPERATIONS(Offer, Buy)

void show_goods(const std::vector<Ref<Item>>& cards, const std::vector<std::array<int, 2>>& goods) {
    for (std::size_t i = 0; i < cards.size(); ++i) {
        // Hidden first, so a card whose code is 0 stays hidden.
        cards[i]->node()->hide();
        const auto [code, count] = at(goods, std::int64_t(i));
        if (code) LoadData::FillQuestRewardSlot(cards[i], code, std::to_string(count));
    }
}

void Offer::show_product(const std::string& key) {
    product = key;
    const Product* offered = find_product(key);
    // An unknown key leaves the texts and cards as they were.
    if (!offered) return;
    Text_price->text = price_of(*offered, Game_Control::Country);
    // Without a known usual product the text of the full price is not touched.
    if (const Product* at_full_price = find_product(usual))
        Text_usual_price->text = price_of(*at_full_price, Game_Control::Country);
    Text_points->text = localized("vip_points_of_offer", offered->points);
    Text_daily->text = localized("month_card_info", offered->daily_crystals);
    Text_guild_coins->text = std::to_string(offered->guild_coins[0]);
    Text_own_coins->text = std::to_string(offered->guild_coins[1]);
    show_goods(Goods, offered->gives);
}

void Offer::Buy() {
    if (!Control_Panel::ignores_presses()) IAP_Control::IAPC->start(IAP_Control::IAPC->Purchase(product));
}
