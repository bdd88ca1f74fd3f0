// One place of an evolution tree, or one slot of the fusion panel that takes a hero or a lost soul.
#pragma once

#include "engine/engine.h"

class Item;
class Unit;

class EvolutionLinks : public Component {
public:
    static inline Ref<EvolutionLinks> SelectedSlotEvolution;  // the tree's place whose form is shown
    static inline Ref<EvolutionLinks> SelectedSlotFusion;     // the fusion slot that is being filled
    // What the open fusion asks for: heroes, souls and the hero's level. And the grade that he gets.
    static inline int need_fusion_unit = 0, need_fusion_souls = 0, need_fusion_level = 0;
    static inline int TargetEvolGrade = 0;
    static inline int fusion_have_unit = 0;                   // slots filled so far
    static inline int gold_card = 0;                          // gold heroes among them
    static inline std::array<Ref<Node>, 2> razriv_gray_line;  // the broken lines shown now

    // In a tree.
    int Grade = 0;  // the form that stands here
    int Star = 0;   // its stars
    // Its passives and their values.
    std::array<int, 5> Pas_type{}, Pas_value_1{}, Pas_value_2{}, Pas_value_3{}, Pas_value_4{}, Pas_value_5{};
    std::vector<Ref<Node>> evol_line_green;  // lines of the path to this place
    std::vector<Ref<Node>> evol_line_gray;   // lines that can't be reached from here any more
    std::vector<Ref<Node>> evol_unit_blackwhite, evol_unit_ramka_black;  // pictures and frames at their ends

    SCENE_NODES(Next_Ramka_NextEvolution)  // the hero can evolve into this form now

    // In the fusion panel.
    SCENE_MEMBERS(int, NumberSlot)  // 1 is the evolving hero; 2 asks for somebody like him, the others for anybody
    Ref<Unit> TargetUnit;
    Ref<Item> usedSoul;

    SCENE_NODES(Full_Image_Unit_Evolution, Ramka_unit, BackEllipse, RamkaEllipse, icon_class, GoldRamka, Knight_Icon,
                Text_Level, GradeEllipse, Stars_icon)

    void OpenFusionPanel();  // of a place in the tree
    void FusionSort();       // of a slot: the list shows who can go into it
};
