// The card of one hero that came out of a chest.
#pragma once

#include "summon/summon_unit.h"

class Unit_Summon_Link : public Component {
public:
    SCENE_NODES(Image_sprite, Icon_class, BackEllipse, GradeEllipse, RamkaEllipse, Gold_ramka, Stars_icon)
    SCENE_NODES(BackLightGreen, BackLightBlue)  // of two and three stars

    void deal(const RosterHero& hero);

    // Called by the clip of the last card when its hero has appeared.
    void ShowSummonUnitsButtons() { Summon_Unit::SU->ShowButtonCloseAnim(); }
};
