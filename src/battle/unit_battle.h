// One fighter of a battle.
#pragma once

#include "engine/engine.h"

class Unit_Battle : public Component {
public:
    static inline bool _lock_click_effect = false;  // taps show no effect

    SCENE_NODES(Target_Light)  // marks it as a possible target
};
