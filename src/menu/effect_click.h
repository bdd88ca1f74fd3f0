// A ring and sparks where a finger touches the screen. A fighter shows by himself that he is touched.
#pragma once

#include "engine/engine.h"

class Effect_Click : public Component {
public:
    SCENE_MEMBERS(Nodes, Click_Effects, Click_Effect_circle, Click_Particle)  // used in turn

protected:
    void step() override;

private:
    void SpawnClickEffect();
    int effect_index = 0;
    float timer_enable_clickEffect = 0;  // seconds until touches are seen again
};
