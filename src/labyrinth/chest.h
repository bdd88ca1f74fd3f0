// Tells what the run has brought.
#pragma once

#include "engine/engine.h"

class Chest : public Component {
public:
    Task<> ShowPanelReward();
};
