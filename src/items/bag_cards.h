// The cards of the bag, copied from their templates. A tap on one opens its information panel.
#pragma once

#include "items/item.h"

Ref<Item> add_bag_card(Ref<Node> prefab);
Ref<Item> copy_card(Ref<Node> prefab, Ref<Node> list);  // the same in another list

// Lost souls may stand for heroes of one class only, from 1 on, or for gold ones.
void mark_soul(Item& card, int hero_class, bool gold);
