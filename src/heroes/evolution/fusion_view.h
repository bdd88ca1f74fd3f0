// The fusion that turns a hero into his next form, on a tab beside that form's information; and its animation.
#pragma once

#include "engine/engine.h"

class Control_Panel;
class EvolutionLinks;

struct FusionView {
    SCENE_MEMBERS(Ref<Control_Panel>, Button_Close_Evolution_Info)
    SCENE_NODES(Button_Show_evol_info, Button_Show_evol, Panel_Fuse)
    void Show_window_evolution_info();
    void Show_window_evolution();

    SCENE_MEMBERS(std::vector<Ref<EvolutionLinks>>, Icon_Unit_Evol_info)  // material slots; 0 is the evolving hero
    SCENE_MEMBERS(Ref<EvolutionLinks>, EvolutionTarget)
    SCENE_NODES(Text_cost_souls, Text_have_souls, Text_evol_notEnoughtLevel, Text_change_gold_evolution,
                Button_Start_Evolution)

    // The cards of all heroes move into its list, and back.
    SCENE_NODES(Content_Fusion, Selected_Fusion_Unit)
    void FromSelectUnitToFusion();
    void FromFusionToSelectUnit();

    SCENE_NODES(Panel_Animation_Evolution, SkipAnimEvol, Evolution_flash)
    SCENE_NODES(card_small_evol_anim)  // holds the cards that fly into the hero's picture
};

// For the form of that place in the tree. False when the hero can't take it now.
bool prepare_fusion(const EvolutionLinks& form);
