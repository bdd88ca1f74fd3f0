// Shows how many frames a second the game draws.
#pragma once

#include "engine/engine.h"

class MobileUtilsScript : public Component {
public:
    float updateInterval = 1;  // seconds
    SCENE_NODES(Text_FPS)

protected:
    void enabled() override { start(MeasureFps()); }

private:
    Task<> MeasureFps();
};
