// What it takes to give a hero his next star: the designers' numbers, from data/heroes/fusions.json. The practice
// server has the same.
#pragma once

#include <utility>
#include <vector>

#include "quests/quest_numbers.h"

struct Fusion {
    int level = 0;                                               // that the hero needs
    int souls = 0;                                               // its price
    int material = 0;                                            // stars of the three who are used up
    enum Kin { own_class, own_form, own_type } kin = own_class;  // of the hero, which the first of them must be
    bool lost_souls = false;                                     // stand in for them
    int points = 0;                                              // for the achievement of evolutions
};
constexpr int fusion_materials = 3;

const Fusion& fusion_of(int stars);                 // an empty one from ten stars on
std::vector<int> next_grades(int type, int grade);  // that a hero can evolve to

// Whether somebody can be used up for the hero; `bound` tells of the first slot.
struct HeroForm {
    int type = 0, grade = 0;
};
bool can_be_fused(const HeroForm& hero, const HeroForm& material, bool bound);
bool can_be_fused(const HeroForm& hero, int soul_class, bool bound);  // a lost soul; class 0 is any

int gold_chance(int materials, int gold_cards, int bonus);  // in per cent; the hero himself counts as a card, too

// What an evolution to that grade is worth.
std::vector<std::pair<achievement::Number, int>> evolution_achievements(int type, int grade, bool gold);
