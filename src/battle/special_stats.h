// What a special artefact gives a fighter in battle.
#pragma once

#include "battle/unit_battle.h"

// Of an artefact of that type, 1 to 6, at that level. Comes on top of what he has.
void LoadSpecialStats(Unit_Battle& unit, int type, int level);
