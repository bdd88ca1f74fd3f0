// How finely the game is drawn, as the player chose it. Lives through all scenes.
#pragma once

#include "engine/engine.h"

class ResolutionManager : public Component {
public:
    static inline Ref<ResolutionManager> Instance;

    int deviceWidth = 0, deviceHeight = 0;  // the display's pixels when the game was first started
    float currentScale = 1;                 // 0.6 and 0.8 draw that share of them, 1 draws all that today's display has

    void SetQuality(float scale);

protected:
    void wake() override;

private:
    void ApplyResolutionScale(float scale) const;
};
