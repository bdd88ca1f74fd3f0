#include "player/player_rows.h"

// Both open the profile of the row's player.
void Player_Arena::ShowPlayer_From_Arena() {}
void Player_Leaders::ShowPlayer_From_Leaders() {}

OPERATIONS(Player_Arena, ShowPlayer_From_Arena)
OPERATIONS(Player_Leaders, ShowPlayer_From_Leaders)
