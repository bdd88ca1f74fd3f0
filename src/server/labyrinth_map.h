// Where the player stands on the labyrinth's map, and where a victory leads him.
#pragma once

#include "server/operations.h"

namespace practice {

int place_of(const Labyrinth& labyrinth);
// Only where the player stands, and only the level after the hardest that he has won there; refuses all others.
void demand_open_level(const Labyrinth& labyrinth, int location, int level);
// A run takes an entry and energy.
void demand_price_of_run(Account& account, const Fields& fields, int level);
void pay_for_run(Account& account, const Fields& fields, int level);
// Answers the location that he goes on to: the first victory in the last open one opens the next.
int win_level(Account& account, int location, int level);

}  // namespace practice
