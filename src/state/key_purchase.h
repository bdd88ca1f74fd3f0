// Buying chest keys.
#pragma once

#include "engine/engine.h"

struct KeyPurchase {
    std::array<int, 3> costChest{};  // one key: bronze, silver, gold
    SCENE_NODES(Panel_Purchase_Keys, Button_Purchase_Keys)
};
