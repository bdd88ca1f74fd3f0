// The card of one hero that came out of a chest.
#pragma once

#include "summon/summon_unit.h"

class Unit_Summon_Link : public Component {
public:
    SCENE_MEMBERS(Ref<Summon_Unit>, SU)
    SCENE_NODES(Image_sprite, Icon_class, Icon_stars, BackEllipse, GradeEllipse, RamkaEllipse, Particle_smoke,
                anim_visual, Gold_ramka, Gold_Card_Light, BackLightGreen, BackLightBlue)

    // Called by the card's clip when the hero has appeared.
    void ShowSummonUnitsButtons() { SU->ShowButtonCloseAnim(); }
};
