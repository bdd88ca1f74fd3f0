/*
 * Tests forging: ten artefacts of one rarity and some gold are exchanged for one artefact of the
 * next rarity. BlacksmithTest stocks the bag, and the tests tap through the smith's screen, with
 * prepared answers standing for the server's reply to m_createItem. The artefacts and the gold may
 * go only once a readable answer has come. Until then the ten stay in their places.
 */
#include "items/blacksmith.h"

#include <gtest/gtest.h>

#include "chat/chat.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "items/artefacts.h"
#include "menu/win_battle_reward.h"
#include "mode_screens.h"
#include "quests/quest.h"

namespace {

struct BlacksmithTest : testing::Test {
    ModeScreens game;
    Game_Control& menu = game.menu;
    Inventory& bag = *Inventory::Inv;
    Blacksmith& smith = *Blacksmith::Blck;

    BlacksmithTest() { Game_Control::Gold = 300000; }

    // Ids continue from the size of the bag, so they are unique as long as nothing is removed
    // between two calls. Type 5 alone carries a class bonus, which gives the class chances
    // something to count.
    void own(int rarity, std::vector<int> types) {
        for (const int type : types)
            add_artefact({.id = std::to_string(bag.All_Inventory_Art.size() + 1),
                          .set = 1,
                          .type = type,
                          .rarity = rarity,
                          .class_bonus = type == 5 ? 2 : 0});
    }
    // As the player sees it: "5: 40% 3: 30% ".
    std::string chances(const Blacksmith::Slots& places, const Blacksmith::Slots& by_number) const {
        // Walks the places in the order they have on the screen, but names each by its position in
        // by_number plus one. The text thus tells both the sorting by chance and which type or
        // class a chance belongs to.
        std::string told;
        for (Node* place : places[0]->node()->parent()->children()) {
            if (!place->shown()) continue;
            const auto number = std::ranges::find(by_number, place->get<ArtefactSlot>()) - by_number.begin() + 1;
            told += std::to_string(number) + ": " + place->get<ArtefactSlot>()->Text_Upgrade->text + " ";
        }
        return told;
    }
    bool is_empty() const {
        return std::ranges::none_of(smith.Blacksmith_Slot, [](auto& slot) { return bool(slot->art); }) &&
               !smith.Bottom_Panel->shown();
    }
};

TEST_F(BlacksmithTest, ForgesAMythicArtefactOutOfTen) {
    // The second pass holds two fingers on the screen while the answer arrives; the outcome must
    // be the same.
    for (const int fingers_down : {0, 2}) {
        // Four of type 5, three of type 3, two of type 1 and one of type 2 make chances of 40, 30,
        // 20 and 10%. The four of type 5 also give class 2 its 40%.
        own(5, {3, 3, 3, 1, 1, 5, 5, 5, 5, 2});
        // These references don't keep the cards alive: they turn empty once the cards are
        // destroyed, which is checked after the forging.
        const auto ten = bag.All_Inventory_Art;
        // Exactly the price of this rarity, so the cost is still white and nothing is left
        // afterwards.
        Game_Control::Gold = 250000;
        menu.All_quest_Achievement[0]->CurrentValue = 13;
        Game_Control::_show_lvl_equip = true;
        game.tap("Way_blacksmith");
        game.tap("Forge_rarity_6");
        EXPECT_EQ(smith.Text_cost_blacksmith_upgrade->colour, white);
        game.tap("Button_any_ten");
        EXPECT_EQ(chances(smith.Slot_Blacksmith_Final, smith.Slot_Blacksmith_Final_original),
                  "5: 40% 3: 30% 1: 20% 2: 10% ");
        EXPECT_EQ(chances(smith.Class_Final, smith.Class_Final_original), "2: 40% ");
        EXPECT_EQ(smith.Slot_Blacksmith_Final[0]->Text_RootLevel_equip->text, "4");
        EXPECT_TRUE(smith.Slot_Blacksmith_Final[0]->Mythic_Effect->shown());

        // The first field becomes the Id, the third the type, the sixth the value and the last the
        // level shown on the reward.
        game.answers["m_createItem"] = "X1—4—5—6—2—12.5—4";
        // The test runs for 1.6 seconds after the tap, so a value below 2 at the end means that
        // forging has reset the timer.
        Chat::CH->timer_check_chat = 20;
        game.node("Button_forge").tap();
        for (int finger = 0; finger < fingers_down; ++finger) fingers.press(finger, {0, 0});
        game.run(1.5f);
        for (int finger = 0; finger < fingers_down; ++finger) fingers.release(finger);
        game.run(0.1f);

        // A set drops repeated Ids, so ten entries mean that ten different artefacts were offered.
        std::set<std::string> given;
        const std::string ids = game.last_form()["Items"];
        for (const auto id : split(ids, mark::dash)) given.emplace(id);
        EXPECT_EQ(given.size(), 10u);
        EXPECT_EQ(game.last_form()["ChatNotif"], "1");
        ASSERT_EQ(bag.All_Inventory_Art.size(), 1u);
        const Item& forged = *bag.All_Inventory_Art[0];
        EXPECT_EQ(forged.Id + " " + std::to_string(forged.art_type), "X1 5");
        EXPECT_EQ(forged.current_art_value, 12.5f);
        EXPECT_TRUE(std::ranges::none_of(ten, [](auto& card) { return bool(card); }));
        EXPECT_EQ(Game_Control::Gold, 0);
        EXPECT_TRUE(is_empty());
        EXPECT_FALSE(smith.Button_CreateItem->takes_touches || menu.BlockLoadingPanel->shown());

        const Win_Battle_Reward& reward = *menu.reward_slot[15];
        EXPECT_TRUE(menu.Panel_reward->shown() && reward.node()->shown() && reward.Mythic_Effect->shown());
        EXPECT_EQ(reward.Text_Level_equip->text, "4");
        EXPECT_LT(Chat::CH->timer_check_chat, 2);
        menu.Panel_reward->hide();
        game.node("Panel_Blacksmith").hide();
        // Empties the bag, since the next pass expects to find a single artefact after forging.
        // The argument is a copy, so it doesn't change together with the bag's own list.
        remove_artefacts(std::vector(bag.All_Inventory_Art));
    }
}

TEST_F(BlacksmithTest, WhatFailsLeavesTheTenInTheirPlaces) {
    own(1, {1, 1, 1, 1, 1, 1, 1, 1, 1, 1});
    game.tap("Way_blacksmith");
    game.tap("Button_any_ten");
    // In turn: a refusal, too few fields, a word where the type should be a number, an empty Id
    // and an empty answer. The button has to work again after each, which the count of five
    // requests proves.
    for (const char* answer : {"Error: 009", "X1—4—5—2", "X1—4—five—2—2—12.5—4", "—4—5—2—2—12.5—4", ""}) {
        game.answers["m_createItem"] = answer;
        game.tap("Button_forge");
        game.run(0.3f);
        EXPECT_EQ(bag.All_Inventory_Art.size(), 10u) << answer;
        EXPECT_EQ(Game_Control::Gold, 300000) << answer;
        EXPECT_TRUE(smith.Bottom_Panel->shown()) << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown()) << answer;
    }
    EXPECT_EQ(game.asked("m_createItem"), 5);
    // M_CreateItem is called directly, past the button, so it has to notice the empty place itself
    // and send nothing.
    smith.Blacksmith_Slot[3]->art = {};
    smith.M_CreateItem();
    EXPECT_EQ(game.asked("m_createItem"), 5) << "a place is empty";
}

