#include "boss/bosses.h"

// Turns the board between this boss and the one before.
void Bosses::SwitchBossLeaderGlobal() {}

OPERATIONS(Bosses, SwitchBossLeaderGlobal)
