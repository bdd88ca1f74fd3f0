/*
 * Checks the goods that an answer names by number. read_goods turns pairs of code and count into a
 * list, or into nothing if the answer can't be read, and give adds them to the player's counters
 * and shows them in the reward slots. GoodsTest::panel runs both and writes down the visible
 * slots, so one string tells what was given and where.
 */
#include "items/goods.h"

#include <gtest/gtest.h>

#include "items/item_list.h"
#include "stage.h"

namespace {

struct GoodsTest : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;

    GoodsTest() {
        Game_Control::Crystals = 0;
        menu.reward_slot = stage.several<Win_Battle_Reward>(52);
        // These two slots show lost souls, for which an item has to hang on Button.
        for (int souls : {46, 47}) menu.reward_slot[souls]->Button = stage.add<Item>();
    }
    // The slots that the panel shows, with their texts: "0 250;".
    std::string panel(std::string_view answer) {
        const auto goods = read_goods(answer);
        if (!goods) return "unreadable";
        give(*goods);
        std::string shown;
        for (std::size_t i = 0; i < menu.reward_slot.size(); ++i)
            if (menu.reward_slot[i]->node()->shown())
                shown += std::to_string(i) + " " + menu.reward_slot[i]->Text_count_reward->text + ";";
        return shown;
    }
};

TEST_F(GoodsTest, AnAnswerGivesThemByTheirCodes) {
    // Counts of one code add up: 120 + 30 = 150. Codes 0 and 99 are unknown and skipped. The text
    // counts up to the last "‗", so "9—1‗7—x" is read as "9—1", while "9—1‗5—5‗7—x" leaves "1‗5"
    // as a count and fails as a whole. An empty answer is readable and gives nothing.
    constexpr std::pair<const char*, const char*> answers[] = {{"7—120—7—30", "6 150;"},
                                                               {"9—10—2—5—", "1 5;8 10;"},
                                                               {"0—4—9—1—99—2", "8 1;"},
                                                               {"1—310000—1—557", "0 310557;"},
                                                               {"9—1‗5—5‗7—x", "unreadable"},
                                                               {"9—1‗7—x", "8 1;"},
                                                               {"", ""},
                                                               {"‗", ""},
                                                               {"9", "unreadable"},
                                                               {"9—many", "unreadable"},
                                                               {"fine", "unreadable"}};
    for (auto [answer, shown] : answers) EXPECT_EQ(panel(answer), shown) << answer;
    // The totals cover the whole table, so an unreadable answer that gave a part of its goods
    // would show up here.
    EXPECT_EQ(Game_Control::Crystals, 5);
    EXPECT_EQ(Inventory::Inv->Exp_heroes_bottle, 150);
}

TEST_F(GoodsTest, LostSoulsShareASlotThatShowsTheLast) {
    // Codes 38 and 45 share slot 46, whose text is the sum 3 + 2 = 5, while its item describes the
    // last of them with its own count of 2.
    EXPECT_EQ(panel("38—3—45—2—42—1"), "46 5;47 1;");
    const Item &any = *menu.reward_slot[46]->Button, &own = *menu.reward_slot[47]->Button;
    EXPECT_EQ(any.Id, "ls_g");
    EXPECT_EQ(any.Count, 2);
    EXPECT_TRUE(any.Gold_ramka->shown() && !any.Class_icon->shown());
    EXPECT_EQ(own.Id, "ls_p");
    EXPECT_FALSE(own.Gold_ramka->shown());
    EXPECT_EQ(own.Class_icon->picture, menu.Class_Units_Image_small[3]);
    EXPECT_EQ(Inventory::Inv->lostsoul, 3);
}

TEST_F(GoodsTest, EachThatTheBagHoldsIsKnownToIt) {
    for (int code = 3; code <= 60; ++code) {
        const Good* good = good_of_code(code);
        // Codes may have gaps, but a good that exists must have an item name that item_kind knows.
        EXPECT_TRUE(!good || item_kind(good->item)) << code;
    }
}

}  // namespace
