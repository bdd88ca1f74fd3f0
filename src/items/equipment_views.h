// Lists of artefacts to put on, worn sets, and the window that upgrades an artefact.
#pragma once

#include "items/item.h"

struct EquipmentViews {
    SCENE_NODES(Button_Artefact_UnEquipAll, Scroll_ArtefactsSelect, Scroll_ArtefactsSelectSpecial,
                Content_ArtefactsSelect, Content_inventory, Content_inventoryBlacksmith, Galka_EquipLvl,
                Text_RootLevel_equip_UpgradeWindow)
    SCENE_MEMBERS(Nodes, Artefact_set_equip, Artefact_setSprite_equip, Text_artSet_count)
    std::array<int, 3> artSetValue{};
    SCENE_NODES(ArtSetGameobject, Text_art_setBonus)

    SCENE_MEMBERS(Nodes, Inventory_sort_equip)  // rarity tabs; 0 is all
    SCENE_NODES(Selected_Ramka_Sort_equip_inv, ramka_for_equip_sort, Selected_inventory, Scroll_bag_inventory)

    // The artefact that a hero wears, with a list of others.
    SCENE_NODES(Panel_Artefacts_Info, Text_stat_art_1, Button_Artefact_UnEquip)
    // A card of the bag: what it is, and the buttons that use it. A hero has a portrait in place of the picture.
    SCENE_NODES(Icon_Item_info, UnitInfo, Text_Name_Item, Text_Info_Item, Text_stat_art_info_1, Button_Inv_upgradeArt,
                Button_Summon_Inv_Hero, Button_MineUse)

    int typeArtefactUpgrade = 1;  // the upgrade level aimed at
    Ref<Item> SelectedArtDisassemble;
    SCENE_NODES(Panel_Artefacts_Upgrade, Panel_Merge_manual, Text_chanceArt_upgrade, Text_costArt_upgrade,
                Text_stat_art_before, Text_stat_art_after, Text_Info_BonusArt_UpgradeNeedlvl,
                Text_CantGetMoreBonusesArt, stat_art_icon_before, stat_art_icon_before2, stat_art_icon_afer,
                stat_art_icon_after2, stat_art_icon_info_1, stat_art_icon_info_2, stat_art_icon_1, stat_art_icon_2,
                Button_Artefact_StartUpgrade, Button_Artefact_Upgrade, Text_auto_art_1, Text_auto_art_plus20,
                Selected_artUpgradeCountLight, ScrollUpgradeItem)
    SCENE_MEMBERS(Nodes, Text_auto_art)
    SCENE_NODES(Icon_Artefact_UpgradeWindow, Text_UpgradeWindow, Text_Info_UpgradeWindow, BlockUpgradeItem)
    bool _autoUpgradeArt = false;  // upgrades go on until the level aimed at
};
