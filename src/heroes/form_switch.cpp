/*
 * Fills the panel on which a hero swaps his form for another with as many stars. The preparation
 * is registered under the panel's name; it clears the three places, shows the present form,
 * spreads the alternatives over the places and sets the price.
 */
#include "heroes/form_switch.h"

#include "heroes/evolution_forms.h"
#include "heroes/evolution_links.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "start/bundle_holder.h"

namespace {

struct Place {
    Ref<EvolutionLinks> card;
    Ref<Node> line, light;
};

// Forms of as many stars. Whoever has red stars keeps to the last forms.
std::vector<int> other_forms(const Unit& hero) {
    // The index is the number of stars. With fewer than two there is nothing to swap to.
    static const std::vector<int> by_stars[] = {{}, {}, {1, 2}, {3, 4, 5}, {6, 7, 8}};
    std::vector<int> forms = at(by_stars, std::min(hero.Star, 4));
    // Drops the present form and those that the type lacks. At grade 10 the form is 7, which
    // leaves 6 and 8, or only 6 if the tree has no 8.
    std::erase_if(forms, [&](int form) { return form == form_index(hero.Grade) || hero.Full_link[form].empty(); });
    return forms;
}

void show_place(const Place& place, bool shown) {
    place.card->node()->show(shown);
    place.line->show(shown);
    place.light->hide();
}

// The background can take the hero's own colour, since the forms on offer have as many stars as he
// has.
void show_form(EvolutionLinks& card, const Unit& hero, int form) {
    card.Grade = form;
    card.Full_Image_Unit_Evolution->picture = bundle_picture("b_" + hero.Full_link[form]);
    card.BackEllipse->colour = hero.BackEllipse->colour;
}

// Nothing is chosen yet.
bool offer_forms(Control_Panel&) {
    // By stars: a hero with four pays 2000, one with ten 12000.
    constexpr int prices[] = {0, 0, 500, 1000, 2000, 4000, 8000, 9000, 10000, 11000, 12000};
    const Game_Control& menu = *Game_Control::GC;
    const Unit& hero = *Unit::SelectedUnit;
    const Place up{menu.Unit_EvolChange_up, menu.Line_evolchange_up, menu.Light_Effect_evolchange_up};
    const Place centre{menu.Unit_EvolChange_center, menu.Line_evolchange_center, menu.Light_Effect_evolchange_center};
    const Place down{menu.Unit_EvolChange_down, menu.Line_evolchange_down, menu.Light_Effect_evolchange_down};
    // An earlier hero may have had more alternatives, so the places start hidden.
    for (auto& place : {up, centre, down}) show_place(place, false);

    show_form(*menu.Unit_EvolChange_0, hero, form_index(hero.Grade));
    const std::vector<int> forms = other_forms(hero);
    // A single alternative sits in the centre, two go above and below. With none the loop does
    // nothing and the places stay hidden.
    const std::vector<Place> places = forms.size() == 1 ? std::vector{centre} : std::vector{up, down};
    for (std::size_t i = 0; i < std::min(forms.size(), places.size()); ++i) {
        show_form(*places[i].card, hero, forms[i]);
        show_place(places[i], true);
    }
    // Stays off until a form has been picked.
    enable(menu.Button_ChangeEvolution, false);
    const int price = at(prices, hero.Star);
    menu.Text_Need_Crystal_Switch_Evol->text = std::to_string(price);
    menu.mark_price(menu.Text_Need_Crystal_Switch_Evol, price, Game_Control::Crystals);
    menu.Text_Have_Crystal_Switch_Evol->text = "/" + IntToText::CheckNumber(Game_Control::Crystals, true);
    return true;
}
[[maybe_unused]] const auto& form_preparation = panel_preparations()["Panel_SwitchEvol"] = offer_forms;

}  // namespace