// Nine artefacts of rarity 1 are one too few for rarity 2, while ten of rarity 2 are enough for
// rarity 3, whose price is 15000. With 14999 the ten can still be laid out, but the forge button
// refuses touches and the cost turns red.
TEST_F(BlacksmithTest, NeedsTenOfARarityAndTheGold) {
    own(1, {1, 2, 3, 4, 5, 6, 1, 2, 3});
    own(2, {1, 2, 3, 4, 5, 6, 1, 2, 3, 4});
    Game_Control::Gold = 14999;
    game.tap("Way_blacksmith");
    EXPECT_TRUE(smith.Text_NotEnought10->shown());
    EXPECT_FALSE(smith.Button_CreateItem_Auto->shown());
    EXPECT_EQ(smith.Text_NotEnought10->text, localized("Blacksmith_no10_2"));
    for (const int gold : {14999, 15000}) {
        Game_Control::Gold = gold;
        game.tap("Forge_rarity_3");
        EXPECT_TRUE(smith.Button_CreateItem_Auto->shown());
        EXPECT_EQ(smith.Button_CreateItem->takes_touches, gold == 15000);
        EXPECT_EQ(smith.Text_cost_blacksmith_upgrade->colour, gold == 15000 ? white : menu.color_red);
    }
    // Nothing was laid in this place: its colour tells the rarity to give, one below the chosen 3.
    EXPECT_EQ(smith.Blacksmith_Slot[0]->Rarity_Effect->colour, menu.color_rarity_2);
}

TEST_F(BlacksmithTest, ThePlayerChoosesWhatHeGives) {
    own(1, {1, 1, 1, 1, 1, 1, 1, 1, 1, 1});
    game.tap("Way_blacksmith");
    // Each round offers one card fewer, from ten at place 0 down to one at place 9. The bottom
    // panel must stay hidden until the tenth card is given.
    for (int place = 0; place < 10; ++place) {
        EXPECT_FALSE(smith.Bottom_Panel->shown());
        smith.Blacksmith_Slot[place]->node()->tap();
        game.run(0.4f);
        ASSERT_EQ(smith.ListSelectItem.size(), 10u - place) << "what lies in a place isn't offered again";
        smith.ListSelectItem[0]->node()->tap();
        game.run(0.4f);
        game.tap("Button_give_to_smith");
        EXPECT_FALSE(smith.Panel_BagBlacksmith->shown() || menu.Panel_Info_Bag->shown());
    }
    EXPECT_TRUE(smith.Bottom_Panel->shown());
}

}  // namespace
