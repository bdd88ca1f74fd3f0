/*
 * Redeems gift codes against scripted answers and compares the reward slots shown, the crystals
 * and the bag. An answer lists pairs of kind and count, then after ⌓ the heroes it brings.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "stage.h"

TEST(GiftCode, BringsWhatTheServerTells) {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    menu.reward_slot = stage.several<Win_Battle_Reward>(52);
    Game_Control::Max_Unit = 0;
    const auto use = [&](const std::string& code, const char* answer) {
        menu.Input_RedemptionCode->text = code;
        stage.network.queue(answer);
        SendData::SD->start(SendData::SD->M_ActivateCode());
        stage.run(0.3f);
        // Lists each visible slot as its index and count, so a slot left over from the code before
        // would spoil the comparison too.
        std::string shown;
        for (std::size_t i = 0; i < menu.reward_slot.size(); ++i)
            if (menu.reward_slot[i]->node()->shown())
                shown += std::to_string(i) + " " + menu.reward_slot[i]->Text_count_reward->text + ";";
        return shown;
    };

    Game_Control::Crystals = 0;
    // Equal kinds are added up: 100 and 50 of kind 2 make the 150 in slot 1, and the same 150
    // crystals below.
    EXPECT_EQ(use("MOON", "2—100—2—50—3—1—13—9—⌓"), "1 150;2 1;");
    EXPECT_EQ(stage.network.sent.back().form["codeName"], "MOON");
    EXPECT_EQ(Game_Control::Crystals, 150);
    EXPECT_EQ(menu.Input_RedemptionCode->text, "");

    EXPECT_EQ(use("MOON", "38—5—10—12/3/1—⌓12—3—901—1"), "9 ;") << "a hero alone: souls are no gift";
    EXPECT_EQ(Inventory::Inv->All_Inventory_hero.size(), 1u);

    // After a refusal or an unreadable count the code stays in the field and no crystals are
    // added.
    for (const char* answer : {"Error: 009", "2—many⌓"}) {
        use("SUN", answer);
        EXPECT_EQ(menu.Input_RedemptionCode->text, "SUN") << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
    EXPECT_EQ(Game_Control::Crystals, 150);
    const std::size_t sent = stage.network.sent.size();
    // An empty code is stopped before the network, so the number of requests stays the same.
    use("", "");
    EXPECT_EQ(stage.network.sent.size(), sent);
}
