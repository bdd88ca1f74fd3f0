/*
 * Fills the panel "Panel_Info_DeleteUnit" each time that it is prepared. Three offers, for
 * dismissal, for a new start at level 1 and for lost souls, go through the selected hero one after
 * another. Each looks up its price or refund by his stars, writes the numbers and enables its
 * button or shows what stands in the way. They don't depend on each other's results, and the hero
 * himself is only read.
 */
#include "heroes/hero_refunds.h"

#include "heroes/hero_prices.h"
#include "heroes/unit.h"
#include "items/bag_cards.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"

namespace {

// Whoever still has few stars can go, if he isn't locked.
void offer_dismissal(const Unit& hero, const Game_Control& menu) {
    const auto& refunds = hero_prices().dismissal;
    // The length of the table is the limit: with three rows, heroes of 0 to 2 stars can go.
    const bool young = hero.Star < std::ssize(refunds), possible = young && !hero.isBlock;
    enable(menu.Button_dismissHero, possible);
    menu.Text_YouGet_1->show(possible);
    menu.Text_dismissRequest->show(!young && !hero.isBlock);
    menu.Text_dismissRequest2->show(hero.isBlock);
    // The second refund of each pair is for gold heroes, as isGold serves as the index.
    const HeroRefund refund = at(refunds, hero.Star)[hero.isGold];
    menu.Text_Count_YouGet_1_crystal->text = std::to_string(refund.crystals);
    menu.Text_Count_YouGet_1_soul->text = std::to_string(refund.souls);
}

// His levels become experience again.
void offer_reset(const Unit& hero, const Game_Control& menu) {
    const int price = at(hero_prices().reset, hero.Star);
    menu.Text_cost_resetHero->text = std::to_string(price);
    const bool affordable = menu.mark_price(menu.Text_cost_resetHero, price, Game_Control::Crystals);
    // At level 1 there is nothing to give back, so the button stays off even if the price can be
    // paid.
    enable(menu.Button_resetHero, affordable && hero.Level > 1);
    menu.Text_YouGet_2->show(!affordable || hero.Level > 1);
    menu.Text_Count_YouGet_2->text = IntToText::CheckNumber(hero.Exp);
}

void show_souls(Item& card, int count, int hero_class, bool gold) {
    mark_soul(card, hero_class, gold);
    card.Count = count;
    card.Text_Count->text = std::to_string(count);
}

// Who has red stars becomes lost souls: half of them are of his class.
void offer_rollback(const Unit& hero, const Game_Control& menu) {
    constexpr const char* souls_of_class[] = {"ls_w", "ls_a", "ls_d", "ls_p", "ls_s", "ls_m"};
    const int price = hero_prices().rollback_price, souls = at(hero_prices().rollback, hero.Star);
    menu.Text_cost_OtkatHero->text = std::to_string(price);
    const bool affordable = menu.mark_price(menu.Text_cost_OtkatHero, price, Game_Control::Crystals);
    // A count of 0 in the table means that he has no red stars.
    const bool red = souls > 0, possible = red && !hero.isBlock;
    // Too few crystals only switch off the button; what he would bring is still shown.
    enable(menu.Button_OtkatHero, possible && affordable);
    menu.Text_YouGet_3->show(possible);
    menu.Text_dismissRequest3->show(red && hero.isBlock);
    menu.Text_dismissRequest4->show(!red);
    // The two cards below keep their former contents, as there is nothing to offer.
    if (!possible) return;
    // The table holds the count of one card, which is half of the whole: an entry of 10 gives 10
    // souls of his class and 10 others.
    show_souls(*menu.YouGetOtkat_Item_1, souls, hero.Class_int, hero.isGold);
    show_souls(*menu.YouGetOtkat_Item_2, souls, 0, hero.isGold);
    // Classes count from 1, so class 3 takes "ls_d". Without an entry the card keeps its Id.
    if (const char* id = at(souls_of_class, hero.Class_int - 1)) menu.YouGetOtkat_Item_1->Id = id;
}

ENGINE_AT_START(panel_preparations()["Panel_Info_DeleteUnit"] = [](Control_Panel&) {
    // A hero must be selected before the panel is opened, since he is dereferenced here.
    for (auto offer : {offer_dismissal, offer_reset, offer_rollback}) offer(*Unit::SelectedUnit, *Game_Control::GC);
    return true;
};)

}  // namespace
