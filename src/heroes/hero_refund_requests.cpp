// A hero is dismissed, becomes lost souls or begins again at level 1, and the player gets something back.
#include "collection/collection.h"
#include "engine/numbers.h"
#include "heroes/hero_prices.h"
#include "heroes/level_up.h"
#include "heroes/retire_hero.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "story/story.h"

OPERATIONS(SendData, M_DismissUnit, M_OtkatUnit, M_ResetUnit)

namespace {

// The tutorial needs its heroes.
bool can_ask() {
    // Steps 1 to 42 refuse all three requests, while 0 and 43 let them through.
    constexpr int last_lesson = 42;
    return !Control_Panel::ignores_presses() && (Story::TutorialStep < 1 || Story::TutorialStep > last_lesson);
}

// None stands both for a failed request and for goods that can't be read, so callers check it
// before they change anything.
Task<std::optional<GivenGoods>> ask_for_refund(const char* method, int hero) {
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form(method).add("targetId", hero));
    co_return reply ? read_goods(reply.text) : std::nullopt;
}

void close_refunds() { Control_Panel::close_around(Game_Control::GC->Button_dismissHero); }

void leave_hero_panel(const Game_Control& menu) {
    if (const Ref<Control_Panel> panel = menu.Panel_Info_Hero->get<Control_Panel>()) panel->Back_From_Info_Unit();
}

// Serves dismissal, with a price of 0, and the change into lost souls. The crystals and the hero
// stay as they are until the refund has been read.
Task<> give_up_hero(const char* method, int price) {
    Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    // Held before the wait, so that the answer is applied to the hero who was asked about, even if
    // another is selected by then.
    const Ref<Unit> hero = Unit::SelectedUnit;
    const auto refund = co_await ask_for_refund(method, hero->Unit_ID);
    if (!refund) co_return;
    Game_Control::Crystals = difference(Game_Control::Crystals, price);
    menu.show_crystals();
    // The hero is retired before power, list and red button are brought up to date, or they would
    // still reckon with him.
    retire(hero);
    menu.PowerFormation();
    menu.SortUnitsInArmy("All");
    Collection::CO->CheckRedButtonUnits();
    leave_hero_panel(menu);
    close_refunds();
    if (!refund->empty()) give(*refund);
}

Task<> begin_again() {
    Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    const Ref<Unit> hero = Unit::SelectedUnit;
    const auto refund = co_await ask_for_refund("m_resetUnit", hero->Unit_ID);
    if (!refund) co_return;
    // The price goes by the stars that he has now; where the table says 0, nothing is spent.
    if (const int price = at(hero_prices().reset, hero->Star)) menu.spend_crystals(price);
    give(*refund);                                          // first: the bottles among it may pay for his next level
    // The count belongs to levelled_hero alone, so another hero's unsent levels must stay.
    if (menu.levelled_hero == hero) menu.HowManyLvlUp = 0;  // levels that got lost on their way to the server
    set_level(hero, 1, 0);
    close_refunds();
}

}  // namespace

void SendData::M_DismissUnit() {
    if (can_ask()) start(give_up_hero("m_dismissUnit", 0));
}
void SendData::M_OtkatUnit() {
    // The price taken here is the one that the panel showed, as both come from hero_prices().
    if (can_ask()) start(give_up_hero("m_OtkatUnit", hero_prices().rollback_price));
}
void SendData::M_ResetUnit() {
    if (can_ask()) start(begin_again());
}
