// Consumables: their counts in the inventory, and one card in the bag for each kind that the player has.
#include "engine/numbers.h"
#include "items/bag_cards.h"
#include "items/item_list.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"

namespace {

// Names that the inventory doesn't count have a plain card.
Ref<Item> add_card(const std::string& name, const ItemKind* kind) {
    auto& menu = *Game_Control::GC;
    const bool soul = kind && kind->lost_soul;
    auto card = add_bag_card(soul ? menu.Inventory_Prefab_LostSoul : menu.Inventory_Prefab_Consumables);
    card->Id = name;
    card->is_consumable = true;
    // Without a kind there is neither a place in the order nor a picture to set, so the card keeps
    // the defaults of its prefab.
    if (!kind) return card;

    card->sorting = kind->sorting();
    if (!soul) {
        card->Sprite_Item->picture = menu.icon_items[kind->picture];
        return card;
    }
    card->is_lostSoul = true;
    mark_soul(*card, kind->soul_class, kind->gold);
    return card;
}

void update_card(const ItemAmount& item, const ItemKind* kind, bool add) {
    auto& cards = Inventory::Inv->All_Inventory_cons;
    auto found = std::ranges::find_if(cards, [&](auto& card) { return card && card->Id == item.name; });
    if (found == cards.end()) {
        // Nothing is owned and nothing is shown, so no card is made just to be destroyed again.
        if (item.count == 0) return;
        // insert returns the position of the new card, so the steps below treat new and old cards
        // alike.
        found = cards.insert(found, add_card(item.name, kind));
    }
    Item& card = **found;
    // Adding nothing tells, too, that none are left.
    card.Count = add && item.count != 0 ? sum(card.Count, item.count) : item.count;
    card.Text_Count->text = IntToText::CheckNumber(card.Count, true);
    if (card.Count != 0) return;
    // The node goes while the entry still exists, since card is reached through that entry and
    // must not be used after erase.
    card.node()->destroy();
    cards.erase(found);
}

}  // namespace

// Replaces the amount instead of adding to it: "Key1" and 3 become "Key1—3", and the player then
// has 3 whatever he had before.
void set_owned(std::string_view name, int count) {
    LoadData::LD->GetInventory(std::string(name) + "—" + std::to_string(count), false);
}

// Each item updates its card in the bag and, if its name has a kind, its counter in the inventory
// too. With 5 owned, an item of 3 makes 8 when addCount is set and 3 when it isn't.
void LoadData::GetInventory(const std::string& dataLoad, bool addCount) {
    for (auto& item : read_item_list(dataLoad)) {
        const ItemKind* kind = item_kind(item.name);
        update_card(item, kind, addCount);
        if (!kind) continue;
        // A reference to the counter itself, so the assignment below changes the inventory
        // directly.
        int& amount = kind->counter(*Inventory::Inv);
        amount = addCount ? sum(amount, item.count) : item.count;
        if (kind->show) kind->show(amount);
    }
    Game_Control::GC->CheckChestKey();
}
