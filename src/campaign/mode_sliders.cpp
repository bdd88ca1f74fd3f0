// Choosing how much to use, of bottles of energy and of mine items; and the menus of difficulties.
#include "dungeon/dungeon_control.h"
#include "engine/words.h"
#include "items/inventory.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "menu/quantity_choice.h"
#include "player/energy_control.h"
#include "shop/iap_control.h"

OPERATIONS(Game_Control, Switch_Panel_Select_Difficult, Switch_Panel_Select_Difficult_Elite, Purchase_energy_Plus,
           Purchase_energy_Minus, Slider_Energy_Change, Mine_Plus, Mine_Minus, Slider_MineRes_Change)

namespace {

// The count always appears, even when it is zero, whereas cost() below leaves a zero out.
std::string gain(const Decimal& count, bool resources = false) {
    return " <#FFD072>(+" + IntToText::CheckNumber(count, resources) + ")";
}
// The test is on the finished text, so only a count written exactly as "0" gives nothing; 3 gives
// a red (-3).
std::string cost(const std::string& count) { return count == "0" ? "" : " <#FF6262>(-" + count + ")"; }

// Built anew from the menu's nodes at each call. It ties the slider to its two step buttons and
// the button that confirms.
QuantityChoice energy_choice(const Game_Control& menu) {
    return {menu.Slider_Purchase_Energy, menu.Button_Minus_Purchase_Energy, menu.Button_Plus_Purchase_Energy,
            menu.Button_Purchase_Energy};
}

QuantityChoice mine_choice(const Game_Control& menu) {
    return {menu.Slider_MineRes, menu.Button_Minus_MineRes, menu.Button_Plus_MineRes, menu.Button_MineResUse};
}

// The mine items of the kind that the player has tapped, what they bring, and how much of that he owns.
struct MineItems {
    int count, income, owned;
    const char* info;
    int picture;  // of what they bring, in icon_items
};
// Empty when no item is selected or its Id is neither of the two kinds; the callers test for that
// before using the result. The figures are a snapshot, so they are fetched again each time the
// slider moves.
std::optional<MineItems> chosen_mine_items() {
    const Ref<Item> item = Game_Control::GC->SelectedMineResource;
    const Inventory& bag = *Inventory::Inv;
    const DungeonControl& dungeon = *DungeonControl::DC;
    if (item && item->Id == "MineG")
        return MineItems{bag.MineG, dungeon.total_afk_income_gold, Game_Control::Gold, "info_mineG", 0};
    if (item && item->Id == "MineE")
        return MineItems{bag.MineE, dungeon.total_afk_income_exp_h, bag.Exp_heroes_bottle, "info_mineE", 6};
    return {};
}

// SelectedMineResource has to be set before the panel is prepared. Without a usable choice this
// returns false and changes nothing on the panel.
bool offer_mine_items(Control_Panel&) {
    Game_Control& menu = *Game_Control::GC;
    const auto items = chosen_mine_items();
    if (!items) return false;
    menu.icon_mineresIcon->picture = menu.SelectedMineResource->Sprite_Item->picture;
    menu.icon_mineresIcon_small->picture = menu.icon_items[items->picture];
    menu.Text_MineResInfo->text = localized(items->info, IAP_Control::IAPC->mineItemsValue);
    mine_choice(menu).offer(items->count);
    // With an income of 0 any number of items would bring nothing, so the button is turned off
    // however many he has.
    if (!items->income) enable(menu.Button_MineResUse, false);
    // Called by hand so that the texts fit the slider's first position without waiting for the
    // player to move it.
    menu.Slider_MineRes_Change();
    return true;
}
ENGINE_AT_START(panel_preparations()["Panel_mineResourcesUse"] = offer_mine_items;)
ENGINE_AT_START(panel_preparations()["Panel_Purchase_Energy"] = [](Control_Panel&) {
    Game_Control::GC->OpenPanelPurchaseEnergy();
    return true;
};)

// While it moves, it is left alone.
void switch_difficulties(Ref<Node> panel) {
    // The horizontal scale serves as the state: exactly 0 is closed and exactly 1 is open. At 0.4,
    // say, neither test holds and the press does nothing.
    if (panel->scale.x == 0) panel->play("an_Open_Select_Diff");
    if (panel->scale.x == 1) panel->play("an_Close_Select_Diff");
}

}  // namespace

void Game_Control::Switch_Panel_Select_Difficult() { switch_difficulties(Panel_Select_Difficult); }
void Game_Control::Switch_Panel_Select_Difficult_Elite() { switch_difficulties(Panel_Select_Difficult_Elite); }

void Game_Control::OpenPanelPurchaseEnergy() {
    // The slider is set for the bottles in the bag first, because the texts written next are
    // worked out from its position.
    energy_choice(*this).offer(Inventory::Inv->Energy_bottle);
    Slider_Energy_Change();
}

void Game_Control::Purchase_energy_Plus() { energy_choice(*this).step(1); }
void Game_Control::Purchase_energy_Minus() { energy_choice(*this).step(-1); }

// Writes both texts from the slider. With 3 bottles chosen and 20 energy in each, the energy now
// held is followed by (+60) and the number of bottles by (-3).
void Game_Control::Slider_Energy_Change() {
    const QuantityChoice choice = energy_choice(*this);
    choice.show_steps();
    const int bottles = Inventory::Inv->Energy_bottle, used = choice.used(bottles);
    // Turning the count into a Decimal before multiplying keeps the product out of int arithmetic.
    Text_add_energy->text =
        IntToText::CheckNumber(EnergyControl::Cur_Energy) + gain(Decimal(used) * IAP_Control::IAPC->bottleEnergyValue);
    Text_Have_Bottle_Energy->text =
        localized("HaveBottleEnergy", IntToText::CheckNumber(bottles) + cost(IntToText::CheckNumber(used)));
}

void Game_Control::Mine_Plus() { mine_choice(*this).step(1); }
void Game_Control::Mine_Minus() { mine_choice(*this).step(-1); }

// The step buttons are brought up to date even if no mine item is chosen; the texts then stay as
// they were.
void Game_Control::Slider_MineRes_Change() {
    const QuantityChoice choice = mine_choice(*this);
    choice.show_steps();
    const auto items = chosen_mine_items();
    if (!items) return;
    const int used = choice.used(items->count);
    // The value is in hours and the income is multiplied by minutes: with a value of 2, 3 items
    // and an income of 50, the gain is 3 * 50 * 120 = 18000. The product is taken in float, so it
    // can't overflow an int, but big results are rounded.
    const float minutes = IAP_Control::IAPC->mineItemsValue * 60;
    Text_add_mine->text =
        IntToText::CheckNumber(items->owned, true) + gain(Decimal(used * float(items->income) * minutes), true);
    Text_Have_MineRes->text = localized("HaveBottleEnergy", items->count) + cost(std::to_string(used));
}
