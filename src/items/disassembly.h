// What taking an artefact apart returns. The practice server counts alike.
#pragma once

#include "items/item.h"

struct DisassemblyReturns {
    std::array<int, 6> ingots;   // by rarity - 1
    std::array<int, 4> bonuses;  // per cent more, from upgrades 4, 8, 12 and 16 on
};
int returned_ingots(const DisassemblyReturns& returns, int rarity, int upgrade);

// They are gone, and the player gets what the server has returned for them.
void take_apart(const std::vector<Ref<Item>>& artefacts, int ingots);
