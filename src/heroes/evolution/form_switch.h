// The window in which a hero changes his form for another one with as many stars.
#pragma once

#include "engine/engine.h"

class EvolutionLinks;

struct FormSwitch {
    SCENE_MEMBERS(Ref<EvolutionLinks>, Unit_EvolChange_0)  // his form
    // What he could be: a single form stands in the middle, two above and below.
    SCENE_MEMBERS(Ref<EvolutionLinks>, Unit_EvolChange_up, Unit_EvolChange_center, Unit_EvolChange_down)
    SCENE_NODES(Line_evolchange_up, Line_evolchange_center, Line_evolchange_down)
    SCENE_NODES(Light_Effect_evolchange_up, Light_Effect_evolchange_center, Light_Effect_evolchange_down)  // chosen

    int SelectedNumberChangeEvolution = 0;  // the chosen form
    SCENE_NODES(Text_Have_Crystal_Switch_Evol, Text_Need_Crystal_Switch_Evol, Button_ChangeEvolution)
};
