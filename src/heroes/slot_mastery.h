// One of the six mastery places on the hero panel, with the values of the hero shown there.
#pragma once

#include "engine/engine.h"

class Slot_Mastery : public Component {
public:
    int level = 0, tier = 0, bonus_mastery = 0, color_mastery = 0;
    float value_bonus = 0;

    SCENE_MEMBERS(int, number)  // from 1
    // The last two are rings, filled by tier and by level.
    SCENE_NODES(Mastery_color_icon, Mastery_bonus_icon, Mastery_tier_icon, Mastery_back_icon)

    int sun_need() const;     // the best sun that opens it
    bool OpenPanelMastery();  // false: that was never reached, and the player has been told
};
