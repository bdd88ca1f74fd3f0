// The slots of a fusion take heroes and lost souls.
#pragma once

class EvolutionLinks;

constexpr int bound_slot = 2;  // the NumberSlot that asks for somebody like the evolving hero

void empty(EvolutionLinks& slot);  // gives back who or what is in it
void show_empty(const EvolutionLinks& slot);

// After a change: how likely the fused hero is gold.
void show_gold_chance();
// The fusion may start when all that it asks for is there.
void check_fusion_start();
