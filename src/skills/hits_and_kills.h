// What skills do when a blow hurts, and again when it kills.
#pragma once

#include "battle/unit_battle.h"

// Of one on the side of who falls low or dies: 125 makes him quicker, 126 finds weak spots. False if he is so already.
bool rouse(Unit_Battle& ally, const Passive& p);

// Of who strikes.
void grow_stronger(const Fighter& unit, const Passive& p);   // 238
void find_weak_spot(const Fighter& unit, const Passive& p);  // 239 to 241
void grow_nimbler(const Fighter& unit, const Passive& p);    // 246

// Of who is struck, by chance: 45 strikes back after the attacker's turn, and 46 takes his next one, too.
void vow_revenge(const Fighter& unit, const Fighter& attacker, const Passive& p);
