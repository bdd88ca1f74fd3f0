#pragma once

#include "items/item.h"

// In the window that tells of a card of the bag or of an offer.
void show_bag_artefact(const Item& artefact);
// There, for one that the player owns.
void show_artefact_uses(const Item& artefact);
