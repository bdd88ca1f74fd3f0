// The designers' numbers of every hero type and neutral creature, from data/heroes. The practice server has the same.
#pragma once

#include "heroes/evolution/evolution_forms.h"
#include "heroes/hero_classes.h"

struct HeroRecord {
    HeroClass hero_class;
    // By form: its shape on pictures that nobody has painted, and perhaps a small one over it.
    std::array<std::string, form_count> signs;
    int health = 0, damage = 0, defence = 0, speed = 0, accuracy = 0;  // at one star and level 1

    // Of heroes.
    int tree = 0;                               // its number in evolution_trees()
    std::array<std::string, form_count> forms;  // their names, such as "Angel_3a"; empty where the type lacks one
    int collected = 0;                          // the stat that it raises in the collection book, as in MainStats

    // Texts of passives by form, such as "40_18_3/1_14/"; "0" where there are none. A creature has one form.
    std::vector<std::string> passives;
    // Of final forms: strengthened by a leader of the hero's type, for four stars and for more.
    std::vector<std::string> led_passives_4, led_passives_5;
};

constexpr int first_creature = 100;  // types below are heroes

// By type. A mistake in the files throws with file, line and type.
const std::map<int, HeroRecord>& hero_records();

// An empty one for an unknown type.
const HeroRecord& hero_record(int type);
inline bool is_hero(int type) { return hero_record(type).tree != 0; }

// With so many stars a hero can have several forms: they take turns.
int grade_with(int type, int stars, int turn);

// The text of the passives that a hero has in his form, or a creature in its only one.
std::string passives_of(int type, int grade, int stars);
// What they become under a leader of the hero's type; empty below four stars.
std::string led_passives_of(int type, int grade, int stars);
