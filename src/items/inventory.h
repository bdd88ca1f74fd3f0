// All that the player owns apart from heroes in the roster, leaders, gold and crystals.
#pragma once

#include "items/item.h"

class ArtefactSlot;

class Inventory : public Component {
public:
    static inline Ref<Inventory> Inv;

    std::array<int, 3> Keys{};  // bronze, silver, gold
    int Exp_heroes_bottle = 0, Temp_HeroesBottle = 0, Auto_Battle = 0, Energy_bottle = 0, Souls = 0, Ingot = 0;
    int MineG = 0, MineE = 0, Sun = 0, Contract = 0, Contract_Gold = 0;
    int Eye_red = 0, Eye_blue = 0, Eye_light_blue = 0, Eye_purple = 0, Eye_green = 0, Eye_yellow = 0;
    int Sym_1 = 0, Sym_2 = 0, Sym_3 = 0, Sym_4 = 0, Sym_5 = 0;
    int Sym_1_g = 0, Sym_2_g = 0, Sym_3_g = 0, Sym_4_g = 0, Sym_5_g = 0;
    int lostsoul = 0, lostsoul_warrior = 0, lostSoul_animal = 0, lostSoul_defender = 0, lostSoul_priest = 0,
        lostSoul_slayer = 0, lostSoul_mage = 0;
    int lostsoul_g = 0, lostsoul_warrior_g = 0, lostSoul_animal_g = 0, lostSoul_defender_g = 0, lostSoul_priest_g = 0,
        lostSoul_slayer_g = 0, lostSoul_mage_g = 0;
    int rune_earth = 0, rune_ice = 0, rune_fire = 0;

    // Cards. What a hero wears moves to the list ending in Equip.
    std::vector<Ref<Item>> All_Inventory_cons, All_Inventory_hero, All_Inventory_Art, All_Inventory_ArtEquip,
        All_Inventory_SpecialArt, All_Inventory_SpecialArtEquip;
    std::vector<int> List_Art_set;  // pieces of each set worn by the hero being evaluated

    // Pictures by set - 1, and of special artefacts by level - 1.
    PictureTable AllWeaponSprites_clear{"Weapon", 25}, AllHelmetSprites_clear{"Helmet", 25},
        AllArmorSprites_clear{"Armor", 25}, AllBootstSprites_clear{"Boots", 25}, AllGlovesSprites_clear{"Gloves", 25},
        AllBeltSprites_clear{"Belt", 25};
    PictureTable AllSpecialEquip_Shoulder_Pad{"Shoulder_Pad", 40}, AllSpecialEquip_Shields{"Shield", 40},
        AllSpecialEquip_Necklaces{"Necklace", 40}, AllSpecialEquip_Bracer{"Bracer", 40},
        AllSpecialEquip_Shin_Pad{"Shin_Pad", 40}, AllSpecialEquip_Rings{"Ring", 40};
    Picture artefact_picture(int type, int set) const;  // none for an unknown type or set
    Picture special_artefact_picture(int type, int level) const;

    // The slots of the hero panel, by artefact type - 1.
    SCENE_MEMBERS(std::vector<Ref<ArtefactSlot>>, UnitArtifacts, UnitArtifactsSpecial)
    SCENE_MEMBERS(Nodes, Text_have_key_in_summon)

    // The information panel of an artefact.
    SCENE_NODES(Text_Name_Artefact_RootInfo, Text_Upgrade_Artefact_RootInfo, Text_RootLevel_equip_Rootinfo,
                Icon_Empty_art_RootInfo, Effect_art_class_RootInfo, Rarity_Effect, Artefact_set_back,
                dark_text_back_RootInfo, Mythic_Effect_art_RootInfo, Icon_Artefact_art_RootInfo,
                Artefact_class_RootInfo, Artefact_set_sprite)
    SCENE_NODES(Text_NoHaveNeedArtefacts, Text_NoHaveNeedArtefactsSpecial)

protected:
    void wake() override { Inv = this; }
};
