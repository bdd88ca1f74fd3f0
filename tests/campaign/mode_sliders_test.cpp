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
        for (auto& node :
             {menu.Slider_Autobattle, menu.Slider_Autobattle_Elite, menu.Slider_Purchase_Energy, menu.Slider_MineRes}) {
            node->slider->set_whole_numbers(true);
            node->slider->set_minimum(1);
        }
        menu.Slider_Autobattle->slider->on_change = [this] { menu.Slider_Auto_Change(); };
        menu.Slider_Autobattle_Elite->slider->on_change = [this] { menu.Slider_Auto_Change_Elite(); };
        menu.Slider_Purchase_Energy->slider->on_change = [this] { menu.Slider_Energy_Change(); };
    }
};

}  // namespace

TEST(ModeSliders, AutomaticBattlesLastAsLongAsEnergyAndPasses) {
    struct Case {
        int energy, passes, most, elite_most;  // 0: not even one
    };
    for (auto& [energy, passes, most, elite_most] :
         {Case{23, 7, 4, 2}, {9, 7, 1, 0}, {4, 7, 0, 0}, {100, 5, 5, 2}, {19, 9, 3, 1}, {100, 0, 0, 0}}) {
        Sliders stage;
        auto& menu = stage.menu;
        EnergyControl::Cur_Energy = energy;
        stage.bag.Auto_Battle = passes;
        menu.Switch_Panel_AutoBattle();
        menu.Switch_Panel_AutoBattle_Elite();
        EXPECT_FALSE(menu.Ramka_Level_Info->shown());
        EXPECT_EQ(menu.Slider_Autobattle->slider->maximum(), std::max(most, 1)) << energy;
        EXPECT_EQ(menu.Button_StartAutoBattle->takes_touches, most >= 1) << energy;
        EXPECT_EQ(menu.Button_Plus_Auto->takes_touches, most >= 2) << energy;
        EXPECT_EQ(menu.Slider_Autobattle_Elite->slider->maximum(), std::max(elite_most, 1)) << energy;
        EXPECT_EQ(menu.Button_StartAutoBattle_Elite->takes_touches, elite_most >= 1) << energy;
    }
}

TEST(ModeSliders, StepsShowTheirCostAndEndAtTheLimits) {
    Sliders stage;
    auto& menu = stage.menu;
    EnergyControl::Cur_Energy = 150'000;
    stage.bag.Auto_Battle = 4;
    menu.Switch_Panel_AutoBattle();
    EXPECT_EQ(menu.Text_Have_Energy_auto->text, "5/150.0k");
    menu.AutoBattlePass_Minus();
    EXPECT_EQ(menu.Slider_Autobattle->slider->value(), 1);
    for (int i = 0; i < 5; ++i) menu.AutoBattlePass_Plus();
    EXPECT_EQ(menu.Text_Have_Energy_auto->text, "20/150.0k");
    EXPECT_EQ(menu.Text_Have_Auto_auto->text, "4/4");
    EXPECT_EQ(menu.Button_Plus_Auto->picture, menu.Button_gray_2);
    EXPECT_EQ(menu.Button_Minus_Auto->picture, menu.Button_blue_2);
    menu.Switch_Panel_AutoBattle_Elite();
    menu.AutoBattlePass_Plus_Elite();
    EXPECT_EQ(menu.Text_Have_Energy_auto_Elite->text, "20/150.0k");
    EXPECT_EQ(menu.Text_Have_Auto_auto_Elite->text, "4/4");
}

TEST(ModeSliders, TheLastRewardsGoWhenBattlesAreChosenAnew) {
    Sliders stage;
    auto& menu = stage.menu;
    Ref<Node> artefact = stage.root->add_child();
    menu.Auto_reward_artifact = {artefact};
    menu.Text_Info_center_auto->hide();
    menu.Switch_Panel_AutoBattle();
    advance(0.01f);
    EXPECT_FALSE(artefact);
    EXPECT_TRUE(menu.Auto_reward_artifact.empty());
    EXPECT_FALSE(menu.Reward_Win[0]->shown());
    menu.Switch_Panel_AutoBattle();
    EXPECT_TRUE(menu.Ramka_Level_Info->shown());
    EXPECT_FALSE(menu.Ramka_AutoBattle->shown());
}

TEST(ModeSliders, BottlesBecomeEnergy) {
    Sliders stage;
    auto& menu = stage.menu;
    EnergyControl::Cur_Energy = 50;
    menu.OpenPanelPurchaseEnergy();
    EXPECT_EQ(menu.Text_add_energy->text, "50 <#FFD072>(+0)");
    EXPECT_FALSE(menu.Text_Have_Bottle_Energy->text.ends_with(")"));
    EXPECT_FALSE(menu.Button_Purchase_Energy->takes_touches);
    stage.bag.Energy_bottle = 3;
    menu.OpenPanelPurchaseEnergy();
    EXPECT_EQ(menu.Text_add_energy->text, "50 <#FFD072>(+20)");
    menu.Purchase_energy_Plus();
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
    opener.Target->name = "Panel_mineResourcesUse";
    opener.OpenPanel();
    EXPECT_EQ(menu.Text_add_mine->text, "500 <#FFD072>(+1440)");
    EXPECT_TRUE(menu.Button_MineResUse->takes_touches);
    menu.Mine_Plus();
    menu.Slider_MineRes_Change();
    EXPECT_EQ(menu.Text_add_mine->text, "500 <#FFD072>(+2880)");
    EXPECT_TRUE(menu.Text_Have_MineRes->text.ends_with(" <#FF6262>(-2)"));

    dungeon.total_afk_income_gold = 0;
    stage.run(0.3f);
    opener.OpenPanel();
    EXPECT_EQ(menu.Slider_MineRes->slider->value(), 1);
    EXPECT_FALSE(menu.Button_MineResUse->takes_touches);
}
