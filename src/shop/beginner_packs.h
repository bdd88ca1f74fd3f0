// Packs for new players, for some days: the first three can be bought once, the others twice.
#pragma once

#include "engine/node.h"

struct BeginnerPack {
    int& bought;
    int most;
    Ref<Node> pack, limit;
};
std::array<BeginnerPack, 6> beginner_packs();

void show_pack(const BeginnerPack& pack);  // as long as it can be bought
void count_beginner_pack(int number);
void close_beginner_offer();  // once everything is bought
