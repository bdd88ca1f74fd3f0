// More places in the roster. Each makes the next dearer; who has many VIP points pays less.
#include "heroes/hero_prices.h"
#include "heroes/roster.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/iap_control.h"

OPERATIONS(SendData, M_Expansion_Heroes_Slots)

ENGINE_AT_START(panel_preparations()["Panel_Update_Max_Units"] = [](Control_Panel&) {
    using Menu = Game_Control;
    const Menu& menu = *Menu::GC;
    // Worked out anew at each opening, since places and VIP points may have changed since the last
    // one.
    const int price = price_of_places(Menu::Max_Unit, IAP_Control::IAPC->CurrentVipPoints);
    Menu::CostUpgradeMaxUnits = price;
    menu.Text_MaxUnitCost->text = std::to_string(price);
    enable(menu.Button_Upgrade_Inventory, menu.mark_price(menu.Text_MaxUnitCost, price, Menu::Crystals));
    return true;
};)

static Task<> buy_places() {
    const Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    Pressed pressed(menu.Button_Upgrade_Inventory);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_UpgradeHeroSlots"));
    int places = 0, crystals = 0, spent = 0;
    // All three fields must be readable, otherwise places and crystals both stay as they were.
    if (!reply || !take_fields(split(reply.text, mark::dash), {{0, places}, {1, crystals}, {2, spent}})) co_return;
    // The answer tells the new total and not how many were added, so it replaces the old number.
    Game_Control::Max_Unit = places;
    show_roster_size();
    menu.spend_crystals(spent, crystals);
    // Closing the panel also means that the next, dearer price is worked out when it is opened
    // again.
    Control_Panel::close_around(menu.Button_Upgrade_Inventory);
}

void SendData::M_Expansion_Heroes_Slots() { start(buy_places()); }
