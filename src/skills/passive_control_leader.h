// Calls the leaders' skills: before a wave's first round, and at each new round.
#pragma once

#include "engine/engine.h"

enum class LeaderPosition { left, right };  // behind the player's side, behind the enemy's

class Passive_Control_Leader : public Component {
public:
    static inline Ref<Passive_Control_Leader> PCL;

    Task<> Passive_Start_Battle(LeaderPosition side);
    Task<> Passive_New_Round(LeaderPosition side);

    SCENE_NODES(LeaderSound)

protected:
    void wake() override { PCL = this; }
};
