// The card of the leader who stands behind one side.
#pragma once

#include "engine/engine.h"

class EvolutionInfoTree;
class EvolutionLinks;
class Unit_Battle;

class Battle_Leader : public Component {
public:
    int Type = 0;  // 0 is an empty place
    int Grade = 0, Stars = 0, Class_int = 0;
    std::string Class;
    Ref<Unit_Battle> targetUnit;            // the fighter of his side who has his type
    std::array<int, 7> passive_value = {};  // places counted from 1, and amounts; his skill tells which is which

    // The leader's form in the evolution tree, and the name under which it is stored.
    Ref<EvolutionLinks> selected_evol_link;
    std::string evol_link_string;

    // On the battlefield a tap does nothing, and a long press tells about him.
    SCENE_MEMBERS(bool, is_left_leader)
    static inline Ref<Battle_Leader> SelectedLeaderInfo;  // pressed last
    void Event_Point_Down();
    void ShowInfoLeader();

    SCENE_NODES(Avatar_leader, BackEllipse, GradeEllipse, RamkaEllipse, Class_icon, GoldRamka, Stars_icon,
                ParticleForLeader)

protected:
    bool pressed(const Touch&) override;
    bool tapped(const Touch&) override;

private:
    bool stands_on_field() const;
    void ShowLeaderInfoPanel();
};

// What is known of a hero type, from the scene in which the battle was begun.
Ref<EvolutionInfoTree> evolution_of(int type);
