// How a fighter steps forward to strike.
#pragma once

#include <string>

class Unit_Battle;

std::string strike_clip(const Unit_Battle& unit, const Unit_Battle& target);

// Lower rows lie over higher ones, so that nothing hides the numbers that rise over a fighter.
void return_to_row(const Unit_Battle& unit);

// Makes a clip for the way to each of the others: the clip "strike" tells how far he has come at each moment.
void find_ways_to_strike(const Unit_Battle& unit);
