// Lets the picture of a gold hero breathe.
#pragma once

#include "engine/engine.h"

class UnitBreathRandomizer : public Component {
public:
    float breathOn = 0;  // 1 while it breathes

    void SetAnimationState(bool active) { breathOn = active ? 1 : 0; }
};
