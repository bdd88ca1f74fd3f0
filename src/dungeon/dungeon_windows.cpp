// Windows over the dungeon: its enemies, lamps to be set and for sale, and what the mines earn.
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

Task<> release_dungeon_view() {
    // The view stays held for this long after a window has closed.
    co_await seconds(0.15);
    let_view_move(true);
}

namespace {

bool hold_view(Control_Panel&) {
    let_view_move(false);
    return true;
}

bool offer_lamp(Control_Panel&) {
    let_view_move(false);
    // Worked out at each opening, since crystals, lamps and earlier purchases change between two
    // visits.
    DungeonControl::DC->show_lamp_price();
    return true;
}

bool tell_income(Control_Panel&) {
    let_view_move(false);
    DungeonControl::DC->StartCalculationReward();
    return true;
}

// Rewards are shown elsewhere, too.
void end_window() {
    const Ref<DungeonControl> dungeon = DungeonControl::DC;
    if (dungeon && dungeon->Grid_Dungeon->active()) dungeon->start(release_dungeon_view());
}

// Panel_reward has only an ending here: LoadDungeonLoot has already stopped the view before it
// opens, and end_window lets it go again.
ENGINE_AT_START({
    panel_preparations()["Panel_PurchaseLamp"] = offer_lamp;
    panel_preparations()["Panel_AllMyDungMine"] = tell_income;
    panel_preparations()["Panel_Select_Level_Dungeon"] = panel_preparations()["Panel_Info_Afk"] = hold_view;
    for (const auto* window :
         {"Panel_PurchaseLamp", "Panel_AllMyDungMine", "Panel_Select_Level_Dungeon", "Panel_Info_Afk", "Panel_reward"})
        panel_endings()[window] = end_window;
})

}  // namespace

// The first lamp of the day costs 50, the fourth, after three bought, 200. The sum is made in
// double and only then turned into an int.
int DungeonControl::price_of_a_lamp() const { return to_int(50 + 50. * Dung_try_purchase); }

void DungeonControl::show_lamp_price() {
    const Game_Control& menu = *Game_Control::GC;
    const int price = price_of_a_lamp();
    Text_DungTryCost->text = std::to_string(price);
    const bool affordable = menu.mark_price(Text_DungTryCost, price, Game_Control::Crystals);
    // Crystals alone aren't enough: at most_lamps the button stays off, as ButtonRootPurchaseColor
    // has it.
    enable(menu.Button_PurchaseLamp, affordable && Dungeon_Try < most_lamps);
}
