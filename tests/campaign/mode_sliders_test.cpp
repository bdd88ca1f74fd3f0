/*
 * Checks the sliders that turn items into energy or mine income. Opening a panel resets its slider
 * and writes the current amount with the gain in brackets; the plus buttons raise the count. The
 * confirm button takes touches when there is something to gain.
 */
#include <gtest/gtest.h>

#include "dungeon/dungeon_control.h"
#include "player/energy_control.h"
#include "shop/iap_control.h"
#include "stage.h"

namespace {

struct Sliders : Stage {
    Game_Control& menu = *Game_Control::GC;
    Inventory& bag = *Inventory::Inv;

    Sliders() {
        add<IAP_Control>()->bottleEnergyValue = 20;
        for (auto& node : {menu.Slider_Purchase_Energy, menu.Slider_MineRes}) {
            // Items are used whole and at least one at a time, so the slider stands at 1 even when
            // the bag is empty.
            node->slider->set_whole_numbers(true);
            node->slider->set_minimum(1);
        }
        // The energy text follows the slider by this callback. The mine slider has none here, so
        // its test calls the change method itself.
        menu.Slider_Purchase_Energy->slider->on_change = [this] { menu.Slider_Energy_Change(); };
    }
};

}  // namespace

TEST(ModeSliders, BottlesBecomeEnergy) {
    Sliders stage;
    auto& menu = stage.menu;
    EnergyControl::Cur_Energy = 50;
    menu.OpenPanelPurchaseEnergy();
    // The slider stands at 1, but without a bottle the gain has to be 0.
    EXPECT_EQ(menu.Text_add_energy->text, "50 <#FFD072>(+0)");
    EXPECT_FALSE(menu.Text_Have_Bottle_Energy->text.ends_with(")"));
    EXPECT_FALSE(menu.Button_Purchase_Energy->takes_touches);
    stage.bag.Energy_bottle = 3;
    menu.OpenPanelPurchaseEnergy();
    EXPECT_EQ(menu.Text_add_energy->text, "50 <#FFD072>(+20)");
    menu.Purchase_energy_Plus();
    // Two bottles at 20 each.
    EXPECT_EQ(menu.Text_add_energy->text, "50 <#FFD072>(+40)");
    EXPECT_TRUE(menu.Button_Purchase_Energy->takes_touches);
}

TEST(ModeSliders, AMineItemIsWorthHoursOfTheDungeon) {
    Sliders stage;
    auto& menu = stage.menu;
    auto& dungeon = *stage.add<DungeonControl>();
    dungeon.total_afk_income_gold = 12;
    IAP_Control::IAPC->mineItemsValue = 2;
    Game_Control::Gold = 500;
    stage.bag.MineG = 5;
    menu.SelectedMineResource = stage.add<Item>();
    menu.SelectedMineResource->Id = "MineG";
    auto& opener = *stage.add<Control_Panel>();
    // OpenPanel() goes by the target's name to prepare the mine slider.
    opener.Target->name = "Panel_mineResourcesUse";
    opener.OpenPanel();
    // 12 income times 60 times 2 per item is 1440; two items give 2880.
    EXPECT_EQ(menu.Text_add_mine->text, "500 <#FFD072>(+1440)");
    EXPECT_TRUE(menu.Button_MineResUse->takes_touches);
    menu.Mine_Plus();
    menu.Slider_MineRes_Change();
    EXPECT_EQ(menu.Text_add_mine->text, "500 <#FFD072>(+2880)");
    EXPECT_TRUE(menu.Text_Have_MineRes->text.ends_with(" <#FF6262>(-2)"));

    dungeon.total_afk_income_gold = 0;
    // Lets the first opening finish before the panel is opened again.
    stage.run(0.3f);
    opener.OpenPanel();
    EXPECT_EQ(menu.Slider_MineRes->slider->value(), 1);
    // An item in the bag is not enough: with no income it would add nothing.
    EXPECT_FALSE(menu.Button_MineResUse->takes_touches);
}
