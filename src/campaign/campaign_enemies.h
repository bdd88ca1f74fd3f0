// Who waits on the campaign's levels. The designers' short table is data/campaign/enemies.json; from it each level gets
// the texts that its window reads.
#pragma once

#include "campaign/map_levels.h"
#include "heroes/enemy_card.h"

void read_campaign_enemies();  // a mistake in the table throws with its place

struct EnemyWave {
    std::array<EnemyRecord, 6> places;  // type 0: nobody
    int bosses = 0;                     // a mark: see is_boss()
};
// The first wave is 1, and the only one on the normal map.
EnemyWave campaign_enemies(int level, int difficulty, bool elite, int wave = 1);
std::vector<std::string> campaign_rewards(int level);  // "g", "k1" and so on

void set_enemies(const std::vector<Ref<Map_Levels>>& levels, bool elite);

// Marks 1 and 3 make a boss of who stands in the middle of the back row, 2 of those beside him.
bool is_boss(int place, int mark);
