// What can be done with a card of the bag: the buttons in its information panel.
#pragma once

#include "items/item.h"

inline bool is_mine_item(const Item& card) { return card.Id == "MineG" || card.Id == "MineE"; }

void show_consumable_uses(const Item& card);

std::string item_name(const Item& card);
std::string item_description(const Item& card);
