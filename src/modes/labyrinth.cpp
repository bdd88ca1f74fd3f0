#include "modes/labyrinth.h"

// Loads the map of today and shows it.
void Labyrinth::OpenLabMap() {}

// Shows the player's reputation, good in blue and bad in red.
void Labyrinth::CheckReputation() {}

// Marks the rewards that the reputation has earned.
void Labyrinth::CheckRewardForReput() {}

MEMBERS(Zone_Labyrinth, level_zone, Near_map)
MEMBERS(Labyrinth, Array_Map_Lab, ZoneLab)
OPERATIONS(Labyrinth, OpenLabMap)
