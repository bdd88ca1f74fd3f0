// The lists of heroes and of leaders: which cards are shown, and in which order.
#include "formations/formations.h"
#include "heroes/leader.h"
#include "menu/card_lists.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/list_reveal.h"
#include "story/story.h"
#include "trials/class_bars.h"

OPERATIONS(Game_Control, SortUnitsInArmy, SortLeadersInArmy, SortHeroesGold)

namespace {

// Takes the first tab whose name contains the filter's word. Only "AllFromFusion" is turned into
// "All" here; any other filter is searched for whole, and if no tab bears it, the marker stays
// where it was.
void mark_filter(const Nodes& tabs, Ref<Node> marker, const std::string& filter) {
    const std::string word = filter == "AllFromFusion" ? "All" : filter;
    auto tab = std::ranges::find_if(tabs, [&](auto& tab) { return tab->name.find(word) != std::string::npos; });
    if (tab != tabs.end()) lay_behind(marker, *tab);
}

// A filter that begins with "All" shows every class, except that the trial hides the barred ones.
// Any other filter must equal the class of the card exactly. Empty entries are skipped.
template <class Card>
void show_cards(const std::vector<Ref<Card>>& cards, const std::string& filter) {
    const bool all = filter.starts_with("All"), trial = Game_Control::selected_position_setup_army == "Trial";
    for (auto& card : cards)
        if (card) card->node()->show(all ? !trial || !is_barred(card->Class) : card->Class == filter);
}

// The filter as it is remembered: who asked only matters to the trial.
std::string remembered(const std::string& filter) {
    const bool plain = filter == "AllFromFusion" || filter == "AllFromInventory";
    // Outside the trial "AllFromFusion" becomes "All", while "AllFromBackBattle" is kept as it
    // came.
    return plain && Game_Control::selected_position_setup_army != "Trial" ? "All" : filter;
}

// The other tabs of a filter for gold heroes tell that they show only those.
void mark_gold_filter(const Nodes& marks, bool on, const std::string& filter) {
    // The order must be that of the marks, as they are matched by index: with "Mage" chosen, mark
    // 6 is hidden and the others are shown.
    static const std::vector<std::string> tabs{"All", "Warrior", "Animal", "Defender", "Priest", "Slayer", "Mage"};
    for (std::size_t i = 0; i < marks.size(); ++i) marks[i]->show(on && at(tabs, i) != filter);
}

// The lists open with all that the player has.
bool open_heroes(Control_Panel&) {
    auto& menu = *Game_Control::GC;
    // While this is set, SortUnitsInArmy leaves the opacity of the cards alone, so that it doesn't
    // make them opaque just before SmoothShowUnits starts.
    Game_Control::block_alpha_unit = true;
    // The gold filter has to be off before the sorting by "All", which would otherwise hide the
    // other heroes and raise the flag that stops the fading.
    if (menu._gold_sort) menu.SortHeroesGold();
    menu.SortUnitsInArmy("All");
    Story::move_on({{12, 12}, {18, 18}, {19, 19}, {34, 34}, {35, 35}});  // they ask for a hero by his place
    menu.start(menu.SmoothShowUnits());
    Game_Control::block_alpha_unit = false;
    return true;
}
bool open_leaders(Control_Panel&) {
    Game_Control::GC->SortLeadersInArmy("All");
    return true;
}
void stop_fading_in_heroes() { Game_Control::stopCorountineSmoothUnits = true; }
ENGINE_AT_START({
    panel_preparations()["Panel_Heroes"] = open_heroes;
    panel_preparations()["Panel_Leader"] = open_leaders;
    panel_endings()["Panel_Heroes"] = panel_endings()["Panel_Leader"] = stop_fading_in_heroes;
})

}  // namespace

void Game_Control::SortUnitsInArmy(const std::string& sortClass) {
    start(RefreshScroll(Scroll_units));
    mark_filter(Ramka_Sort, Selected_Ramka_Sort, sortClass);
    // With no heroes the marker has moved already, but the filter isn't remembered and the list
    // for fast switching stays as it was.
    if (All_Player_Units.empty() && sortClass != "AllFromBackBattle") return;
    if (sortClass != "All" || _gold_sort) stopCorountineSmoothUnits = true;

    show_cards(All_Player_Units, sortClass);
    // This must follow show_cards, which knows nothing of gold and would show the hidden cards
    // again.
    if (_gold_sort)
        for (auto& hero : All_Player_Units)
            if (hero && !hero->isGold) hero->node()->hide();

    // The earlier values decide first: 5 stars at level 1 count for more than 4 stars at level 80,
    // and gold matters only between heroes alike in all the rest.
    sort_cards(All_Player_Units,
               [](const Unit& hero) { return std::tuple(hero.Star, hero.Level, hero.Type, hero.Grade, hero.isGold); });
    // Taken after hiding and sorting, so the list holds just the cards that passed the filters, in
    // their new order.
    List_Units_ForFastSwitch = shown_cards(All_Player_Units);
    put_cards_first(List_Units_ForFastSwitch);
    if (!block_alpha_unit) set_opacity(List_Units_ForFastSwitch, 1);
    // Has to be set before the marks, which are compared with the remembered name and not with the
    // one that was asked for.
    current_selected_sort = remembered(sortClass);
    mark_gold_filter(gold_circle_heroes_filter_sort, _gold_sort, current_selected_sort);
}

// The new state is the opposite of what the circle shows, not of _gold_sort itself. The remembered
// class filter is then applied again, so the two filters work together.
void Game_Control::SortHeroesGold() {
    _gold_sort = !gold_circle_heroes_filter->shown();
    gold_circle_heroes_filter->show(_gold_sort);
    Blink_heroes_filter->scale = _gold_sort ? Vec3(1, 1) : Vec3(0.4f, 0.4f);
    SortUnitsInArmy(current_selected_sort);
}

void Game_Control::SortLeadersInArmy(const std::string& sortClass) {
    mark_filter(Ramka_Sort_Leader, Selected_Ramka_Sort_Leader, sortClass);
    // A formation can do without a leader.
    const bool formation = current_formation();
    // Done before the early return below, so that the empty card comes first even when the leaders
    // needn't be sorted anew.
    if (formation) Leader_Prefab_Null->set_sibling_index(0);
    // Compared with the remembered name: outside the trial, "All" after "AllFromFusion" ends here,
    // but a second "AllFromFusion" sorts again. "AllFromBackBattle" is never skipped.
    const bool again = All_Player_Leader.empty() || sortClass == current_selected_sort_leader;
    if (again && sortClass != "AllFromBackBattle") return;
    if (sortClass != "All") stopCorountineSmoothLeaders = true;

    show_cards(All_Player_Leader, sortClass);

    sort_cards(All_Player_Leader, [](const Leader& leader) {
        return std::tuple(leader.Stars, leader.is_Gold, leader.Type, leader.Grade);
    });
    List_Leader_ForFastSwitch = shown_cards(All_Player_Leader);
    put_cards_first(List_Leader_ForFastSwitch);
    if (!block_alpha_leader) set_opacity(List_Leader_ForFastSwitch, 1);
    // Once more, because the leaders' cards have just been put first.
    if (formation) Leader_Prefab_Null->set_sibling_index(0);
    current_selected_sort_leader = remembered(sortClass);
    start(RefreshScroll(Scroll_leaders));
}
