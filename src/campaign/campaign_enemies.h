// Who waits on the campaign's levels. The designers' short table is data/campaign/enemies.json; from it each level gets
// the texts that its window reads.
#pragma once

#include "campaign/map_levels.h"

void read_campaign_enemies();  // a mistake in the table throws with its place

void set_enemies(const std::vector<Ref<Map_Levels>>& levels, bool elite);

// Marks 1 and 3 make a boss of who stands in the middle of the back row, 2 of those beside him.
bool is_boss(int place, int mark);
