// What remains of a leader who came a second time. Four alike make a new one.
#pragma once

#include <string>

constexpr int symbols_for_a_leader = 4;

// "Sym_3_g": of a gold leader with three stars.
inline std::string symbol_of(int stars, bool gold) { return "Sym_" + std::to_string(stars) + (gold ? "_g" : ""); }

// As players choose them in the bag, and requests number them: 1 to 10.
inline std::string symbol_of(int kind) { return symbol_of((kind + 1) / 2, kind % 2 == 0); }
