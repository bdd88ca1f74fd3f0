// The enemies of a battle to come, as every mode shows them before: on cards that are a Slot and a Unit at once.
//
//     Unit& unit = show_enemy(*card, enemy);
//     strengthen(unit, 1.5f);  // where the mode makes him stronger than he is
//     power += enemy_power(unit);
#pragma once

#include "formations/slot.h"
#include "heroes/hero_classes.h"

struct EnemyRecord {
    int type = 0, grade = 0, level = 0;
    int stars = 0;               // of a creature; a hero's grade tells his
    HeroClass hero_class;        // if it isn't that of his type
    std::array<int, 4> basic{};  // health, damage, defence and speed
    std::array<int, 3> bonus{};  // percentages on health, damage and defence, which his Unit shows apart
};
EnemyRecord enemy_hero(int type, int grade, int level);  // who has nothing but his type's own strength

// He is the selected unit afterwards.
Unit& show_enemy(const Slot& card, const EnemyRecord& enemy);
void strengthen(Unit& enemy, float factor);
int enemy_power(const Unit& enemy);  // with his bonuses
