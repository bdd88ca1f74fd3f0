// Special artefacts: what they add to a hero, wearing them, and merging two that are alike into one of the next level.
#pragma once

#include "engine/engine.h"

class Item;
class SwitchButton;

class Merge : public Component {
public:
    static inline Ref<Merge> MRG;

    // An artefact has six bonuses, and its level opens them one by one. Types and bonuses count from 1; a level that
    // doesn't exist counts as the nearest one.
    static constexpr std::array opening_levels = {1, 11, 21, 26, 31, 36};
    static constexpr int highest_level = 40;
    static int open_bonuses(int level);
    static float bonus_value(int type, int bonus, int level);  // in per cent
    static Picture bonus_icon(int type, int bonus);

    // By type and bonus: per cent at the level that opens it, and at the highest one.
    using Growth = std::array<std::array<std::array<float, 2>, 6>, 6>;
    static Growth& growth();

    SCENE_NODES(Red_Point_Hero_artSpec, Button_ArtefactSpec_EquipAll, Button_ArtefactSpec_UnEquipAll,
                Button_Artefact_Merge)

    void UnitGetArtefactSpecial();  // gives the loaded ones to their wearers
    void CheckBestArtefactSpecial(bool heroIsEmpty);

    // The window that merges. Its lists have an entry for the artefact and one for its copy from the bag, or one for
    // each bonus.
    static inline Ref<Item> SelectedSpecial_Inventory, SelectedSpecial_Copy;
    static inline bool exit_after_merge = false;  // what the bag tells of behind it may be gone
    SCENE_MEMBERS(Nodes, Icon_Artefact_UpgradeMerge, Rarity_Effect_UpgradeMerge, Mythic_Effect_UpgradeMerge,
                  Text_RootLevel_equip_UpgradeMerge)
    SCENE_MEMBERS(Nodes, Text_Bonus_Upgrade_before, Upgrade_lock_bonus_before, Text_Bonus_Upgrade_after,
                  Upgrade_lock_bonus_after)
    SCENE_NODES(Button_Artefact_StartMerge, Text_NeedCopyMerge, Text_Merge_Max, Ramka_Merge)
    SCENE_MEMBERS(Ref<SwitchButton>, Button_Inv_SpecialArt)  // their tab in the bag
    void PrepareMergeItem();
    void CheckImageAfterMerge();
    void M_StartMerge();
    Task<> StartMergeRequest();

    // All that the selected hero's special artefacts give him.
    SCENE_NODES(Button_show_all_info_special, Text_all_char, Ramka_stat_special_info)
    SCENE_MEMBERS(Nodes, Text_full_info_special, Text_stat_fullinfo_special, Separators)
    void ShowAllInfoSpecial();
    void CloseAllInfoSpecial();

protected:
    void wake() override { MRG = this; }
};

// Moves while two become one. Its clip tells when the new one is to be seen.
class Merge_change_image : public Component {
public:
    void ChangeImage();
};
