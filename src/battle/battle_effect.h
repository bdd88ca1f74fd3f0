// What a battle shows of a skill, or of an effect that lies on a fighter, by its number: data/battle/effects.json.
#pragma once

#include "engine/picture.h"

struct EffectLook {
    std::string picture;  // and its sound
    std::string way;      // in which it moves, a piece of scenes/battle/effects.xml
    float delay = 0;      // seconds until what it tells of happens
};

struct Battle_Effect {
    const EffectLook *FirstEffect = nullptr, *SecondEffect = nullptr, *ThirdEffect = nullptr;
    int lasts = 0;      // the third is shown while a negative effect of this type lies on the fighter; 0: once
    Picture sign = {};  // of the skill, by which one tells it from others that look alike
};

const Battle_Effect* battle_effect(int number);  // none: nothing is seen of it
