/*
 * Adds the open bonuses of one special artefact to its wearer's stats. The table tells which stat
 * a type and bonus stand for, while Merge tells how many bonuses are open and what each gives.
 * Types must be 1 to 6, as they index the table directly.
 */
#include "items/special_stats.h"

#include "items/merge.h"

// By type and bonus.
using S = SpecialStats;
static constexpr float S::*stats[6][6] = {
    {&S::resist_negative, &S::damage_mage, &S::defense_mage, &S::resist_crit_change, &S::damage_slot_1,
     &S::defense_slot_1},
    {&S::resist_control, &S::damage_priest, &S::defense_priest, &S::block_damage_phys, &S::damage_slot_2,
     &S::defense_slot_2},
    {&S::triple_damage, &S::damage_slayer, &S::defense_slayer, &S::bonus_heal, &S::damage_slot_3, &S::defense_slot_3},
    {&S::absolut_accuracy, &S::damage_warrior, &S::defense_warrior, &S::bonus_boss_damage, &S::damage_slot_4,
     &S::defense_slot_4},
    {&S::absolut_evasion, &S::damage_animal, &S::defense_animal, &S::resist_crit_damage, &S::damage_slot_5,
     &S::defense_slot_5},
    {&S::double_damage, &S::damage_defender, &S::defense_defender, &S::block_damage_mag, &S::damage_slot_6,
     &S::defense_slot_6},
};

void add_special_bonuses(SpecialStats& wearer, int type, int level) {
    // At level 21 three bonuses are open, so type 1 adds to resist_negative, damage_mage and
    // defense_mage.
    for (int bonus = 1; bonus <= Merge::open_bonuses(level); ++bonus)
        wearer.*stats[type - 1][bonus - 1] += Merge::bonus_value(type, bonus, level);
}
