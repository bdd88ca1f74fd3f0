// Special artefacts: what they add to a hero, wearing them, and merging them into higher levels.
#pragma once

#include "engine/engine.h"

class Merge : public Component {
public:
    static inline Ref<Merge> MRG;

    // An artefact has six bonuses, and its level opens them one by one.
    static constexpr std::array opening_levels = {1, 11, 21, 26, 31, 36};
    static constexpr int highest_level = 40;
    static int open_bonuses(int level);
    static float bonus_value(int type, int bonus, int level);  // in per cent; type and bonus count from 1

    SCENE_NODES(Red_Point_Hero_artSpec, Button_ArtefactSpec_EquipAll, Button_ArtefactSpec_UnEquipAll,
                Button_Artefact_Merge, Button_show_all_info_special, Text_all_char)

    void PrepareMergeItem();  // fills the window that merges two

    void UnitGetArtefactSpecial();  // gives the loaded ones to their wearers
    void CheckBestArtefactSpecial(bool heroIsEmpty);

protected:
    void wake() override { MRG = this; }
};
