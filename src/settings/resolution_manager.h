// How finely the game is drawn, as the player chose it.
#pragma once

#include "engine/engine.h"

class ResolutionManager : public Component {
public:
    static inline Ref<ResolutionManager> Instance;

    float currentScale = 1;  // of the screen's own resolution: 0.6, 0.8 or 1

    void SetQuality(float scale);

protected:
    void wake() override;
};
