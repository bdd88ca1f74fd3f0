// Special artefacts: wearing them, finding the best ones and merging them into higher levels.
#pragma once

#include "engine/engine.h"

class ArtefactSlot;
class Item;

class Merge : public Component {
public:
    static inline Ref<Merge> MRG;

    // value_stat_3_2: the second bonus of special artefact type 3, by the artefact's level - 1.
    std::vector<float> value_stat_1_1, value_stat_1_2, value_stat_1_3, value_stat_1_4, value_stat_1_5, value_stat_1_6;
    std::vector<float> value_stat_2_1, value_stat_2_2, value_stat_2_3, value_stat_2_4, value_stat_2_5, value_stat_2_6;
    std::vector<float> value_stat_3_1, value_stat_3_2, value_stat_3_3, value_stat_3_4, value_stat_3_5, value_stat_3_6;
    std::vector<float> value_stat_4_1, value_stat_4_2, value_stat_4_3, value_stat_4_4, value_stat_4_5, value_stat_4_6;
    std::vector<float> value_stat_5_1, value_stat_5_2, value_stat_5_3, value_stat_5_4, value_stat_5_5, value_stat_5_6;
    std::vector<float> value_stat_6_1, value_stat_6_2, value_stat_6_3, value_stat_6_4, value_stat_6_5, value_stat_6_6;

    SCENE_NODES(Red_Point_Hero_artSpec, Button_ArtefactSpec_EquipAll, Button_ArtefactSpec_UnEquipAll,
                Button_show_all_info_special, Text_all_char)

    void UnitGetArtefactSpecial();
    void CheckBestArtefactSpecial(bool heroIsEmpty);
    void EquipSpecialToSlot(Ref<ArtefactSlot> slot, Ref<Item> artefact);

protected:
    void wake() override { MRG = this; }
};
