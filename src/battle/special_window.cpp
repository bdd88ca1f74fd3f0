// Beside a fighter's panel: all that his special artefacts give him.
#include "battle/battle_control.h"
#include "engine/numbers.h"

OPERATIONS(Battle_Control, SwitchSpecialWindow)

using S = SpecialStats;
// In the window's order. A line parts each group from the one before.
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

void Battle_Control::SwitchSpecialWindow() {
    if (!unit_in_frame) return;
    const Unit_Battle& unit = *unit_in_frame;
    const bool opens = !Special_Window->shown();
    Arrow_special_info->rotation = {0, 0, opens == unit.is_player ? 0.f : 180.f};
    Special_Window->show(opens);
    if (!opens) return;
    Special_Window->opacity = 1;
    Special_Window->position = {unit.is_player ? -423.f : 423.f, 0};

    int line = 0;
    for (const auto& separator : Separators) separator->hide();
    for (int group = 0; group < std::ssize(groups); ++group)
        for (const auto stat : groups[group]) {
            const bool given = unit.*stat > 0;
            at(Text_full_info_special, line)->show(given);
            at(Text_stat_fullinfo_special, line++)->text = formatted("{0}%", unit.*stat);
            // All groups up to the last that has anything are parted.
            if (given)
                for (int before = 0; before < group; ++before) at(Separators, before)->show();
        }
}
