// A hero's card among the results.
#pragma once

#include "engine/engine.h"

class Win_Battle_Unit : public Component {
public:
    bool giveExp = false;  // his experience bar is growing
};
