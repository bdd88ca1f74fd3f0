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

// From that form back to the first; empty when the tree lacks the form.
std::vector<int> path_to_form(const EvolutionTree& tree, int form);
