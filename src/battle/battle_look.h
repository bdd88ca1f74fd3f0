// How heroes, creatures and leaders look in battles and in the battle generator, where no main screen lends its
// colours.
#pragma once

#include "heroes/hero_look.h"

struct BattleLook {
    int type = 0, grade = 0, stars = 0;
    int Class = 0;  // as Unit_Battle counts them
    bool gold = false;
    int skin = 0;
};
void dress_for_battle(const HeroCard& card, const BattleLook& look);
