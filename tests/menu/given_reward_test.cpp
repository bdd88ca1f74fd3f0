/*
 * Feeds reward answers to VisualGetRewardCampaingStarsAndStore and checks the credited amounts
 * against the one slot that appears. "3—2" and "Key1—2" must end alike, with two keys in Keys[0]
 * and slot 2 shown.
 */
#include <gtest/gtest.h>

#include "menu/win_battle_reward.h"
#include "stage.h"

TEST(GivenReward, IsCreditedAndShown) {
    struct Case {
        const char* answer;
        int gold, keys, eyes, slot;  // -1: none is shown
    };
    for (auto& [answer, gold, keys, eyes, slot] : {Case{"1—250", 250, 0, 0, 0},
                                                   {"3—2", 0, 2, 0, 2},
                                                   {"Key1—2", 0, 2, 0, 2},
                                                   {"20—1‗60—2—50", 0, 0, 1, 28},
                                                   {"26—5", 0, 0, 0, -1},
                                                   {"0—0", 0, 0, 0, -1},
                                                   {"3", 0, 0, 0, -1},
                                                   {"12", 0, 0, 0, -1},
                                                   {"", 0, 0, 0, -1}}) {
        // A new stage for each answer keeps slots shown by the last one from counting here. Gold
        // is a static member, so it is set to zero by hand.
        Stage stage;
        Game_Control& menu = *Game_Control::GC;
        Game_Control::Gold = 0;
        menu.reward_slot = stage.several<Win_Battle_Reward>(52);
        SendData::SD->VisualGetRewardCampaingStarsAndStore(answer);
        EXPECT_EQ(Game_Control::Gold, gold) << answer;
        EXPECT_EQ(Inventory::Inv->Keys[0], keys) << answer;
        EXPECT_EQ(Inventory::Inv->Eye_red, eyes) << answer;
        // With slot -1 no index matches, so all 52 slots must stay hidden, although the panel
        // itself still opens.
        for (int i = 0; i < 52; ++i) EXPECT_EQ(menu.reward_slot[i]->node()->shown(), i == slot) << answer << i;
        EXPECT_TRUE(menu.Panel_reward->shown());
    }
}
