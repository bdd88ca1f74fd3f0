// What the player's evolution records hold of the skins of a hero's last three forms.
#pragma once

#include "heroes/evolution/evolution_info_tree.h"

constexpr int free_skin_progress = 5000;  // victories that open the first skin

// What skins add to the stats in battle, in per cent: each bought one to all heroes, and each owned one to the heroes
// in its form, whichever they wear.
constexpr int bonus_of_any_skin = 2;
inline constexpr std::array bonus_of_own_skin = {5, 3, 3};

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

// Of the form that a grade gives; none before the last three.
constexpr const FormSkins* form_skins(int grade) {
    constexpr int first_grade = 6, last_grade = 29;
    return grade < first_grade || grade > last_grade ? nullptr : &skins_by_form[grade % 3];
}
