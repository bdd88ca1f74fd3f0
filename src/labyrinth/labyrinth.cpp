#include "labyrinth/labyrinth.h"

MEMBERS(Zone_Labyrinth, Near_map)
MEMBERS(Labyrinth, Array_Map_Lab, ZoneLab)
