#include "battle/bosses.h"

#include "battle/player_rows.h"

// Turns the board between this boss and the one before.
void Bosses::SwitchBossLeaderGlobal() {}

MEMBERS(Bosses, Player_LeaderBossGlobal_root)
OPERATIONS(Bosses, SwitchBossLeaderGlobal)
