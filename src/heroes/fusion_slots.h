// The slots of a fusion take heroes and lost souls.
#pragma once

// After a change: how likely the fused hero is gold.
void show_gold_chance();
// The fusion may start when all that it asks for is there.
void check_fusion_start();
