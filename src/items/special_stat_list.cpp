/*
 * Writes special stats into a fixed set of lines, one for each stat in the order of the groups,
 * and shows only those above 0. ShowAllInfoSpecial fills the lines from the selected hero and then
 * rewrites the two for blocks, which it finds by their place in that order. Groups, scene lines
 * and those two places must therefore change together.
 */
#include "items/special_stat_list.h"

#include "engine/numbers.h"
#include "heroes/unit.h"
#include "items/merge.h"

OPERATIONS(Merge, ShowAllInfoSpecial, CloseAllInfoSpecial)

using S = SpecialStats;
static const std::vector<float S::*> groups[] = {
    {&S::resist_negative, &S::resist_control, &S::double_damage, &S::triple_damage, &S::absolut_accuracy,
     &S::absolut_evasion, &S::resist_crit_change, &S::resist_crit_damage, &S::bonus_heal, &S::bonus_boss_damage,
     &S::block_damage_phys, &S::block_damage_mag},
    {&S::damage_warrior, &S::damage_animal, &S::damage_defender, &S::damage_priest, &S::damage_slayer, &S::damage_mage},
    {&S::defense_warrior, &S::defense_animal, &S::defense_defender, &S::defense_priest, &S::defense_slayer,
     &S::defense_mage},
    {&S::damage_slot_1, &S::damage_slot_2, &S::damage_slot_3, &S::damage_slot_4, &S::damage_slot_5, &S::damage_slot_6},
    {&S::defense_slot_1, &S::defense_slot_2, &S::defense_slot_3, &S::defense_slot_4, &S::defense_slot_5,
     &S::defense_slot_6},
};

void show_special_stats(const SpecialStats& stats, const Nodes& lines, const Nodes& values, const Nodes& separators) {
    int line = 0;
    // The loop below only shows separators. A stat in group 3 shows 0, 1 and 2, even if groups 1
    // and 2 have nothing.
    for (const auto& separator : separators) separator->hide();
    for (int group = 0; group < std::ssize(groups); ++group)
        for (const auto stat : groups[group]) {
            const bool given = stats.*stat > 0;
            at(lines, line)->show(given);
            // The place moves on for hidden lines too, so each stat keeps its own line.
            at(values, line++)->text = formatted("{0}%", stats.*stat);
            // All groups up to the last that has anything are parted.
            if (given)
                for (int before = 0; before < group; ++before) at(separators, before)->show();
        }
}

void Merge::ShowAllInfoSpecial() {
    Ramka_stat_special_info->show();
    show_special_stats(*Unit::SelectedUnit, Text_full_info_special, Text_stat_fullinfo_special, Separators);
    // A block is as strong as it is likely.
    for (const int block : {10, 11}) {
        // Needs the text just written: "15%" becomes "15%/15%", and would grow again if it weren't
        // written anew each time.
        std::string& value = at(Text_stat_fullinfo_special, block)->text;
        value += "/" + value;
    }
}

void Merge::CloseAllInfoSpecial() { Ramka_stat_special_info->hide(); }
