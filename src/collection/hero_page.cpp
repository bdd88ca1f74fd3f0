/*
 * Builds and draws the hero cards of the collection book and marks those for which the roster has
 * a hero to enter. A new class or row leads to ShowUnits(), which makes the class's cards if need
 * be, draws their levels and then has CheckRedButtonUnits() set the marks. AllUnits ties these
 * steps together: a card lies at the same place as its count in collect_array_unit, and a place
 * without a card is null.
 */
#include "collection/hero_page.h"

#include "collection/hero_places.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "menu/game_control.h"

OPERATIONS(Collection, SelectTypeUnit, SelectGoldUnit)

namespace {

using C = Collection;

void make_card(C& book, int type, int grade, Ref<Node> cards) {
    Unit& card = *Ref<Unit>(copy(book.Collection_Unit_Prefab, cards)->get<Unit>());
    card.Type = type;
    card.Grade = grade;
    card.Star = star_count(grade);
    card.Class_int = book.SelectedTypeUnit;
    dress(card_of(card), type, grade, false);
    // The place follows from type and grade, so those are set before. make_cards() has given
    // AllUnits its full size by now.
    book.AllUnits[place_in_book(card)] = &card;
}

// Of the chosen class, when its page is opened for the first time.
void make_cards(C& book) {
    const Ref<Node> cards = at(book.slots_collect, book.SelectedTypeUnit - 1);
    // Children show that the class has been made. The resize below changes nothing from the second
    // class on, so earlier cards stay.
    if (!cards->children().empty()) return;
    book.AllUnits.resize(C::hero_count);
    for (auto& [type, record] : hero_records())
        if (type < first_creature && record.hero_class.number == book.SelectedTypeUnit)
            for (int grade = 0; grade < book_grades; ++grade)
                if (!form_name(type, grade).empty()) make_card(book, type, grade, cards);
}

bool can_be_entered(const C& book, const Unit& hero) {
    // Tested first, as other types or grades have no place in the array that is read below.
    if (!is_hero(hero.Type) || hero.Grade >= book_grades) return false;
    return hero.Level >= hero.MaxLevel && !hero.isBlock && !hero.SelectedArenaSlot &&
           book.collect_array_unit[hero.isGold][place_in_book(hero)] < full_entry;
}

}  // namespace

void Collection::CheckRedButtonUnits() {
    std::array<bool, 2> rows{};
    std::array<bool, 6> classes{};
    // Old offers are withdrawn first, so a hero who can no longer be entered leaves no mark.
    for (auto& card : AllUnits)
        if (card) show_offer(*card, 0);
    for (auto& hero : Game_Control::GC->All_Player_Units) {
        if (!can_be_entered(*this, *hero)) continue;
        rows[hero->isGold] = true;
        // The row is marked before this line, so its button is lit even while the other row is
        // shown. Classes and cards are marked for the shown row.
        if (hero->isGold != (SelectedGoldUnit == 1)) continue;
        classes.at(hero->Class_int - 1) = true;
        // There is no card while the hero's class hasn't been opened. Of several heroes of one
        // form, the last in the roster is offered.
        if (const Ref<Unit> card = at(AllUnits, place_in_book(*hero))) show_offer(*card, hero->Unit_ID);
    }
    for (int i = 0; i < std::ssize(classes); ++i) at(Red_Point_ClassUnit, i)->show(classes[i]);
    Red_Point_Collection_Unit_1->show(rows[0]);
    Red_Point_Collection_Unit_2->show(rows[1]);
    for (auto& point : Red_Points_to_heroes) point->show(rows[0] || rows[1]);
}

void Collection::SelectTypeUnit(int hero_class, Ref<Node> button) {
    if (hero_class == SelectedTypeUnit) return;
    at(Canvas_CollectionUnit_Class, SelectedTypeUnit - 1)->canvas_on = false;
    SelectedTypeUnit = hero_class;
    at(Canvas_CollectionUnit_Class, SelectedTypeUnit - 1)->canvas_on = true;
    show_class_bonuses(*this);
    lay_behind(Selected_Collection_Unit_Type, button);
    ShowUnits();
}

void Collection::SelectGoldUnit(int row, Ref<Node> button) {
    if (row == SelectedGoldUnit) return;
    SelectedGoldUnit = row;
    lay_behind(Selected_Collection_goldUnit, button);
    // The class bonuses cover both rows, so they need no redraw here.
    ShowUnits();
}

void Collection::ShowUnits() {
    make_cards(*this);
    for (auto& card : AllUnits) {
        if (!card || card->Class_int != SelectedTypeUnit) continue;
        card->GoldRamka->show(SelectedGoldUnit == 1);
        EffectUnitCollect(card, collect_array_unit[SelectedGoldUnit][place_in_book(*card)]);
    }
    CheckRedButtonUnits();
}

// Each hero adds something to the card: from the second on its back grows brighter, then come a frame and a glow.
void Collection::EffectUnitCollect(Ref<Unit> card, int level) {
    constexpr float faint = 0.33f;
    const bool full = level >= full_entry;
    // Holds the count in the book, not a hero's level; enter() adds one to it.
    card->Level = level;
    card->CV->opacity = level > 0 ? 1 : faint;
    card->back1_col_unit->show(level >= 2);
    // Level 2 gives 0.2, level 5 gives 0.8, and from 6 on it is 1.
    card->back1_col_unit->opacity = std::min(0.2f * float(level - 1), 1.f);
    card->ramka_col_unit->show(level >= 7);
    card->ramka_col_unit->colour.a = level == 7 ? faint : 1;
    card->light_col_unit->show(level >= 9);
    // At 9 the glow stands still; it plays once the card is full.
    full ? card->light_col_unit->play() : card->light_col_unit->stop_clip();
    card->Text_col_unit->text = full ? "" : std::to_string(level) + "/" + std::to_string(full_entry);
}
