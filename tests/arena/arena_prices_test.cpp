/*
 * Checks how the menu turns points, purse and battle counts into texts, colours and buttons. A
 * test writes the static counters of Game_Control, and the shared Inventory where runes or ingots
 * matter, calls a Calculate or Check method and then reads the widgets. Many of the numbers sit
 * exactly on a limit or one off it, where a wrong comparison would show.
 */
#include <gtest/gtest.h>

#include "heroes/experience_table.h"
#include "player/energy_control.h"
#include "shop/iap_control.h"
#include "shop/store.h"
#include "stage.h"

namespace {

struct ArenaPricesTest : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;

    ArenaPricesTest() { menu.color_red = {1, 0, 0}; }
};

TEST_F(ArenaPricesTest, PointsAtAThresholdBelongToTheNextRank) {
    stage.add<ExperienceTable>()->Exp_Arena_Rank = {100, 300, 600, 1000};
    struct Case {
        int points;
        const char* shown;
        int missing;
        float scroll;
    };
    // With thresholds 100, 300, 600 and 1000, 299 points still lack 1, while 300 already count
    // towards 600. At 1000, the last threshold, the expected text, missing points and scroll are
    // those of the case before, so that case has to stay directly ahead of it.
    for (auto& [points, shown, missing, scroll] :
         {Case{100, "100/300", 200, 0}, Case{299, "299/300", 1, 0}, Case{300, "300/600", 300, 2 / 3.f},
          Case{1000, "300/600", 300, 2 / 3.f}}) {
        Game_Control::ArenaRankExp = points;
        menu.RankArena_Calculate(true);
        EXPECT_EQ(menu.Text_Slider_Rank_points->text, shown);
        EXPECT_EQ(Game_Control::pointsToNextRank, missing);
        EXPECT_EQ(menu.Scroll_ArenaRank->scroll->position.x, scroll);
    }
    EXPECT_EQ(menu.Icon_Rank_root->picture, menu.Arena_Ranks_Image[2]);
    EXPECT_EQ(menu.Icon_Selected_Rang->parent(), menu.Rank_root[2].get());
}

TEST_F(ArenaPricesTest, WhatThePlayerCantPayIsRed) {
    auto* store = stage.add<Store>();
    store->CostPurchaseSpecial_ice_fire = {0, 20};
    store->CostArtCrystal2 = 70;
    store->CostArtIngot2 = 9;
    // Returns a pointer to the item itself, not to the tab's element, so it stays valid when a
    // second offer makes the vector grow.
    auto offer = [&](std::vector<Ref<Item>>& tab) { return tab.emplace_back(stage.add<Item>()).get(); };
    auto* for_gold = offer(store->ListStore1);
    for_gold->type_costStore = 1;
    for_gold->Text_StoreCost->text = "500";
    auto* for_crystals = offer(store->ListStore2);
    for_crystals->type_costStore = 2;
    for_crystals->Text_StoreCost->text = "70";
    auto* artefact = offer(store->ListStoreArt);
    artefact->art_rarity = 2;
    auto* artefact_for_ingots = offer(store->ListStoreArt);
    artefact_for_ingots->art_rarity = 2;
    artefact_for_ingots->storeCostIngot = true;
    auto* for_earth = offer(store->ListStoreSpecialEquip);
    for_earth->art_rarity = 1;
    for_earth->storeCostRune_e = true;
    auto* for_fire = offer(store->ListStoreSpecialEquip);
    for_fire->art_rarity = 1;
    for_fire->storeCostRune_f = true;

    auto& bag = *Inventory::Inv;
    // Gold and ingots match their prices exactly and still pay, while 69 crystals fall one short
    // of 70. At rarity 1, 30 runes cover the 20 asked in fire but not the 40 asked in earth.
    Game_Control::Gold = 500, Game_Control::Crystals = 69;
    bag.Ingot = 9, bag.rune_earth = bag.rune_fire = 30;
    menu.CheckCostStore1();
    menu.CheckCostStore2();
    menu.CheckCostArt();
    menu.CheckCostSpecialArt();
    EXPECT_EQ(for_gold->Text_StoreCost->colour, white);
    EXPECT_EQ(for_crystals->Text_StoreCost->colour, menu.color_red);
    EXPECT_EQ(artefact->Text_StoreCost->colour, menu.color_red);
    EXPECT_EQ(artefact_for_ingots->Text_StoreCost->colour, white);
    EXPECT_EQ(for_earth->Text_StoreCost->colour, menu.color_red);  // earth costs twice as much
    EXPECT_EQ(for_fire->Text_StoreCost->colour, white);
}

TEST_F(ArenaPricesTest, ArenaBattlesAreFreeThenPaidThenOver) {
    stage.add<IAP_Control>()->ArenaTryFree = 5;
    stage.add<EnergyControl>();
    struct Case {
        int tries, crystals;
        bool free, paid, over, open;
    };
    // A paid battle costs 10 * tries - 10: after 5 tries that is 40, so 39 crystals keep the
    // button closed and 40 open it. Going back from 10 tries to 4 checks that the free state
    // returns after the limit.
    for (auto [tries, crystals, free, paid, over, open] :
         {Case{4, 0, true, false, false, true}, Case{5, 39, false, true, false, false},
          Case{5, 40, false, true, false, true}, Case{9, 79, false, true, false, false},
          Case{9, 80, false, true, false, true}, Case{10, 999, false, false, true, false},
          Case{4, 0, true, false, false, true}, Case{2147483647, 999, false, false, true, false}}) {
        Game_Control::ArenaTry = tries;
        Game_Control::Crystals = crystals;
        menu.CheckCostArena();
        EXPECT_EQ(menu.Text_Cost_Battle_Free->shown(), free) << tries;
        EXPECT_EQ(menu.Text_Cost_Battle->shown(), paid) << tries;
        EXPECT_EQ(menu.Text_Cost_Battle_Limit->shown(), over) << tries;
        EXPECT_EQ(menu.Button_Select_Enemy_Arena_3->interactable, open) << tries;
        EXPECT_EQ(EnergyControl::EC->Button_Arena_Refresh_Enemy->shown(), !over) << tries;
        // The price is compared for paid cases alone, and the short circuit also keeps 10 * tries
        // from overflowing at 2147483647.
        EXPECT_TRUE(!paid || menu.Text_Cost_Battle_Crystal->text == std::to_string(10 * tries - 10)) << tries;
    }
}

}  // namespace
