// The mastery of one hero type: six places, each raising one stat of all heroes of the type.
#pragma once

#include "engine/engine.h"

class Unit;

class Mastery_Unit : public Component {
public:
    int Class_int = 0;                             // the type's class; a place of its colour counts for more
    int Sun_Level_Current = 0, Sun_Level_Max = 0;  // the sun's level now, and the best it ever had
    int mastery_level_1 = 0, mastery_level_2 = 0, mastery_level_3 = 0, mastery_level_4 = 0, mastery_level_5 = 0,
        mastery_level_6 = 0;
    // By place. Tier 0: nothing rolled yet.
    int tier_1 = 0, tier_2 = 0, tier_3 = 0, tier_4 = 0, tier_5 = 0, tier_6 = 0;
    // 1 health, 2 damage, 3 defence, 4 speed, 5 accuracy, 6 evasion, 7 critical chance, 8 critical damage, 9 ignored
    // armour, 10 damage reduction.
    int bonus_mastery_1 = 0, bonus_mastery_2 = 0, bonus_mastery_3 = 0, bonus_mastery_4 = 0, bonus_mastery_5 = 0,
        bonus_mastery_6 = 0;
    // A hero class, or 0.
    int color_mastery_1 = 0, color_mastery_2 = 0, color_mastery_3 = 0, color_mastery_4 = 0, color_mastery_5 = 0,
        color_mastery_6 = 0;
    // What the stat gains, in per cent.
    float value_bonus_1 = 0, value_bonus_2 = 0, value_bonus_3 = 0, value_bonus_4 = 0, value_bonus_5 = 0,
          value_bonus_6 = 0;
    std::vector<Ref<Unit>> Units;  // the player's heroes of the type

    void CheckStatMastery();
};

struct MasteryPlace {
    int Mastery_Unit::*level, Mastery_Unit::*tier, Mastery_Unit::*bonus, Mastery_Unit::*colour;
    float Mastery_Unit::*value;
};
extern const std::array<MasteryPlace, 6> mastery_places;

float mastery_value(int bonus, int tier, bool own_colour);  // what a place gives, in per cent
