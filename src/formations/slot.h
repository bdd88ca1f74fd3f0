// The places of a formation: six or more for heroes, one for their leader.
#pragma once

#include "heroes/unit.h"

class Leader;

class Slot : public Component {
public:
    Ref<Unit> slotUnit;

    // The mode that the slot belongs to.
    SCENE_MEMBERS(bool, is_arena, is_campaing, is_campaing_elite, is_arena_attack, is_dungeon, is_trial, is_labyrinth,
                  is_bossGlobal)
    SCENE_MEMBERS(int, EliteWaveNumber)
    int Type = 0, Skin = 0;

    SCENE_NODES(Text_Level, Image_sprite, root_slot, root_slot_image, BackEllipse, GradeRamka, Class_icon, RamkaEllipse,
                GoldRamka, Stars_icon, Boss_info, Leader_Connect, Unit_Prefab)
    SCENE_NODES(Blink_color_Select_Unit, Particle_effect, Dismiss_effect)

    // A newly placed hero rises for timerLerp seconds, then settles.
    bool move_in_army = false, move_in_army2 = false;
    float timerLerp = 0;
    Vec3 rest_position{0, -6.5f}, rise_position{0, 6.5f};

    void hold(Ref<Unit> hero);  // and show him; none empties the slot
    void fly_in_from(Ref<Node> place);

    void RemoveUnit();

protected:
    void step() override;

private:
    void rise();
    void settle();
};

class Slot_Leader : public Component {
public:
    static inline Ref<Slot_Leader> SelectedSlotLeader;  // the one that is being filled

    int type = 0, grade = 0, gold = 0;  // of the leader in it; type 0 is none
    Ref<Leader> SlotSelectedLeader;

    SCENE_NODES(Avatar_leader, BackEllipse, GradeEllipse, Class_icon, RamkaEllipse, GoldRamka, Leader_root,
                Leader_Connect, Stars_icon)

    void OpenPanelSelectLeader();
};
