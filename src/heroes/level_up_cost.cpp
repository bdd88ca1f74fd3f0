// The level part of the hero panel: experience, the bottles that the next level takes, and whether there are enough.
#include <limits>

#include "engine/numbers.h"
#include "engine/words.h"
#include "heroes/evolution/fusion.h"
#include "heroes/experience_table.h"
#include "heroes/level_up.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "shop/iap_control.h"

// Reads the price back from the panel's text, so it is as current as the last
// CheckHowManyBottleNeed. A text that holds no number gives the largest int, which keeps the
// buttons asleep for any smaller stock of bottles.
int next_level_price() {
    constexpr int not_for_sale = std::numeric_limits<int>::max();
    return read_int(Game_Control::GC->Text_Need_Bootle->text).value_or(not_for_sale);
}

void wake_level_up_buttons(bool awake) {
    const Game_Control& menu = *Game_Control::GC;
    menu.Text_Need_Bootle->colour = awake ? white : menu.color_red;
    enable(menu.Button_LvlUp_Unit, awake, menu.Button_green, menu.Button_gray);
    enable(menu.Button_LvlUp_Unit_Fast, awake);
}

void Unit::CheckHowManyBottleNeed(int _level, bool _is_preview_upgrade) {
    const Game_Control& menu = *Game_Control::GC;
    // Each entry is the total experience at which a level ends, so a level starts where the one
    // before it ended. With ends 100 and 250, level 2 starts at 100 and takes 150; a hero with 130
    // shows 30/150 and a price of 120.
    const std::vector<int>& level_ends = ExperienceTable::ET->of_hero(Star);
    const int level = std::max(1, _level);
    if (level <= std::ssize(level_ends)) {
        const int start = level > 1 ? level_ends[level - 2] : 0;
        const int whole = level_ends[level - 1] - start;
        // A level that is paid for but not yet sent begins empty.
        const int gained = _is_preview_upgrade && level > 1 ? 0 : Exp - start;
        // Both numbers become floats first, since dividing the ints would leave the bar at 0 until
        // the level is full.
        menu.Slider_ExpHeroes_Bar->slider->set(static_cast<float>(gained) / static_cast<float>(whole));
        menu.Text_Unit_Exp->text = formatted("{0}/{1}", gained, whole);
        menu.Text_Need_Bootle->text = std::to_string(whole - gained);
    }
    // Has to come after the new price is written, because next_level_price reads that text.
    wake_level_up_buttons(Inventory::Inv->Exp_heroes_bottle >= next_level_price());
}

void show_level(Unit& hero) {
    constexpr int vip_of_fast_button = 6;
    const Game_Control& menu = *Game_Control::GC;
    const bool highest = hero.Level >= hero.MaxLevel;
    menu.Button_LvlUp_Unit->show(!highest);
    menu.Button_LvlUp_Unit_Fast->show(!highest && IAP_Control::IAPC->CurrentVipLevel >= vip_of_fast_button);
    menu.Text_Lvl_Up_Hero->show(!highest);
    menu.Text_Need_Evol->show(highest && !next_grades(hero.Type, hero.Grade).empty());
    menu.Text_Unit_Exp->colour = highest ? menu.color_max_exp_unit : white;
    if (highest) {
        menu.Text_Unit_Exp->text = localized("max_");
        menu.Slider_ExpHeroes_Bar->slider->set(0);
    } else {
        // No preview here: the experience that the hero already has in this level lowers the
        // price.
        hero.CheckHowManyBottleNeed(hero.Level, false);
    }
    menu.Text_Info_level_unit->text = formatted("{0}/{1}", hero.Level, hero.MaxLevel);
    menu.Text_Exp_h_heroesInfo->text = "/ " + IntToText::CheckNumber(Inventory::Inv->Exp_heroes_bottle, true);
}
