// The waves of an elite level, by number - 1. Each is a battle of its own; the level is won with the last of them.
#pragma once

#include "battle/battle_control.h"
#include "campaign/campaing_level.h"

struct EliteWave {
    bool& done;
    int &fallen, &best;  // heroes lost in its last battle, and the fewest in a victory: 3 before the first one
};

inline std::array<EliteWave, 3> elite_waves() {
    using Battle = Battle_Control;
    return {{{Battle::_wave_done_1, Battle::Count_Dead_Player_elite_1, Battle::Best_count_dead_player_elite_1},
             {Battle::_wave_done_2, Battle::Count_Dead_Player_elite_2, Battle::Best_count_dead_player_elite_2},
             {Battle::_wave_done_3, Battle::Count_Dead_Player_elite_3, Battle::Best_count_dead_player_elite_3}}};
}

inline int wave_count() { return Campaing_Level::elite_waves(Campaing_Level::CurrentDifficultElite); }

inline int waves_left() {
    const auto waves = elite_waves();
    return static_cast<int>(
        std::count_if(waves.begin(), waves.begin() + wave_count(), [](const EliteWave& wave) { return !wave.done; }));
}
