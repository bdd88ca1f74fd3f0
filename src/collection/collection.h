// The collection book: artefacts, heroes and dungeon depths that the player has entered, each raising the heroes'
// stats for good.
#pragma once

#include "collection/collection_gem_info.h"
#include "collection/hero_page.h"

class Item;
class Unit;

class Collection : public Component, public Features<HeroPage> {
public:
    static constexpr int hero_count = 792, depth_count = 500, highest_collected_upgrade = 16;
    static constexpr int parts_of_gem = 4, gems_of_stat = 31;  // the last stat has one more

    static inline Ref<Collection> CO;

    // What is shown and chosen.
    int SelectedTab = 1;                        // 1 artefacts, 2 heroes, 3 gems
    int SelectedTypeUnit = 1;                   // hero class
    int SelectedRare = 1, SelectedEnchant = 0;  // artefacts: rarity 1 to 4, upgrade 0 to 16
    int SelectedGoldUnit = 0;                   // 1: gold heroes
    Ref<Item> SelectedItem;                     // to be entered
    Ref<Unit> SelectedUnit;

    // What the book holds.
    bool collect_array[5][18][26][7] = {};       // artefacts: rarity, upgrade, set, type
    int collect_array_unit[2][hero_count] = {};  // levels of heroes: normal or gold, 12 * (type - 1) + grade
    std::array<bool, depth_count + 1> collect_gem_height{};  // by depth, from 1

    int collectedTotalRare1 = 0, collectedTotalRare2 = 0, collectedTotalRare3 = 0, collectedTotalRare4 = 0;
    int collectedTotalSet1 = 0, collectedTotalSet2 = 0, collectedTotalSet3 = 0, collectedTotalSet4 = 0;
    // Whole sets by rarity and the stat that they raise.
    int normal_hp = 0, normal_damage = 0, normal_defense = 0, normal_speed = 0;
    int rare_hp = 0, rare_damage = 0, rare_defense = 0, rare_speed = 0;
    int epic_hp = 0, epic_damage = 0, epic_defense = 0, epic_speed = 0;
    int leg_hp = 0, leg_damage = 0, leg_defense = 0, leg_speed = 0;

    int TotalUnitNotGoldCollected = 0, TotalUnitGoldCollected = 0;
    int unit_star1 = 0, unit_star2 = 0, unit_star3 = 0, unit_star4 = 0, unit_star5 = 0;
    int unit_star_gold_1 = 0, unit_star_gold_2 = 0, unit_star_gold_3 = 0, unit_star_gold_4 = 0, unit_star_gold_5 = 0;

    // Depths, and whole gems, by the stat that they raise.
    int total_gem_hp = 0, total_gem_damage = 0, total_gem_defense = 0, total_gem_speed = 0;
    int full_gem_hp = 0, full_gem_damage = 0, full_gem_defense = 0, full_gem_speed = 0;

    // What collected heroes add to all heroes of a class, in per cent.
    float Warrior_hp = 0, Warrior_damage = 0, Warrior_defense = 0, Warrior_speed = 0;
    float Animal_hp = 0, Animal_damage = 0, Animal_defense = 0, Animal_speed = 0;
    float Defender_hp = 0, Defender_damage = 0, Defender_defense = 0, Defender_speed = 0;
    float Priest_hp = 0, Priest_damage = 0, Priest_defense = 0, Priest_speed = 0;
    float Slayer_hp = 0, Slayer_damage = 0, Slayer_defense = 0, Slayer_speed = 0;
    float Mage_hp = 0, Mage_damage = 0, Mage_defense = 0, Mage_speed = 0;
    using C = Collection;
    static constexpr float C::*class_bonuses[6][4] = {
        // By class number - 1: health, damage, defence and speed.
        {&C::Warrior_hp, &C::Warrior_damage, &C::Warrior_defense, &C::Warrior_speed},
        {&C::Animal_hp, &C::Animal_damage, &C::Animal_defense, &C::Animal_speed},
        {&C::Defender_hp, &C::Defender_damage, &C::Defender_defense, &C::Defender_speed},
        {&C::Priest_hp, &C::Priest_damage, &C::Priest_defense, &C::Priest_speed},
        {&C::Slayer_hp, &C::Slayer_damage, &C::Slayer_defense, &C::Slayer_speed},
        {&C::Mage_hp, &C::Mage_damage, &C::Mage_defense, &C::Mage_speed}};

