// The window that tells of a hero in the collection book.
#include "collection/hero_places.h"
#include "engine/words.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_look.h"
#include "heroes/hero_stat_calculator.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

namespace {

// Of his form without anything that the player adds.
void show_highest_stats(const EvolutionInfoTree& type, Unit& card) {
    card.HP_Basic = type.basic_hp;
    card.Damage_Basic = type.basic_damage;
    card.Defense_Basic = type.basic_defense;
    card.Speed_Basic = type.basic_speed;
    // Calculate_Max_Stats() is given no hero, so the card stands in as Unit::SelectedUnit for this
    // call. The former one must be put back afterwards, or later code would work on the card.
    const Ref<Unit> selected = std::exchange(Unit::SelectedUnit, &card);
    HeroStatCalculator::Calculate_Max_Stats(card.Star, false, false, 0, false, last_level(card.Star));
    Unit::SelectedUnit = selected;

    const Collection& book = *Collection::CO;
    book.Text_Max_collect_HP->text = std::to_string(card.HP);
    book.Text_Max_collect_Damage->text = std::to_string(card.Damage);
    book.Text_Max_collect_Defense->text = std::to_string(card.Defense);
    book.Text_Max_collect_Speed->text = std::to_string(card.Speed);
}

void tell_of(Unit& hero) {
    Collection& book = *Collection::CO;
    const Game_Control& menu = *Game_Control::GC;
    // Taken from the card's red point rather than worked out from the roster again, so the window
    // is as current as that mark.
    const bool can_be_entered = hero.Red_Point->shown();
    enable(book.Button_AddCollection_Unit_Preview, can_be_entered);
    book.Red_Point_UnitToCollection->show(can_be_entered);

    book.grade_back_Collection_name->colour = menu.grade_back_colour(hero.Star);
    book.Icon_Class_Collection_Info->picture = menu.Class_Units_Image[hero.Class_int - 1];
    book.Text_level_unit_level_max_collection->text = localized("MaxStatEvol", last_level(hero.Star));
    book.Text_Name_Unit_Collection->text = localized("name_" + form_name(hero.Type, hero.Grade));
    book.Full_Image_Unit_Collection->picture = picture_of("", hero.Type, hero.Grade);
    const Ref<EvolutionInfoTree> type = at(menu.AllUnits_Evol, hero.Type);
    // Without a type the window has its new name and picture by now, but keeps the passives and
    // stats it showed before.
    if (!type) return;
    // Passives are listed by form, so the grade is turned into a form index first.
    book.GetPassivePreview(at(type->Passive, form_index(hero.Grade)));
    show_highest_stats(*type, hero);
}

}  // namespace

// The book's other pages have nothing to prepare.
ENGINE_AT_START(panel_preparations()["Panel_Collection_Unit_Info"] = [](Control_Panel&) {
    // SelectedUnit has to be chosen before the panel opens, since it is dereferenced here.
    if (Collection::CO->Canvas_CollectionUnit->canvas_on) tell_of(*Collection::CO->SelectedUnit);
    return true;
};)
