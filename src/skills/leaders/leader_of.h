// The leaders behind the sides, as skills ask for them.
#pragma once

#include "battle/battle_leader.h"
#include "battle/unit_battle.h"

// Either may be none.
Ref<Battle_Leader> leader_of(const Unit_Battle& unit);  // of his side
Ref<Battle_Leader> leader_against(const Unit_Battle& unit);

// Some hero types get nothing from a leader of this type.
bool leaves_out(const Battle_Leader& leader, const Unit_Battle& unit);

// The first few of his values name places, counted from 1.
bool names_place_of(const Battle_Leader& leader, int named_places, const Unit_Battle& unit);