    SCENE_MEMBERS(std::vector<Ref<Item>>, Artifacts)          // the places of the artefact page
    std::vector<Ref<Unit>> AllUnits;                          // the cards of the hero page, as in collect_array_unit
    SCENE_MEMBERS(std::vector<Ref<CollectionGemInfo>>, Gems)  // four depths each
    // Artefacts: by rarity, by upgrade, and by set what a whole one gives.
    SCENE_MEMBERS(Nodes, Text_collected_rare, collection_triangle_NotFull, collection_triangle_Full, collection_effect,
                  Red_Point_Collection_rare)
    SCENE_MEMBERS(Nodes, Red_Point_Collection_Enchant, Text_Collect_BonusSet)
    SCENE_MEMBERS(Nodes, Red_Points_to_artefacts)  // on all ways to their page, while one can be entered
    // Gems: by the stat that they raise, and the four depths of the one that is looked at.
    SCENE_MEMBERS(Nodes, Text_collected_gem, collection_triangle_NotFull_Gem, collection_triangle_Full_Gem)
    SCENE_MEMBERS(Nodes, Text_Gem_info_collect, Galka)
    SCENE_MEMBERS(Colour, active_color, inactive_color)  // what is whole, and what isn't yet
    SCENE_MEMBERS(Nodes, Text_Equip_collect_inv)         // of a bag item: one text for each upgrade 0 to 16
    SCENE_MEMBERS(Colour, Color_preview_inv_have, Color_preview_inv_not_have)  // of those texts

    SCENE_NODES(
        // The three pages: their canvases, and what is long in them.
        Canvas_Collection, Canvas_CollectionUnit, Canvas_CollectionGem, Scroll_Collection, Panel_CollectionUnit,
        Scroll_CollectionGem,
        // The marks of what is chosen on them.
        Selected_Collection_Tab, Selected_Collection_Rare, Selected_Collection_Enchant,
        // Their sums.
        Text_Collect_Total, Text_collect_bonus_hp, Text_collect_bonus_damage, Text_collect_bonus_defense,
        Text_collect_bonus_speed, Collect_Circle_Full, Collect_Circle_NotFull, Text_Collect_TotalUnit,
        Collect_Circle_Full_Unit, Collect_Circle_NotFull_Unit, Text_Collect_TotalGem, Text_collect_bonus_gem_hp,
        Text_collect_bonus_gem_damage, Text_collect_bonus_gem_defense, Text_collect_bonus_gem_speed,
        Collect_Circle_Full_Gem, Collect_Circle_NotFull_Gem,
        // Entering something, and a hero's passives.
        Text_InfoCollection, Button_AddCollection, Red_Point_UnitToCollection, Button_CloseAddCollection,
        Button_Close_Collection_Unit_Info, grade_back_Collection_name, Button_AddCollection_Unit_Preview,
        Icon_Class_Collection_Info, Text_level_unit_level_max_collection, Text_Name_Unit_Collection,
        Full_Image_Unit_Collection, Ramka_Selected_Skill_collection, Text_Skill_Info_collect_name,
        Text_Skill_Info_collection,
        // On the panel of a bag item.
        Text_Chance_contract_leader, Ramka_equip_inventory_collection_root,
        Ramka_Chance_Contract_inventory_collection_root)

    // Count anew what the book holds, show the sums, and let them strengthen the heroes.
    void count_artefacts();
    void count_heroes();
    void count_gems();

    void OpenPanel();
    void SwitchTab(int tab, Ref<Node> button);
    void CheckAnim();  // ends the glow of what was entered last

    void SelectRare(int rarity, Ref<Node> button);
    void SelectEnchant(int upgrade, Ref<Node> button);
    void CheckReadyToCollectArt();                    // draws their page, after any change of the bag or the book
    static bool has_place_for(const Item& artefact);  // by its rarity, set and type
    bool lacks(const Item& artefact, int upgrade) const;
    bool has_set(int rarity, int upgrade, int set) const;

    void SelectTypeUnit(int hero_class, Ref<Node> button);
    void SelectGoldUnit(int row, Ref<Node> button);     // 0 normal, 1 gold
    void CheckRedButtonUnits();                         // marks where heroes of the roster can be entered
    void ShowUnits();                                   // draws the cards of the chosen class and row
    void EffectUnitCollect(Ref<Unit> card, int level);  // draws one with so many heroes of ten
    void GetPassivePreview(const std::string& passives);

protected:
    void wake() override { CO = this; }

private:
    Task<> ShowCollectionTabDelayed();
};

// When the book has grown: the heroes of a class, or all with 0, also those who defend the arena.
Task<> strengthen_heroes(int hero_class);
