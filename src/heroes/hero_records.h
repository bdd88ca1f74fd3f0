// The designers' numbers of every hero type and neutral creature, from data/heroes. The practice server has the same.
#pragma once

#include <map>
#include <string>
#include <vector>

struct HeroRecord {
    std::string hero_class;                                            // of a creature: "Warrior" ...
    int health = 0, damage = 0, defence = 0, speed = 0, accuracy = 0;  // at one star and level 1

    // Texts of passives by form, such as "40_18_3/1_14/"; "0" where there are none. A creature has one form.
    std::vector<std::string> passives;
    // Of final forms: strengthened by a leader of the hero's type, for four stars and for more.
    std::vector<std::string> led_passives_4, led_passives_5;
};

// By type; creatures begin at 100. A mistake in the files throws with file, line and name.
const std::map<int, HeroRecord>& hero_records();
