// The tower's card. Nobody has found the way up yet.
#pragma once

#include "engine/engine.h"

class Tower : public Component {
public:
    void Knock();
};
