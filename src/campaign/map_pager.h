// Lets a campaign map rest only where a location begins. Whatever pushes it, the wheel or a finger, leads to the next.
#pragma once

#include "engine/engine.h"

class MapPager : public Component {
protected:
    void step() override;

private:
    void fit_locations();  // each is as large as the view

    float push = 0;  // below 0 it leads back
};
