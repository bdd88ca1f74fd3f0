// The symbols of leaders that winning a level of the labyrinth gives, plain and golden ones. The game shows them and
// the practice server keeps them.
#pragma once

#include <array>

struct LevelSymbol {
    const char* item;
    int count;
};

// The better kind begins with few again.
constexpr std::array<LevelSymbol, 2> symbols_of_level(int level) {
    constexpr int last_level = 15, first_better = 9;
    if (level < 1 || level > last_level) return {{{"Sym_1", 0}, {"Sym_1_g", 0}}};
    const bool better = level >= first_better;
    const int step = better ? level - first_better + 2 : level;
    return {{{better ? "Sym_2" : "Sym_1", (step + 1) / 2}, {better ? "Sym_2_g" : "Sym_1_g", step / 2}}};
}
