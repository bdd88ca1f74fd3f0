// What is seen in place of the game when it runs already.
#pragma once

#include "engine/engine.h"

class Second_Start : public Component {
public:
    void Leave();
};
