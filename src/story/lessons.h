// The lessons of the tutorial: whom they are for, and what they need.
#pragma once

#include "engine/engine.h"

class Unit;

// Those whom the lessons about levels and evolution are for, the most experienced first.
std::vector<Ref<Unit>> knights();
std::vector<Ref<Unit>> knights_of_one_star();

// Nobody is held by what he can't do: the step that follows at once. None: this one waits for the player.
std::optional<int> step_instead_of(int step);

bool in_lessons();  // the player isn't free yet to go where he likes

// The lessons need whom they have given. When an answer was lost he still waits in the bag.
Task<> welcome_given_heroes();
