// Another lamp for crystals.
#include "dungeon/dungeon_control.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

OPERATIONS(DungeonControl, M_PurchaseLamp)

static Task<> buy_lamp() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_purchaseLamp"));
    DungeonControl& dungeon = *DungeonControl::DC;
    const Game_Control& menu = *Game_Control::GC;
    // Must be taken before take_fields overwrites Dung_try_purchase, or the next lamp's price
    // would be spent: with two bought it is 150 now and 200 afterwards.
    const int price = dungeon.price_of_a_lamp();
    if (reply && take_fields(split(reply.text, mark::dash),
                             {{0, dungeon.Dungeon_Try}, {1, dungeon.TimeRestore}, {2, dungeon.Dung_try_purchase}})) {
        menu.spend_crystals(price);
        dungeon.show_lamps();
        enable(dungeon.Button_AfkEnable, true);
        Control_Panel::close_around(menu.Button_PurchaseLamp);
    }
    // Comes after a failure too, and Blocked lives until it is over.
    co_await seconds(0.2);
}

void DungeonControl::M_PurchaseLamp() { start(buy_lamp()); }
