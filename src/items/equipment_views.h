// Lists of artefacts to put on, worn sets, and the window that upgrades an artefact.
#pragma once

#include "items/item.h"

struct EquipmentViews {
    SCENE_NODES(Button_Artefact_UnEquipAll, Galka_EquipLvl)
    SCENE_MEMBERS(Nodes, Artefact_set_equip, Artefact_setSprite_equip, Text_artSet_count)
    std::array<int, 3> artSetValue{};
    SCENE_NODES(ArtSetGameobject, Text_art_setBonus)

    SCENE_MEMBERS(Nodes, Inventory_sort_equip)  // rarity tabs; 0 is all
    SCENE_NODES(Selected_Ramka_Sort_equip_inv, ramka_for_equip_sort, Selected_inventory, Scroll_bag_inventory,
                Scroll_bag_inventoryBlacksmith)

    // Where artefact cards lie: in the bag, among those that a hero could wear, or at the blacksmith's.
    SCENE_NODES(Content_inventory, Content_inventoryBlacksmith, Scroll_ArtefactsSelect, Content_ArtefactsSelect,
                Scroll_ArtefactsSelectSpecial, Content_ArtefactsSelectSpecial)

    // The window of a place on the hero; Inventory has the rest of it. The lists have an entry for each bonus.
    SCENE_NODES(Panel_Artefacts_Info, Worn_artefact, stat_art_icon_1, stat_art_icon_2, Text_stat_art_1, Text_stat_art_2,
                Button_Artefact_Upgrade)
    SCENE_MEMBERS(Nodes, Back_upgrade_lock_bonus, Upgrade_lock_bonus, Text_Bonus_Upgrade)

    // The window of a card of the bag or the store: what it is, and the buttons that use or buy it.
    Ref<Item> SelectedArtDisassemble;
    SCENE_NODES(Panel_Bag, Icon_Item_info, UnitInfo, Text_Name_Item, Text_Info_Item)
    SCENE_NODES(Button_Summon_Inv_Hero, Button_MineUse, Button_Synthesis, Button_ContractUse_x1, Button_ContractUse_x10,
                Button_StorePurchase, Icon_costResourseInfo)
    SCENE_NODES(Panel_Synthesis_leader, Panel_Summon_Leader_Anim)  // symbols become leaders; the leaders who have come
    // An artefact has its own place there.
    SCENE_NODES(Artefact_Info, Icon_Artefact_info, Rarity_Effect_info, Mythic_Effect_info, Artefact_set_Info,
                Artefact_set_spriteInfo, Artefact_class_Info, Text_RootLevel_equip_info, Text_Art_Upgrade_info,
                stat_art_icon_info_1, stat_art_icon_info_2, Text_stat_art_info_1, Button_Inv_upgradeArt, Button_Merge,
                Button_Inv_disassembleArt, Text_disassemble_take_total, Button_acceptDisassemble)
    SCENE_MEMBERS(Nodes, Back_upgrade_art_inv, Upgrade_bonus_inv, Text_Equip_collect_inv_root)

    SCENE_NODES(Panel_Blacksmith, Button_SelectBlacksmith)  // there the window offers what can be forged

    // The window that upgrades either.
    int typeArtefactUpgrade = 1;  // the upgrade level aimed at
    SCENE_NODES(Panel_Artefacts_Upgrade, Panel_Merge_manual, Text_chanceArt_upgrade, Text_costArt_upgrade,
                Text_stat_art_before, Text_stat_art_after, Text_Info_BonusArt_UpgradeNeedlvl,
                Text_CantGetMoreBonusesArt, stat_art_icon_before, stat_art_icon_before2, stat_art_icon_afer,
                stat_art_icon_after2, Button_Artefact_StartUpgrade, Text_auto_art_1, Text_auto_art_plus20,
                Selected_artUpgradeCountLight, ScrollUpgradeItem)
    SCENE_MEMBERS(Nodes, Text_auto_art)
    SCENE_NODES(Icon_Artefact_UpgradeWindow, Rarity_Effect_UpgradeWindow, Mythic_Effect_UpgradeWindow,
                Artefact_set_sprite_UpgradeWindow, Artefact_class_UpgradeWindow, Text_RootLevel_equip_UpgradeWindow,
                Text_UpgradeWindow, Text_Info_UpgradeWindow, BlockUpgradeItem, Button_Artefact_CancelUpgrade)
    SCENE_NODES(Slider_upgradeArt)  // works while the player waits for the outcome
    SCENE_NODES(Effect_BonusArtUpgrade, icon_bonusArtUpgrade, Text_Info_BonusArtUpgrade)  // a bonus that it brought
    bool _autoUpgradeArt = false;  // upgrades go on until the level aimed at
};
