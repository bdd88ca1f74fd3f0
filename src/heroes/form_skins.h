// What the player's evolution records hold of the skins of a hero's last three forms.
#pragma once

#include "heroes/evolution_info_tree.h"

struct FormSkins {
    int form;
    int EvolutionInfoTree::*progress;                   // toward the first skin
    std::array<bool EvolutionInfoTree::*, 3> is_owned;  // of its looks 1 to 3
};

inline constexpr FormSkins skins_by_form[] = {
    {6,
     &EvolutionInfoTree::progress_6_1,
     {&EvolutionInfoTree::skin_6_0, &EvolutionInfoTree::skin_6_1, &EvolutionInfoTree::skin_6_2}},
    {7,
     &EvolutionInfoTree::progress_7_1,
     {&EvolutionInfoTree::skin_7_0, &EvolutionInfoTree::skin_7_1, &EvolutionInfoTree::skin_7_2}},
    {8,
     &EvolutionInfoTree::progress_8_1,
     {&EvolutionInfoTree::skin_8_0, &EvolutionInfoTree::skin_8_1, &EvolutionInfoTree::skin_8_2}}};
