// The maze itself is still to come, and with it the traps that stand still while a window is open.
#include "labyrinth/tile_map_grid.h"

void TileMapGrid::EnableAllTraps() {}
void TileMapGrid::DisableAllTraps() {}
