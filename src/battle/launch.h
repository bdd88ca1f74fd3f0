// What all ways into a battle have in common.
#pragma once

#include "engine/engine.h"

void approach_battlefield(Ref<Node> approach, const std::string& background);  // it comes into view
void enter_battlefield();                                                      // and the battle is set up
