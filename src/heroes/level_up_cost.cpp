// The level part of the hero panel: experience, the bottles that the next level takes, and whether there are enough.
#include "engine/numbers.h"
#include "heroes/experience_table.h"
#include "items/inventory.h"
#include "state/game_control.h"

// The need text's colour tells whether the buttons answer.
static void refresh_buttons(const Game_Control& menu) {
    const bool enough = Inventory::Inv->Exp_heroes_bottle >= read_int(menu.Text_Need_Bootle->text).value_or(0);
    Colour& colour = menu.Text_Need_Bootle->colour;
    if (colour != (enough ? menu.color_red : white)) return;
    colour = enough ? white : menu.color_red;
    menu.Button_LvlUp_Unit->picture = enough ? menu.Button_green : menu.Button_gray;
    menu.Button_LvlUp_Unit_Fast->picture = enough ? menu.Button_blue : menu.Button_gray;
    menu.Button_LvlUp_Unit->takes_touches = menu.Button_LvlUp_Unit_Fast->takes_touches = enough;
}

void Unit::CheckHowManyBottleNeed(int _level, bool _is_preview_upgrade) {
    const Game_Control& menu = *Game_Control::GC;
    const std::vector<int>& level_ends = ExperienceTable::ET->of_hero(Star);
    const int level = std::max(1, _level);
    if (level <= std::ssize(level_ends)) {
        const int start = level > 1 ? level_ends[level - 2] : 0;
        const int whole = level_ends[level - 1] - start;
        // A level that is paid for but not yet sent begins empty.
        const int gained = _is_preview_upgrade && level > 1 ? 0 : Exp - start;
        menu.Slider_ExpHeroes_Bar->slider->set(static_cast<float>(gained) / static_cast<float>(whole));
        menu.Text_Unit_Exp->text = formatted("{0}/{1}", gained, whole);
        menu.Text_Need_Bootle->text = std::to_string(whole - gained);
    }
    refresh_buttons(menu);
}
