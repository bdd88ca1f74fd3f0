// The list of the bag: a tab for each kind of card, and artefacts by rarity.
#include "items/blacksmith.h"
#include "items/inventory.h"
#include "menu/card_lists.h"
#include "menu/game_control.h"
#include "menu/list_reveal.h"

OPERATIONS(Game_Control, SortInvEquip)

namespace {

using Cards = std::vector<Ref<Item>>;
using Order = std::array<int, 4>;

constexpr int all_tab = 0, blacksmith_tab = 4;

struct Kind {
    int tab;
    Cards& cards;
    Order (*order)(const Item&);  // highest first
    bool on(int shown_tab) const { return shown_tab == tab || (shown_tab == all_tab && tab != blacksmith_tab); }
};

Order order_of_artefacts(const Item& card) {
    return {card.art_rarity, card.art_upgrade, ~card.art_type, card.art_class_bonus};
}

// In the order in which the tab of all cards has them.
std::vector<Kind> bag_kinds() {
    Inventory& bag = *Inventory::Inv;
    std::vector<Kind> all{
        {1, bag.All_Inventory_cons, [](auto& card) { return Order{~card.sorting}; }},
        {2, bag.All_Inventory_hero,
         [](auto& card) {
             return Order{card.art_set, card.art_type, card.is_goldUnit};
         }},
        {3, bag.All_Inventory_Art, order_of_artefacts},
        {5, bag.All_Inventory_SpecialArt,
         [](auto& card) {
             return Order{card.art_rarity, ~card.art_type};
         }},
    };
    // Some of the artefacts, so behind them.
    if (Blacksmith::Blck) all.push_back({blacksmith_tab, Blacksmith::Blck->ListSelectItem, order_of_artefacts});
    return all;
}

Cards cards_on(int tab) {
    Cards cards;
    for (auto& kind : bag_kinds())
        if (kind.on(tab)) cards.insert(cards.end(), kind.cards.begin(), kind.cards.end());
    return cards;
}

}  // namespace

void Game_Control::SortInventory(int typeSort, bool smooth) {
    for (auto& kind : bag_kinds()) {
        const bool shown = kind.on(typeSort);
        if (shown) sort_cards(kind.cards, kind.order);
        if (!shown && kind.tab == blacksmith_tab) continue;
        for (auto& card : kind.cards)
            if (card) card->node()->show(shown);
    }
    const Cards cards = cards_on(typeSort);
    put_cards_first(cards);
    if (typeSort == blacksmith_tab)
        for (auto& card : cards) card->node()->scale = {1, 1, 1};
    if (smooth) {
        start(SmoothShowInventory(typeSort));
    } else {
        set_opacity(cards, 1);
    }
}

void Game_Control::SortInvEquip(int value) {
    stopCorountineSmoothInv = true;
    for (auto& card : Inventory::Inv->All_Inventory_Art) {
        if (!card) continue;
        const bool shown = value == 0 || card->art_rarity == value;
        card->node()->show(shown);
        if (shown) card->CV->opacity = 1;
    }
    lay_behind(Selected_Ramka_Sort_equip_inv, at(Inventory_sort_equip, value));
}

// Once the player has seen it, or has chosen another tab, the bag is shown at once until it is opened anew.
Task<> Game_Control::SmoothShowInventory(int typeSort) {
    if (stopCorountineSmoothInv) co_return;
    const Cards cards = cards_on(typeSort);
    set_opacity(cards, 0);
    co_await fade_in(cards, stopCorountineSmoothInv);
    stopCorountineSmoothInv = true;
}
