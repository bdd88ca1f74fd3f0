// What one fighter did in a battle, and his row in its statistics.
#pragma once

#include "engine/decimal.h"
#include "engine/engine.h"

// Each value has a bar that grows to its share of the battle's largest.
class BattleStatsSlot : public Component {
public:
    int Type = 0, Grade = 0, Stars = 0;  // type 0 is an empty row
    Decimal damage, getdamage, heal;     // dealt, taken, healed
    float stopValue_damage = 0, stopValue_getDamage = 0, stopValue_heal = 0;
    bool activateSlider = false;

    SCENE_NODES(RamkaEllipse, UnitImage, GradeEllipse, BackEllipse, Star_icon, Class_icon, Gold_Card_Light,
                Text_value_damage, Text_value_getDamage, Text_value_heal, Slider_damage, Slider_getdamage, Slider_heal)
    SCENE_NODES(Back_slider_leader)  // all that a leader's row shows

protected:
    void step() override;
};
