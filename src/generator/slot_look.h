// How the battle generator shows who stands in its slots. A card without a type is an empty place.
#pragma once

#include "engine/engine.h"

class Battle_Leader;
class Unit;

// The name of the class follows its number, as the picture does.
void show_unit(Unit& card);
void show_leader(Battle_Leader& card);

void let_press(const Ref<Node>& button, bool enabled);
