// What opens a chest: a key for each hero, or the silver one that is free each day.
#pragma once

#include "engine/engine.h"

// For one hero and for ten.
struct ChestButtons {
    Ref<Node> one, ten;
    void wake_by_keys(int chest) const;  // 0 bronze, 1 silver, 2 gold
};

void offer_free_summon(bool free);
