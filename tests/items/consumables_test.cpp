/*
 * Checks how text lists of consumables become counters and cards in the bag. read_item_list picks
 * pairs of name and count out of an answer, and LoadData::GetInventory applies them: with false a
 * count replaces the old one, with true it is added. The tests compare the counters, the cards and
 * the texts on them, since the three must agree.
 */
#include <gtest/gtest.h>

#include "items/item_list.h"
#include "shop/store.h"
#include "stage.h"

namespace {

struct ConsumablesTest : testing::Test {
    Stage stage;
    Inventory& bag = *Inventory::Inv;
    LoadData& load = *LoadData::LD;

    std::string cards() {
        std::string text;
        for (auto& card : bag.All_Inventory_cons)
            text += card->Id + " " + std::to_string(card->Count) + " " + card->Text_Count->text + "; ";
        return text;
    }
};

TEST_F(ConsumablesTest, OnlyTheListPartOfAnAnswerCounts) {
    struct Case {
        const char* answer;
        std::vector<std::string> items;
    };
    // What stands before "‖" is cut off, and so is what follows "⁐" or the last "⌓". Of the rest,
    // a pair is skipped when its name is empty, its count is a word or doesn't fit an int, or its
    // count is missing. In the last case this leaves just "Sun 1".
    for (auto& [answer, wanted] :
         std::vector<Case>{{"", {}},
                           {"Soul—2—Key1—-3", {"Soul 2", "Key1 -3"}},
                           {"Gold—5‖Soul—2—", {"Soul 2"}},
                           {"x‖Soul—2⌓—7⌓1⁐2", {}},  // up to the last "⌓": the count is no number
                           {"x‖Soul—2⁐Key1—3⌓9—9", {"Soul 2"}},
                           {"—4—Soul—many—Key1—99999999999—Sun—1—Auto", {"Sun 1"}}}) {
        std::vector<std::string> items;
        for (auto& item : read_item_list(answer)) items.push_back(item.name + " " + std::to_string(item.count));
        EXPECT_EQ(items, wanted) << answer;
    }
}

TEST_F(ConsumablesTest, CountersAndCardsGoTogether) {
    load.GetInventory("x‖Ingot—10—Key2—4—Key3—0⌓", false);
    EXPECT_EQ(cards(), "Ingot 10 10; Key2 4 4; ");
    // Added to what is there: 10 - 3 = 7 ingots and 4 + 5 = 9 keys. Key3 came with 0 and got no
    // card.
    load.GetInventory("Ingot—-3—Key2—5—Soul—120000", true);
    EXPECT_EQ(cards(), "Ingot 7 7; Key2 9 9; Soul 120000 120.0k; ");
    EXPECT_EQ(bag.Ingot, 7);
    EXPECT_EQ(bag.Keys[1], 9);
    EXPECT_EQ(bag.Text_have_key_in_summon[1]->text, "9");
    EXPECT_EQ(Game_Control::GC->Text_market_haveIngot->text, "7");
    // 120000 souls are there already, so the sum would overflow an int; it stops at the largest
    // value.
    load.GetInventory("Soul—2147483647", true);
    EXPECT_EQ(bag.Souls, 2147483647);
}

TEST_F(ConsumablesTest, WhatIsUsedUpLosesItsCard) {
    load.GetInventory("Ingot—7—Soul—3—Sun—2", false);
    load.GetInventory("Ingot—0", false);
    EXPECT_EQ(bag.Ingot, 0);
    load.GetInventory("Soul—0", true);  // keeps the counter
    EXPECT_EQ(bag.Souls, 3);
    // 2 - 2 = 0, and a count that falls to zero removes the card just as a plain 0 does.
    load.GetInventory("Sun—-2", true);
    EXPECT_EQ(cards(), "");
    // The list loses its cards at once, but their nodes are looked for only after some time has
    // run.
    stage.run(0.1f);
    EXPECT_TRUE(Game_Control::GC->Content_inventory->children().empty());
}

TEST_F(ConsumablesTest, ACardLooksLikeWhatItHolds) {
    auto& menu = *Game_Control::GC;
    load.GetInventory("Eye_b—1—ls_p_g—2—ls—1—Statue—6", true);
    auto& cards = bag.All_Inventory_cons;
    ASSERT_EQ(cards.size(), 4u);
    EXPECT_EQ(cards[0]->Sprite_Item->picture, menu.icon_items[25]);
    EXPECT_EQ(cards[0]->sorting, 18);
    EXPECT_EQ(cards[0]->node()->get<Control_Panel>()->Target, menu.Panel_Info_Bag);

    EXPECT_EQ(cards[1]->sorting, 44);
    // Classes count from 1 and their icons from 0, so class 4 shows picture 3. A plain "ls" has
    // class 0.
    EXPECT_EQ(cards[1]->art_class_bonus, 4);
    EXPECT_EQ(cards[1]->Class_icon->picture, menu.Class_Units_Image_small[3]);
    EXPECT_TRUE(cards[1]->is_lostSoul && cards[1]->is_goldUnit);
    EXPECT_EQ(bag.lostSoul_priest_g, 2);
    EXPECT_EQ(cards[2]->art_class_bonus, 0);

    EXPECT_EQ(cards[3]->sorting, 0);  // a name that nothing counts
}

}  // namespace
