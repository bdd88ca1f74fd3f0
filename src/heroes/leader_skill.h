// What a leader's skill does for his side, as every panel that shows him tells it.
#pragma once

#include "heroes/evolution/evolution_info_tree.h"

struct ToldSkill {
    bool ready = false;  // false: he has none
    std::string text;    // what it does, or why there is none
    std::string left_out = {}, name = {};
    Picture picture = {};
};
ToldSkill tell_skill(Ref<EvolutionInfoTree> record, int type, int grade, int stars);
