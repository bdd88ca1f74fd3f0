// Passes that pay crystals for progress, step by step: two for the campaign, then two for the dungeon.
#pragma once

#include <span>

#include "engine/node.h"
#include "shop/products.h"

struct ProgressPass {
    const ProgressReward& reward;
    const char* request;  // takes the reward of a step
    bool& owned;
    std::span<bool> taken;
    int progress, shown_progress;
    Ref<Node> active, offer;
    const Nodes &texts, &bars, &buttons, &received;  // by step
    Ref<Node> way, next_way;                         // to this one, and to the other when this one is used up
};
std::array<ProgressPass, 4> progress_passes();

void begin_pass(const ProgressPass& pass);  // it is bought
void show_pass(const ProgressPass& pass);
