/*
 * Drives the purchase of chest keys from the panel to the network's answer. The fixture gives the
 * slider a range and ties its change to the menu, so moving the slider updates the quantity and
 * the total. A purchase has to be opened for a chest first, since that sets the price and the
 * limit. Then M_Purchase_Key sends the quantity, and the queued answer takes effect once the stage
 * has run.
 */
#include <gtest/gtest.h>

#include "engine/touch.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "menu/control_panel.h"
#include "quests/quest.h"
#include "stage.h"
#include "summon/summon_unit.h"

namespace {

// Members are built in the order of their declaration, so stage has to stay above menu and slider,
// which are bound through Game_Control::GC.
struct KeyPurchaseTest : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Slider& slider = *menu.Slider_Purchase_Key->slider;

    KeyPurchaseTest() {
        slider.set_maximum(9);
        slider.set_minimum(1);
        slider.set_whole_numbers(true);
        slider.on_change = [this] { menu.Slider_KeyPurchase_Change(); };
    }
};

TEST_F(KeyPurchaseTest, ChestsOpenWithEnoughKeys) {
    Inventory::Inv->Keys = {9, 0, 10};
    menu.freeSummon = 1;
    menu.CheckChestKey();
    EXPECT_TRUE(menu.Button_Summon_bronze_x1->takes_touches);
    EXPECT_FALSE(menu.Button_Summon_bronze_x10->takes_touches);
    EXPECT_EQ(menu.Button_Summon_bronze_x10->picture, menu.Button_gray);
    EXPECT_TRUE(menu.Button_Summon_silver_x1->takes_touches);  // free today
    EXPECT_TRUE(menu.Button_Summon_gold_x10->takes_touches);
}

TEST_F(KeyPurchaseTest, OneCanBuyWhatOneCanPay) {
    struct Case {
        int hearts, price, most;
        bool buys;
    };
    // The limit is the money divided by the price, rounded down but never below 1: 5 / 3 gives 1
    // and 6 / 3 gives 2. 2 / 3 gives 0, so the slider keeps 1 and buying goes to sleep. A price of
    // 0 can't be divided by, and sells nothing.
    for (auto [hearts, price, most, buys] :
         {Case{5, 3, 1, true}, {6, 3, 2, true}, {2, 3, 1, false}, {6, 0, 1, false}}) {
        slider.set(4);
        Game_Control::Hearths = hearts;
        menu.costChest[0] = price;
        menu.OpenPurchaseKeys(0);
        EXPECT_EQ(slider.maximum(), most);
        EXPECT_EQ(slider.on, buys);
        EXPECT_EQ(menu.Button_Purchase_Keys->takes_touches, buys);
        EXPECT_EQ(menu.Button_Plus_Purchase_Key->takes_touches, most > 1);
        EXPECT_EQ(menu.Text_AddKey->text, "+1");
        EXPECT_EQ(menu.Text_total_cost_key->text, std::to_string(price));
    }
}

TEST_F(KeyPurchaseTest, TheTotalFollowsTheQuantity) {
    Game_Control::Crystals = 500;
    menu.costChest = {1, 50, 1};
    menu.OpenPurchaseKeys(1);
    slider.set(3);
    menu.Quantity_Buy_Key_Plus();
    EXPECT_EQ(menu.Text_total_cost_key->text, "200");
    EXPECT_EQ(menu.Text_AddKey->text, "+4");
    EXPECT_TRUE(menu.Button_Minus_Purchase_Key->takes_touches);
    // Nine steps down from 4 would end below zero; the quantity has to stop at 1.
    for (int i = 0; i < 9; ++i) menu.Quantity_Buy_Key_Minus();
    EXPECT_EQ(Game_Control::Quantity_purchase_keys, 1);
    EXPECT_FALSE(menu.Button_Minus_Purchase_Key->takes_touches);
}

TEST_F(KeyPurchaseTest, BoughtKeysArePaidAndCounted) {
    menu.All_quest_Achievement = stage.several<Quest>(10);
    Game_Control::Crystals = 500;
    menu.costChest = {1, 50, 1};
    menu.OpenPurchaseKeys(1);
    slider.set(4);
    menu.Panel_Purchase_Keys->add<Control_Panel>()->Target = menu.Panel_Purchase_Keys;
    menu.Panel_Purchase_Keys->show();
    // The answer holds the new balance, the key's name counted from one, the new key count and the
    // achievement's value. The count of 9 isn't the 4 just bought, so it has to come from the
    // answer.
    stage.network.queue("300—Key2—9—200");
    SendData::SD->M_Purchase_Key();
    fingers.press(0, {}), fingers.press(1, {});  // the answer doesn't mind them
    stage.run(0.3f);
    fingers.release(0), fingers.release(1);
    EXPECT_FALSE(menu.Panel_Purchase_Keys->shown());
    EXPECT_EQ(stage.network.sent.back().form["typeKey"], "1");
    EXPECT_EQ(stage.network.sent.back().form["quantityKey"], "4");
    EXPECT_EQ(Game_Control::Crystals, 300);
    EXPECT_EQ(menu.Text_Crystal_root->text, "300");
    EXPECT_EQ(Inventory::Inv->Keys[1], 9);
    EXPECT_EQ(menu.All_quest_Achievement[9]->CurrentValue, 200);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());

    // Chest 0 is paid in hearts, so the first number of this answer goes to Hearths and the
    // crystals stay at 300.
    Game_Control::Hearths = 9;
    menu.OpenPurchaseKeys(0);
    stage.network.queue("8—Key1—7—0");
    SendData::SD->M_Purchase_Key();
    stage.run(0.3f);
    EXPECT_EQ(Game_Control::Hearths, 8);
    EXPECT_EQ(Game_Control::Crystals, 300);
    EXPECT_EQ(Inventory::Inv->Keys[0], 7);
}

TEST_F(KeyPurchaseTest, ARefusedOrCutAnswerChangesNothing) {
    Game_Control::Crystals = 500;
    menu.costChest = {1, 50, 1};
    menu.OpenPurchaseKeys(1);
    // Some of these begin with a readable 300, yet the crystals must stay at 500, so the whole
    // answer has to be checked before any part of it is stored.
    for (const char* answer :
         {"Error: 003", "", "300", "300—Key2", "much—Key2—9—200", "300—Key2—many—200", "300—Key9—9—200"}) {
        stage.network.queue(answer);
        SendData::SD->M_Purchase_Key();
        stage.run(0.3f);
        EXPECT_EQ(Game_Control::Crystals, 500) << answer;
        EXPECT_EQ(Inventory::Inv->Keys[1], 0) << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown()) << answer;
    }
}

TEST_F(KeyPurchaseTest, GuildSkillsRaiseTheOddsOfGoldHeroes) {
    auto* guild = stage.add<Guild>();
    guild->array_GSkillTree = stage.several<GuildSkillTree>(24);
    guild->array_GSkillTree[15]->level_pers = 25;
    Summon_Unit::Chance_silver_3 = 5;
    Summon_Unit::GoldUnitChance2 = 1.5f;
    menu.ChangeTextChestInfo("silverChest");
    // The skill leaves the three-star chance at its 5%. The gold label is only searched, so it may
    // hold other text too.
    EXPECT_EQ(menu.Text_info_chest_chance3Star->text, "5%");
    EXPECT_NE(menu.Text_info_chest_chanceGold->text.find("2%"), std::string::npos);
}

}  // namespace
