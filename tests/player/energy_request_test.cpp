/*
 * Drinks energy bottles through a scripted server answer and checks the bag, the energy and the
 * buttons that depend on it. The fixture starts with three bottles and the purchase panel open,
 * and an answer carries the bottles left, the new energy and the time already counted.
 */
#include <gtest/gtest.h>

#include "campaign/campaing_level.h"
#include "labyrinth/labyrinth.h"
#include "player/energy_control.h"
#include "shop/iap_control.h"
#include "stage.h"
#include "story/tutorial.h"

namespace {

struct EnergyRequest : testing::Test, Stage {
    Game_Control& menu = *Game_Control::GC;
    Labyrinth& labyrinth = *add<Labyrinth>();

    EnergyRequest() {
        add<Campaing_Level>();
        add<EnergyControl>();
        add<IAP_Control>();
        add<Tutorial>();
        Labyrinth::SelectedLevel = 3;
        LoadData::LD->GetInventory("En_b—3", false);
        menu.Slider_Purchase_Energy->slider->set_whole_numbers(true);
        menu.OpenPanelPurchaseEnergy();
        // Put to sleep by hand, so that a button found awake later was woken by the purchase.
        for (auto& button :
             {menu.Button_Select_Hero_Campaing, menu.Button_StartAutoBattle, menu.Button_Select_Hero_Campaing_Elite})
            button->takes_touches = false;
    }

    void drink(std::optional<std::string> answer) {
        network.queue(std::move(answer));
        SendData::SD->M_PurchaseEnergy();
        run(0.2f);
    }
};

TEST_F(EnergyRequest, WakesWhatItIsEnoughFor) {
    labyrinth.Try_Enter = 1;
    // One step up from the slider's start asks for two bottles, which is the amount sent below.
    menu.Purchase_energy_Plus();
    drink("1—7—12.5");
    EXPECT_EQ(network.sent.back().form["valuePuchase"], "2");
    EXPECT_EQ(Inventory::Inv->Energy_bottle, 1);
    EXPECT_EQ(EnergyControl::Cur_Energy, 7);
    EXPECT_EQ(EnergyControl::EC->TimeRestore, 12.5);
    EXPECT_TRUE(menu.Button_Select_Hero_Campaing->takes_touches && menu.Button_StartAutoBattle->takes_touches);
    // The costs decide: 7 energy is short of the 10 for the elite level and of the 22 for the
    // labyrinth, so both buttons stay asleep until 57 arrives.
    EXPECT_FALSE(menu.Button_Select_Hero_Campaing_Elite->takes_touches);
    EXPECT_EQ(menu.Text_Have_Energy_auto_Elite->text, "10/7");
    EXPECT_EQ(labyrinth.Text_Have_Energy_Lab->text, "22/7");
    EXPECT_FALSE(labyrinth.Button_Select_Hero_Labyrinth->takes_touches);
    // The slider can't ask for more than the one bottle left.
    EXPECT_EQ(menu.Slider_Purchase_Energy->slider->maximum(), 1);

    drink("0—57—0");
    EXPECT_TRUE(labyrinth.Button_Select_Hero_Labyrinth->takes_touches);
    EXPECT_TRUE(Inventory::Inv->All_Inventory_cons.empty());
    EXPECT_FALSE(menu.Button_Purchase_Energy->takes_touches);
}

TEST_F(EnergyRequest, WithoutAGoodAnswerTheBottlesStayFull) {
    // No answer, an error, energy that is no number, negative energy and missing fields. Three of
    // them start with a readable bottle count of 1, so an answer taken over field by field would
    // show as 1 instead of 3.
    for (const std::optional<std::string>& answer :
         {std::optional<std::string>(), {"Error: 003"}, {"1—x—0"}, {"1—-5—0"}, {"1"}}) {
        drink(answer);
        EXPECT_EQ(Inventory::Inv->Energy_bottle, 3);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
        EXPECT_EQ(menu.Button_Purchase_Energy->colour, white);
    }
}

}  // namespace
