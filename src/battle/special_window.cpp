// Beside a fighter's panel: all that his special artefacts give him.
#include "battle/battle_control.h"
#include "items/special_stat_list.h"

OPERATIONS(Battle_Control, SwitchSpecialWindow)

void Battle_Control::SwitchSpecialWindow() {
    if (!unit_in_frame) return;
    const Unit_Battle& unit = *unit_in_frame;
    const bool opens = !Special_Window->shown();
    Arrow_special_info->rotation = {0, 0, opens ? 180.f : 0.f};  // in its button, which is turned to the window's side
    Special_Window->show(opens);
    if (!opens) return;
    Special_Window->opacity = 1;
    Special_Window->position = {unit.is_player ? -423.f : 423.f, 0};
    show_special_stats(unit, Text_full_info_special, Text_stat_fullinfo_special, Separators);
}
