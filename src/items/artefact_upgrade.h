// The window that upgrades an artefact, of the bag or of the selected hero.
#pragma once

#include "items/item.h"

Ref<Item> artefact_to_upgrade(bool from_inv);
void aim_at_next_level(const Item& artefact);
