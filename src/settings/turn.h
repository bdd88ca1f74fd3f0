// A setting that is on or off.
#pragma once

#include "engine/engine.h"

// Turns it and stores it under that key, unless it is only to be applied; then colours its check mark.
void turn(bool& setting, const std::string& key, bool load, Ref<Node> check_mark);
