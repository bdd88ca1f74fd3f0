// Item lists: how answers and rewards tell amounts of consumables, by name and count: "Key1—5—Soul—2".
#pragma once

#include "items/inventory.h"

struct ItemAmount {
    std::string name;
    int count = 0;
};

// A head up to "‖" and a tail from "⌓" or "⁐" are not part of the list. Pairs that can't be read are left out.
std::vector<ItemAmount> read_item_list(std::string_view answer);

// A consumable that the inventory counts.
struct ItemKind {
    std::string_view name;
    int& (*counter)(Inventory&);
    int picture = 0;                     // in icon_items; a lost soul's card has its own
    void (*show)(int amount) = nullptr;  // wherever the amount is seen besides the bag
    bool lost_soul = false, gold = false;
    int soul_class = 0;  // hero class 1 to 6; 0 is any

    int sorting() const;  // its place in the bag, from 1
};
const ItemKind* item_kind(std::string_view name);  // none for other names
void set_owned(std::string_view name, int count);  // what the player has of it now, in the bag too
Picture picture_of_good(std::string_view name);    // also of "gold", "crys", "randArt_1" and "Eye_random"
