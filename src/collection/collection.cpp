/*
 * Opens the collection book, changes between its three pages and passes the book's growth on to
 * the player's heroes. SelectedTab, counted from 1, picks the row of book_pages to work on.
 * Opening hides that page's content until a delayed task shows it again, and closing ends a glow
 * that still plays. strengthen_heroes() stands apart from the pages and runs once the book's sums
 * are new.
 */
#include "collection/collection.h"

#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"

OPERATIONS(Collection, SwitchTab)

namespace {

struct BookPage {
    Ref<Node> Collection::*canvas, Collection::*content;
};
constexpr BookPage book_pages[] = {{&Collection::Canvas_Collection, &Collection::Scroll_Collection},
                                   {&Collection::Canvas_CollectionUnit, &Collection::Panel_CollectionUnit},
                                   {&Collection::Canvas_CollectionGem, &Collection::Scroll_CollectionGem}};

}  // namespace

void Collection::SwitchTab(int tab, Ref<Node> button) {
    if (tab == SelectedTab) return;
    (this->*book_pages[SelectedTab - 1].canvas)->canvas_on = false;
    // The old page goes dark before this, as SelectedTab is its index. The new page's content is
    // shown too, because a page left during the opening delay still has it hidden.
    SelectedTab = std::clamp(tab, 1, int(std::size(book_pages)));
    (this->*book_pages[SelectedTab - 1].canvas)->canvas_on = true;
    (this->*book_pages[SelectedTab - 1].content)->show();
    lay_behind(Selected_Collection_Tab, button);
    constexpr int heroes = 2;
    if (SelectedTab == heroes) ShowUnits();
}

void Collection::OpenPanel() {
    (this->*book_pages[SelectedTab - 1].content)->hide();
    start(ShowCollectionTabDelayed());
}

// What is long comes into view once the book has nearly opened, so that the opening doesn't stutter.
Task<> Collection::ShowCollectionTabDelayed() {
    // SelectedTab is read after the wait, so a tab chosen meanwhile is the one shown.
    co_await seconds(0.15);
    (this->*book_pages[SelectedTab - 1].content)->show();
}

Task<> strengthen_heroes(int hero_class) {
    Game_Control& menu = *Game_Control::GC;
    for (auto& hero : menu.All_Player_Units)
        if (!hero_class || hero->Class_int == hero_class) HeroStatCalculator::calculate_own(hero);
    // The heroes are calculated before this, so that the formation's power and the saved defenders
    // can follow from their new stats.
    menu.PowerFormation();
    co_await SendData::SD->SaveArenaDefenders();
}

void Collection::CheckAnim() {
    for (auto* effects : {&collection_effect, &collection_effectUnit})
        for (const auto& effect : *effects) {
            if (!effect->playing()) continue;
            effect->stop_clip();
            effect->opacity = 0;
            // At most one effect is ended per call.
            return;
        }
}

// CO is looked up when the panel opens or ends, not on registration, since it is empty until
// wake() has run.
ENGINE_AT_START({
    panel_preparations()["Panel_Collection"] = [](Control_Panel&) { return Collection::CO->OpenPanel(), true; };
    panel_endings()["Panel_Collection"] = [] { Collection::CO->CheckAnim(); };
})
