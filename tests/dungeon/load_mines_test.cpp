/*
 * Checks the loading of the mines' income, the exchange of mine items for gold or experience, and
 * the daily permanent keys. Each test sets the answer, starts the request and lets the stage run
 * until the answer has been handled. The exchanges share the slider, which says how many items are
 * spent, and the selected item, whose Id says which kind. Stock and rewards change only after a
 * usable answer.
 */
#include "dungeon/dungeon_control.h"
#include "menu/win_battle_reward.h"
#include "one_load.h"
#include "shop/iap_control.h"

namespace {

struct MinesTest : testing::Test, OneLoad {
    DungeonControl& dungeon = *stage.add<DungeonControl>();
    IAP_Control& shop = *stage.add<IAP_Control>();

    MinesTest() {
        menu.reward_slot = stage.several<Win_Battle_Reward>(7);
        // The maximum comes first so that 3 lies within the slider's range when it is set.
        menu.Slider_MineRes->slider->set_maximum(5);
        menu.Slider_MineRes->slider->set(3);
    }
    static Task<> load_income(LoadData& load) { return load.LoadMineGoldExp("1"); }
};

TEST_F(MinesTest, TheStartLoadsTheIncome) {
    const float bar = data.LoadBar->slider->value();
    EXPECT_FALSE(reads(load_income, "Error: 009"));
    // The loading bar advances by one step even when the answer is refused.
    EXPECT_NEAR(data.LoadBar->slider->value(), bar + LoadData::load_step, 1e-6f);
    EXPECT_TRUE(reads(load_income, "500—60—12"));
    EXPECT_EQ(dungeon.total_afk_income_gold, 500);
    EXPECT_EQ(dungeon.max_height, 12);
    // All three fields are needed; the third is the depth.
    EXPECT_FALSE(reads(load_income, "500—60"));
}

TEST_F(MinesTest, MineItemsBecomeGold) {
    Game_Control::Gold = 1000;
    Inventory::Inv->MineG = 5;
    menu.SelectedMineResource = stage.add<Item>();
    menu.SelectedMineResource->Id = "MineG";
    answer = "12000";
    // The loading panel is up as soon as the call returns, and goes when the answer has been
    // handled.
    data.M_Load_Dung2h();
    EXPECT_TRUE(menu.BlockLoadingPanel->shown());
    stage.run(0.5f);
    // The two form fields joined: item "MineG", amount "3". So 5 - 3 = 2 items remain, and 1000 +
    // 12000 gold makes 13000.
    EXPECT_EQ(sent["isLoad"] + sent["Value"], "MineG3");
    EXPECT_EQ(Game_Control::Gold, 13000);
    EXPECT_EQ(Inventory::Inv->MineG, 2);
    ASSERT_EQ(menu.selected_reward_slot_list.size(), 1u);
    EXPECT_EQ(menu.reward_slot[0]->Text_count_reward->text, "12000");
    EXPECT_FALSE(menu.reward_slot[1]->node()->shown());
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    EXPECT_EQ(menu.Button_MineResUse->colour, white);

    // An error, an empty answer and a word in place of a number must cost no items, and must still
    // take the loading panel away.
    for (const char* useless : {"Error: 009", "", "much"}) {
        answer = useless;
        data.M_Load_Dung2h();
        stage.run(0.5f);
        EXPECT_EQ(Game_Control::Gold, 13000) << useless;
        EXPECT_EQ(Inventory::Inv->MineG, 2) << useless;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown()) << useless;
    }
}

TEST_F(MinesTest, MineItemsBecomeExperience) {
    // Names and amounts alternate in this text, giving 5 items and 100 experience. The answer adds
    // 700 to make 800.
    data.GetInventory("MineE—5—Exp_h—100", false);
    menu.SelectedMineResource = stage.add<Item>();
    menu.SelectedMineResource->Id = "MineE";
    answer = "700";
    data.M_Load_Dung2h();
    stage.run(0.5f);
    EXPECT_EQ(Inventory::Inv->Exp_heroes_bottle, 800);
    EXPECT_EQ(Inventory::Inv->MineE, 2);
    EXPECT_EQ(menu.reward_slot[6]->Text_count_reward->text, "700");
}

TEST_F(MinesTest, PermanentKeysAreTakenOnceADay) {
    shop.forever_open_key_2 = shop.forever_open_key_3 = 1;
    struct Offer {
        int number, chest;
        // A reference to the shop's own counter, so the check below sees what the request wrote.
        int& taken;
        Ref<Node> button;
    };
    for (auto& [number, chest, taken, button] : {Offer{2, 1, shop.forever_get_key_2, shop.Button_getReward_key_2},
                                                 Offer{3, 2, shop.forever_get_key_3, shop.Button_getReward_key_3}}) {
        SCOPED_TRACE(number);
        stage.network.sent.clear();
        // The refused request leaves the keys to be taken, the second brings them, and the third
        // is never sent because they are already taken.
        for (const char* each : {"Error: 009", "1", "1"}) {
            answer = each;
            data.M_GetRewardForeverKey(number);
            stage.run(0.1f);
        }
        EXPECT_EQ(stage.network.sent.size(), 2u) << "the refused one, and the one that brought the keys";
        EXPECT_EQ(sent["key_value"], std::to_string(number));
        EXPECT_EQ(taken, 1);
        EXPECT_FALSE(button->takes_touches);
        EXPECT_EQ(Inventory::Inv->Keys[chest], 5);
        // Offer 2 uses slot 3 and offer 3 slot 4. The list holds just one slot, so an earlier
        // reward must have been cleared from it.
        EXPECT_EQ(menu.selected_reward_slot_list, std::vector{menu.reward_slot[number + 1]});
        EXPECT_EQ(menu.reward_slot[number + 1]->Text_count_reward->text, "5");
        // The red point stays while either offer can still be taken, so it goes only after the
        // second.
        EXPECT_EQ(shop.Red_Point_previelegue->shown(), number == 2) << "the gold ones still wait";
    }
}

}  // namespace
