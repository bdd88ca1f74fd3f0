// The maze itself is still to come. With it come its traps, which stand still while a window is open, the harm that
// they do (damageTrap), and the time that a cursed location leaves (timer_lab, time_curse_lab). Until then the enemies
// wait side by side in the scene file.
#include "labyrinth/tile_map_grid.h"

void TileMapGrid::EnableAllTraps() {}
void TileMapGrid::DisableAllTraps() {}
