// Shows how many frames the last second had.
#pragma once

#include "engine/engine.h"

class FrameCounter : public Component {
protected:
    void enabled() override;
    void step() override;

private:
    double counted_since_ = 0;
    int frames_ = 0;
};
