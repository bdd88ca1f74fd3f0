/*
 * Checks loads around the mines with prepared answers: the income at the start, mine items turned
 * into gold, and the keys taken once a day. A test sets the answer, starts a load and lets time
 * pass, then compares the player's values, the reward slots and the fields sent. Answers that
 * report an error or are too short must leave no reward behind.
 */
#include "battle/win_battle_reward.h"
#include "modes/dungeon_control.h"
#include "one_load.h"
#include "shop/iap_control.h"

namespace {

struct MinesTest : testing::Test, OneLoad {
    DungeonControl& dungeon = *stage.add<DungeonControl>();
    IAP_Control& shop = *stage.add<IAP_Control>();

    MinesTest() {
        menu.reward_slot.clear();
        for (int i = 0; i < 7; ++i) menu.reward_slot.push_back(stage.add<Win_Battle_Reward>());
        // The maximum is set first, so that 3 lies within the slider's range. This 3 is the number
        // of items that a test gives away.
        menu.Slider_MineRes->slider->set_maximum(5);
        menu.Slider_MineRes->slider->set(3);
    }
    static Task<> load_income(LoadData& load) { return load.LoadMineGoldExp("1"); }
};

TEST_F(MinesTest, TheStartLoadsTheIncome) {
    const float bar = data.LoadBar->slider->value();
    EXPECT_FALSE(reads(load_income, "Error: 009"));
    // A refused load still moves the bar by one step, so the start doesn't get stuck on it.
    EXPECT_NEAR(data.LoadBar->slider->value(), bar + LoadData::load_step, 1e-6f);
    EXPECT_TRUE(reads(load_income, "500—60—12"));
    EXPECT_EQ(dungeon.total_afk_income_gold, 500);
    EXPECT_EQ(dungeon.max_height, 12);
    // The third value is lacking, so the answer counts as unreadable.
    EXPECT_FALSE(reads(load_income, "500—60"));
}

TEST_F(MinesTest, MineItemsBecomeGold) {
    Game_Control::Gold = 1000;
    Inventory::Inv->MineG = 5;
    menu.SelectedMineResource = stage.add<Item>();
    menu.SelectedMineResource->Id = "MineG";
    answer = "12000";
    data.M_Load_Dung2h();
    EXPECT_TRUE(menu.BlockLoadingPanel->shown());
    stage.run(0.5f);
    // Two fields in one check: the item MineG and the slider's 3.
    EXPECT_EQ(sent["isLoad"] + sent["Value"], "MineG3");
    // 1000 + 12000 from the answer. The items fall from 5 to 2.
    EXPECT_EQ(Game_Control::Gold, 13000);
    EXPECT_EQ(Inventory::Inv->MineG, 2);
    ASSERT_EQ(menu.selected_reward_slot_list.size(), 1u);
    EXPECT_EQ(menu.reward_slot[0]->Text_count_reward->text, "12000");
    EXPECT_FALSE(menu.reward_slot[1]->node()->shown());
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    EXPECT_EQ(menu.Button_MineResUse->colour, white);

    // On an error the gold stays as it is, but the loading panel must go away all the same.
    answer = "Error: 009";
    data.start(data.LoadMineGoldExp("MineG"));
    stage.run(0.5f);
    EXPECT_EQ(Game_Control::Gold, 13000);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
}

TEST_F(MinesTest, PermanentKeysAreTakenOnceADay) {
    answer = "1";
    data.M_GetRewardForeverKey(2);
    stage.run(0.1f);
    EXPECT_EQ(sent["key_value"], "2");
    EXPECT_EQ(shop.forever_get_key_2, 1);
    EXPECT_FALSE(shop.Button_getReward_key_2->takes_touches);
    EXPECT_EQ(menu.reward_slot[3]->Text_count_reward->text, "5");
    const std::size_t requests = stage.network.sent.size();
    // The key is already marked as taken, so this call sends no request. Key 3 has a mark of its
    // own, which stays 0.
    data.M_GetRewardForeverKey(2);
    stage.run(0.1f);
    EXPECT_EQ(stage.network.sent.size(), requests);
    EXPECT_EQ(shop.forever_get_key_3, 0);
}

}  // namespace
