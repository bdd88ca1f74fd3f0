// What skills do when a blow hurts, and again when it kills.
#pragma once

#include "battle/unit_battle.h"

// Of one on the side of who falls low or dies: he grows quicker, or finds weak spots. False if he has done so already.
bool rouse(Unit_Battle& ally, const Passive& p);

// Of who strikes.
void grow_stronger(const Fighter& unit, const Passive& p);
void find_weak_spot(const Fighter& unit, const Passive& p);
void grow_nimbler(const Fighter& unit, const Passive& p);

// Of who is struck, by chance: he strikes back after the attacker's turn, and may take his next one, too.
void vow_revenge(const Fighter& unit, const Fighter& attacker, const Passive& p);
