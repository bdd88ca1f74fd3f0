// Buttons that open the game's pages outside the game.
#pragma once

#include "engine/engine.h"

class Link : public Component {
public:
    void Google();
};
