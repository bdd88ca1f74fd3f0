// More places for heroes. Each makes the next dearer; who has many VIP points pays less.
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "shop/iap_control.h"

// The places that a player with so many points has at no price.
static int free_places(int vip_points) {
    static const std::map<int, int> by_points{{0, 55},     {48, 60},    {800, 65},   {3200, 70},   {8000, 75},
                                              {16000, 80}, {40000, 85}, {64000, 95}, {120000, 105}};
    return std::prev(by_points.upper_bound(std::max(vip_points, 0)))->second;
}

[[maybe_unused]] static const auto& places = panel_preparations()["Panel_Update_Max_Units"] = [](Control_Panel&) {
    using Menu = Game_Control;
    const Menu& menu = *Menu::GC;
    const int price = std::max(0, (Menu::Max_Unit - free_places(IAP_Control::IAPC->CurrentVipPoints)) * 20);
    Menu::CostUpgradeMaxUnits = price;
    menu.Text_MaxUnitCost->text = std::to_string(price);
    enable(menu.Button_Upgrade_Inventory, menu.mark_price(menu.Text_MaxUnitCost, price, Menu::Crystals));
    return true;
};
