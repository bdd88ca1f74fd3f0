// What all ways into a battle have in common.
#pragma once

#include "engine/engine.h"
#include "net/request.h"

void approach_battlefield(Ref<Node> approach, const std::string& background);  // it comes into view
void enter_battlefield();                                                      // and the battle is set up

// Where it is fought, as the server is told before and after it.
std::vector<FormField> level_fields();
std::vector<FormField> elite_level_fields();
std::vector<FormField> dungeon_cell_fields();
