// The light of a lamp, which grows and shrinks. Many of them don't do so in step.
#pragma once

#include "engine/engine.h"

class LightPulseOptimized : public Component {
public:
    static float scale_at(double seconds);

protected:
    void enabled() override;
    void step() override;

private:
    double phaseOffset = 0;  // goes on while it pulses
};
