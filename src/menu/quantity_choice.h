// Choosing how many: a slider between a minus and a plus, and the button that uses what is chosen.
#pragma once

#include "engine/engine.h"

struct QuantityChoice {
    Ref<Node> slider, minus, plus, use;

    int value() const;
    int used(int owned) const { return std::min(value(), owned); }  // the slider begins at one, even for nothing
    void step(int by) const;
    void show_steps() const;  // the minus and the plus end where the slider does
    // One, and as many as the player has enough for.
    void offer(int most, Picture face = Picture("Button_blue")) const;
};
