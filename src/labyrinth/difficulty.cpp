// How hard a run is: by the level that the player has chosen, and by the blessings and curses of its location.
#include "labyrinth/tile_map_grid.h"

// Traps grow by one each third level, each kind a level after the other, up to ten.
void TileMapGrid::count_traps(int level, int changes) {
    constexpr int first = 6, most = 10;
    int* const counts[] = {&spikes_count, &saw_count, &arrow_count};
    for (int turn = 1; int* count : counts) {
        if (level >= 1 && level <= 15) *count = std::min(first + (level + 2 - turn) / 3, most);
        if (changes > 0) *count -= (changes + 3 - turn) / 3;
        if (changes < 0) *count += (1 - changes) / 2;
        ++turn;
    }
}

void TileMapGrid::set_difficulty(int level, int changes) {
    count_traps(level, changes);
    damageTrap = std::max(float(level - changes + 4) * 0.01f, 0.01f);
    constexpr float longest = 440, taken_by_curse = 20;  // seconds
    timer_lab = changes < 0;
    time_curse_lab = timer_lab ? longest + taken_by_curse * float(changes) : 0;
    Text_timer_lab->show(timer_lab);
}
