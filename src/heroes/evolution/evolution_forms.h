// How the forms of a hero type, 0 to 8, grow out of each other. Types of the same shape have the same tree.
#pragma once

#include "engine/engine.h"

constexpr int form_count = 9, first_final_form = 6;

struct EvolutionForm {
    std::string ending;  // of its name; empty where the tree lacks the form
    int from = -1;       // the form before it; the first has none
    Vec2 place;          // in the drawn tree
};
using EvolutionTree = std::array<EvolutionForm, form_count>;

// By shape, 1 to 6, from data/heroes/trees.json.
const std::map<int, EvolutionTree>& evolution_trees();

// Lines of a drawn tree: what can still be chosen, and what was.
inline constexpr Colour open_way{0.55f, 0.5f, 0.75f}, taken_way{0.3f, 0.85f, 0.4f};

// The other forms with as many stars that a type has, by the names of its forms. Who has red stars keeps to the last.
std::vector<int> forms_beside(int grade, const std::array<std::string, form_count>& names);

// From that form back to the first; empty when the tree lacks the form.
std::vector<int> path_to_form(const EvolutionTree& tree, int form);
