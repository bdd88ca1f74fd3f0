// Who reaches whom, by class and place.
#pragma once

#include "battle/unit_battle.h"

bool is_ranged(const Unit_Battle& unit);
// Animal over Defender over Priest over Slayer over Mage over Warrior over Animal.
bool has_class_advantage(const Unit_Battle& attacker, const Unit_Battle& target);
