// What scene files may put on a node, of the classes that are only read and written.
#include "modes/tile_map_grid.h"

MEMBERS(TileMapGrid, ramka_skill_EnemyPreview)
