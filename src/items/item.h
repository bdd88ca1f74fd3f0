// One card of the bag or the store: an artefact, a consumable, a stored hero, an offer.
#pragma once

#include "engine/engine.h"

class EvolutionLinks;
class Unit;

class Item : public Component {
public:
    static inline Ref<Item> SelectedArtefact;  // chosen to be put on the selected hero
    static inline Ref<Item> SelectedHero;      // the stored hero whose information is open

    SCENE_MEMBERS(std::string, Id)  // an artefact's own, or a good's name such as "Key1"
    std::string NameUnit;           // name key of a hero card
    int Count = 0, sorting = 0;

    // What the card is; set on its template or by whoever makes it.
    SCENE_MEMBERS(bool, is_art, is_special_art, is_hero, is_consumable, is_goldUnit, is_store, is_lab_info, is_lostSoul)

    int art_rarity = 0;       // 1 to 6; a special artefact's level 1 to 40
    int art_type = 0;         // 1 to 6; a stored hero's type
    int art_set = 0;          // from 1; a stored hero's grade
    int art_class_bonus = 0;  // hero class that gets more out of it, or a lost soul's class; 0 is none
    int hero_star = 0;        // 1 to 5: a hero card's grade band, or the stars of a hero on offer
    int art_upgrade = 0, root_level = 0;
    int load_id_player = 0;  // Unit_ID of the wearer
    Ref<Unit> UnitArtEquip;  // the wearer
    int type_upgrade_1 = 0, type_upgrade_2 = 0, type_upgrade_3 = 0, type_upgrade_4 = 0, type_upgrade_5 = 0;
    int value_upgrade_1 = 0, value_upgrade_2 = 0, value_upgrade_3 = 0, value_upgrade_4 = 0, value_upgrade_5 = 0;
    float basic_art_value = 0, current_art_value = 0, bonus_class_art_value = 0;  // percent

    // Store offers.
    int store_number = 0, is_sold = 0;
    int type_costStore = 0;  // 1 gold, 2 crystals
    bool storeCostCrystal = false, storeCostIngot = false, storeCostRune_e = false, storeCostRune_i = false,
         storeCostRune_f = false;

    Ref<EvolutionLinks> SelectedFusionSlot;

    SCENE_NODES(Sprite_Item, Text_Count, Artefact_class, Artefact_set_sprite, Text_RootLevel_equip, dark_text_back,
                Rarity_Effect, Mythic_Effect, Galka, CV, alpha_anim)
    SCENE_NODES(ImageUnit, Class_icon, BackEllipse, GradeEllipse, RamkaEllipse, Gold_ramka, Star_icon, Unit_GO)
    SCENE_NODES(Text_Name_Artefact, Text_stat_art_1, stat_art_icon_1, stat_art_icon_2)
    SCENE_NODES(PricePanel, Text_StoreCost, Icon_costResourse, RamkaStore, Sale_sprite, Text_Sale_Value,
                Artefact_collection)

    // Taps on the card.
    void OpenStoreInfo();
    void OpenCollectionAdd();

    // A lost soul goes into the fusion slot that is being filled, and back to its stack.
    void AddItemInEvolutionSlot();
    void RemoveItemFromEvolutionSlot();

protected:
    void wake() override;
};

// An artefact's upgrade lines by their place.
inline constexpr int Item::*type_upgrade[] = {&Item::type_upgrade_1, &Item::type_upgrade_2, &Item::type_upgrade_3,
                                              &Item::type_upgrade_4, &Item::type_upgrade_5};
inline constexpr int Item::*value_upgrade[] = {&Item::value_upgrade_1, &Item::value_upgrade_2, &Item::value_upgrade_3,
                                               &Item::value_upgrade_4, &Item::value_upgrade_5};
