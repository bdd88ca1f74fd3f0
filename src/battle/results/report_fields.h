// What every report of a battle tells of those who fought.
#pragma once

#include "net/request.h"

// Both sides with their leaders, and what each fighter did.
void add_fighters(Form& form);

// Only the player's heroes, by place: type and grade; type 0 is nobody.
using SentHeroes = std::vector<std::array<int, 2>>;
SentHeroes heroes_on_field();
void add_heroes(Form& form, const SentHeroes& heroes);
