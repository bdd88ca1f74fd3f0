// The window that tells of a hero in the collection book.
#include "collection/collection.h"
#include "engine/words.h"
#include "heroes/evolution_info_tree.h"
#include "heroes/hero_look.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

namespace {

using C = Collection;
constexpr Ref<Node> C::*class_canvases[] = {&C::Canvas_CollectionUnit_Warrior,  &C::Canvas_CollectionUnit_Animal,
                                            &C::Canvas_CollectionUnit_Defender, &C::Canvas_CollectionUnit_Priest,
                                            &C::Canvas_CollectionUnit_Slayer,   &C::Canvas_CollectionUnit_Mage};

// Behind the window lies the page of a class. The book's other pages have nothing to prepare.
bool open_over_heroes(Control_Panel& button) {
    const C& book = *C::CO;
    if (!book.Canvas_CollectionUnit->canvas_on) return false;
    if (const auto canvas = at(class_canvases, book.SelectedTypeUnit - 1)) button.cover(book.*canvas);
    return true;
}

void tell_of(const Unit& hero) {
    C& book = *C::CO;
    const Game_Control& menu = *Game_Control::GC;
    const bool can_be_entered = hero.Red_Point->shown();
    enable(book.Button_AddCollection_Unit_Preview, can_be_entered);
    book.Red_Point_UnitToCollection->show(can_be_entered);

    book.grade_back_Collection_name->colour = menu.grade_back_colour(hero.Star);
    book.Icon_Class_Collection_Info->picture = menu.Class_Units_Image[hero.Class_int - 1];
    book.Text_level_unit_level_max_collection->text = localized("MaxStatEvol", hero.Star * 20);
    book.Text_Name_Unit_Collection->text = localized("name_" + form_name(hero.Type, hero.Grade));
    book.Full_Image_Unit_Collection->picture = picture_of("", hero.Type, hero.Grade);
    if (const Ref<EvolutionInfoTree> type = at(menu.AllUnits_Evol, hero.Type))
        book.GetPassivePreview(at(type->Passive, form_index(hero.Grade)));
}

[[maybe_unused]] const bool hero_information_prepared = [] {
    panel_preparations()["Panel_Collection_Info"] = [](Control_Panel& button) {
        return open_over_heroes(button), true;
    };
    panel_preparations()["Panel_Collection_Unit_Info"] = [](Control_Panel& button) {
        if (open_over_heroes(button)) tell_of(*C::CO->SelectedUnit);
        return true;
    };
    return true;
}();

}  // namespace
