// The collection book's page of heroes: a card for each form of each hero type, one class at a time, and two rows, of
// normal heroes and of gold ones.
#pragma once

#include "engine/engine.h"

class Unit;

struct HeroPage {
    SCENE_MEMBERS(Nodes, Canvas_CollectionUnit_Class, slots_collect)  // the cards of each class, and where they lie
    SCENE_NODES(Collection_Unit_Prefab)                               // what they are made from
    SCENE_NODES(Selected_Collection_Unit_Type, Selected_Collection_goldUnit)  // lie on the buttons that are chosen

    // Sums: by stars - 1; and what the heroes of the chosen class have gained: health, damage, defence and speed.
    SCENE_MEMBERS(Nodes, Text_collected_rareUnit, collection_triangleUnit_NotFull, collection_triangleUnit_Full)
    SCENE_MEMBERS(Nodes, icon_collect_unit_class, text_collect_unit_class)

    // Lit while a hero can be entered: on the ways to this page, by class number - 1, and by row.
    SCENE_MEMBERS(Nodes, Red_Points_to_heroes, Red_Point_ClassUnit)
    SCENE_NODES(Red_Point_Collection_Unit_1, Red_Point_Collection_Unit_2)

    SCENE_MEMBERS(Nodes, collection_effectUnit)  // celebrate a hero, by his stars - 1

    // The window that tells of a form.
    SCENE_MEMBERS(Nodes, ramka_skill_Preview)
    SCENE_NODES(Text_Max_collect_HP, Text_Max_collect_Damage, Text_Max_collect_Defense, Text_Max_collect_Speed)
};
