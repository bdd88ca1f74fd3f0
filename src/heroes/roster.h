// The player's heroes.
#pragma once

#include "heroes/unit.h"

// What the server tells of a hero.
struct RosterHero {
    int id = 0, type = 0, grade = 0, level = 1, exp = 0;
    bool gold = false;
    int skin = 0;
    int hp = 0, damage = 0, defense = 0, speed = 0, accuracy = 0;  // of the first level
};

// Makes his card and selects him.
Ref<Unit> add_to_roster(const RosterHero& record);

// After a bonus of theirs has changed: their power, that of the formations, and what the hero panel shows.
void renew_stats(const std::vector<Ref<Unit>>& heroes);

// After his form or skin has changed: on his card, and in every formation.
void show_new_look(const Unit& hero);

void show_roster_size();
