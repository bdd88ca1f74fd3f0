// What taking an artefact apart returns. The practice server counts alike.
#pragma once

#include <array>

struct DisassemblyReturns {
    std::array<int, 6> ingots;   // by rarity - 1
    std::array<int, 4> bonuses;  // per cent more, from upgrades 4, 8, 12 and 16 on
};
int returned_ingots(const DisassemblyReturns& returns, int rarity, int upgrade);
