// The card of the leader who stands behind one side.
#pragma once

#include "engine/engine.h"

class EvolutionLinks;

class Battle_Leader : public Component {
public:
    int Type = 0;  // 0 is an empty place
    int Grade = 0, Stars = 0, Class_int = 0;
    std::string Class;
    std::array<int, 7> passive_value = {};  // of his skill

    // The leader's form in the evolution tree, and the name under which it is stored.
    Ref<EvolutionLinks> selected_evol_link;
    std::string evol_link_string;

    SCENE_NODES(Avatar_leader, BackEllipse, GradeEllipse, RamkaEllipse, Class_icon, GoldRamka, ParticleForLeader)
};
