#include "items/merge.h"

MEMBERS(Merge, value_stat_1_1, value_stat_1_2, value_stat_1_3, value_stat_1_4, value_stat_1_5, value_stat_1_6,
        value_stat_2_1, value_stat_2_2, value_stat_2_3, value_stat_2_4, value_stat_2_5, value_stat_2_6, value_stat_3_1,
        value_stat_3_2, value_stat_3_3, value_stat_3_4, value_stat_3_5, value_stat_3_6, value_stat_4_1, value_stat_4_2,
        value_stat_4_3, value_stat_4_4, value_stat_4_5, value_stat_4_6, value_stat_5_1, value_stat_5_2, value_stat_5_3,
        value_stat_5_4, value_stat_5_5, value_stat_5_6, value_stat_6_1, value_stat_6_2, value_stat_6_3, value_stat_6_4,
        value_stat_6_5, value_stat_6_6)

// Gives the loaded special artefacts to the heroes that wear them, with all that they add to their stats.
void Merge::UnitGetArtefactSpecial() {}

// Marks the slots of the selected hero for which the bag holds something better.
void Merge::CheckBestArtefactSpecial(bool) {}

// Dresses the selected hero; what was worn there goes back into the bag.
void Merge::EquipSpecialToSlot(Ref<ArtefactSlot>, Ref<Item>) {}
