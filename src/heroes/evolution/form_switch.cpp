/*
 * Lets the selected hero trade his form for another with as many stars, for crystals. offer_forms
 * fills the window when its panel is prepared, and a press on a card stores that card's form and
 * lights the way to it. The button then starts change_form, which sends the stored form to the
 * server. Hero and crystals change only after an answer that read_form accepts, and they take
 * their new values from it.
 */
#include "heroes/evolution/form_switch.h"

#include "collection/collection.h"
#include "heroes/evolution/evolution_forms.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_prices.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/roster.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "skills/passive_text.h"
#include "start/bundle_holder.h"

OPERATIONS(Game_Control, SelectChangeEvolutionUnit)
OPERATIONS(SendData, M_ChangeEvolution)

namespace {

struct Place {
    Ref<EvolutionLinks> card;
    Ref<Node> line, light;
};

// The order up, centre, down matters: offer_forms unpacks the array by position.
std::array<Place, 3> places(const Game_Control& menu) {
    return {{{menu.Unit_EvolChange_up, menu.Line_evolchange_up, menu.Light_Effect_evolchange_up},
             {menu.Unit_EvolChange_center, menu.Line_evolchange_center, menu.Light_Effect_evolchange_center},
             {menu.Unit_EvolChange_down, menu.Line_evolchange_down, menu.Light_Effect_evolchange_down}}};
}

void show_form(EvolutionLinks& card, const Unit& hero, int form) {
    // Holds the index of a form, not the hero's full grade. It is what gets sent when this card is
    // chosen.
    card.Grade = form;
    card.Full_Image_Unit_Evolution->picture = bundle_picture("b_" + hero.Full_link[form]);
    // Colour and stars can be copied from the hero, because a switch leaves his stars as they are.
    card.BackEllipse->colour = hero.BackEllipse->colour;
    card.Stars_icon->picture = hero.Stars_icon->picture;
}

// None lights none.
void light_way(const Game_Control& menu, Ref<EvolutionLinks> chosen) {
    for (const Place& place : places(menu)) {
        const bool taken = chosen && place.card == chosen;
        place.line->colour = taken ? taken_way : open_way;
        place.light->show(taken);
    }
}

// Depends on the stars alone, so it is the same for each form on offer and can be shown before one
// is chosen.
int price_for(const Unit& hero) { return at(hero_prices().new_form, hero.Star); }

bool offer_forms(Control_Panel&) {
    const Game_Control& menu = *Game_Control::GC;
    const Unit& hero = *Unit::SelectedUnit;
    const std::vector<int> forms = forms_beside(hero.Grade, hero.Full_link);
    const auto [up, centre, down] = places(menu);
    // A single form stands in the middle, otherwise the upper and lower places are used. With no
    // forms the loop below doesn't run, and more than two would be cut to the two places.
    const std::vector<Place> used = forms.size() == 1 ? std::vector{centre} : std::vector{up, down};
    // The last hero may have used other places than this one, so all three are hidden first.
    for (const Place& place : {up, centre, down}) place.card->node()->hide(), place.line->hide();
    for (std::size_t i = 0; i < std::min(forms.size(), used.size()); ++i) {
        show_form(*used[i].card, hero, forms[i]);
        used[i].card->node()->show();
        used[i].line->show();
    }
    show_form(*menu.Unit_EvolChange_0, hero, form_index(hero.Grade));
    menu.Unit_EvolChange_0->Full_Image_Unit_Evolution->picture = hero.Image_sprite->picture;  // in his skin
    light_way(menu, {});

    // SelectedNumberChangeEvolution may still hold the choice made for another hero. The button
    // stays off until a card is pressed and sets it anew.
    enable(menu.Button_ChangeEvolution, false);
    const int price = price_for(hero);
    menu.Text_Need_Crystal_Switch_Evol->text = std::to_string(price);
    menu.mark_price(menu.Text_Need_Crystal_Switch_Evol, price, Game_Control::Crystals);
    menu.Text_Have_Crystal_Switch_Evol->text = "/" + IntToText::CheckNumber(Game_Control::Crystals, true);
    return true;
}
ENGINE_AT_START(panel_preparations()["Panel_SwitchEvol"] = offer_forms;)

struct NewForm {
    int grade = 0, crystals = 0;
};

// None when it can't be read, or he can't have that form.
std::optional<NewForm> read_form(const Unit& hero, const std::string& answer) {
    NewForm now;
    // The answer has the new grade first and the crystals second, parted by a dash.
    if (!take_fields(split(answer, mark::dash), {{0, now.grade}, {1, now.crystals}})) return {};
    // The check for a negative grade must come first, as the others work with the grade and the
    // last one uses it for an index. The stars must be the same, and the hero must have a form of
    // that index.
    const bool possible =
        now.grade >= 0 && star_count(now.grade) == hero.Star && !hero.Full_link[form_index(now.grade)].empty();
    return possible ? std::optional(now) : std::nullopt;
}

// The new form has its own looks and passives, but none of the old one's skins.
void take_form(Ref<Unit> hero, int grade) {
    // Grade and skin are set before the calls that are given the whole hero. His passives are
    // replaced before his stats are calculated, and the formation's power comes after those.
    hero->Grade = grade;
    hero->Skin = 0;
    show_new_look(*hero);
    take_passives(*hero, passives_of(hero->Type, grade, hero->Star));
    HeroStatCalculator::calculate_own(hero);
    Game_Control::GC->PowerFormation();
    Collection::CO->CheckRedButtonUnits();  // each form has its own place in the book
}

Task<> change_form() {
    const Game_Control& menu = *Game_Control::GC;
    // Lives until the coroutine ends, so through the request and also through the short wait after
    // it.
    Blocked blocked;
    // Kept for the whole exchange: the player's selection is global and could be another one by
    // the time the answer comes.
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Form form = session_form("m_ChangeEvolution",
                                   {{"Unit_ID", hero->Unit_ID}, {"TargetEvol", menu.SelectedNumberChangeEvolution}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    // With no reply, or one that read_form turns down, nothing is spent or changed and the window
    // stays open.
    if (const auto now = reply ? read_form(*hero, reply.text) : std::nullopt) {
        menu.spend_crystals(price_for(*hero), now->crystals);
        take_form(hero, now->grade);
        show_hero_panel(*hero);
        Control_Panel::close_around(menu.Button_ChangeEvolution);
    }
    co_await seconds(0.3);
}

}  // namespace

void Game_Control::SelectChangeEvolutionUnit(Ref<EvolutionLinks> target) {
    SelectedNumberChangeEvolution = target->Grade;
    light_way(*this, target);
    // The price is marked again, and the result decides whether the button can be pressed.
    enable(Button_ChangeEvolution, mark_price(Text_Need_Crystal_Switch_Evol, price_for(*Unit::SelectedUnit), Crystals));
}

void SendData::M_ChangeEvolution() {
    if (!Control_Panel::ignores_presses()) start(change_form());
}
