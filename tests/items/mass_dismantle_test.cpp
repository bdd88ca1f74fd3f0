/*
 * Takes many artefacts apart at once through the real screens, by tapping choices of rarity, type
 * and set. An artefact goes when it fits all three kinds of choice, and the bag changes after the
 * server has answered with a number of ingots. The constructor fills the bag before it opens the
 * window, and tests then call choose() or tap for themselves.
 */
#include "items/mass_dismantle.h"

#include <gtest/gtest.h>

#include "items/artefacts.h"
#include "menu/win_battle_reward.h"
#include "mode_screens.h"

namespace {

struct MassDismantleTest : testing::Test {
    ModeScreens game;
    Inventory& bag = *Inventory::Inv;
    MassDismantle& window = *MassDismantle::MD;

    MassDismantleTest() {
        struct Owned {
            const char* id;
            int rarity, type, set;
        };
        // With the choices below, x fails by its rarity 3 and y by its type 4. The sets 1, 7 and
        // 25 do not matter, as all sets are chosen.
        for (auto [id, rarity, type, set] :
             {Owned{"a", 1, 3, 1}, {"x", 3, 3, 1}, {"b", 2, 3, 25}, {"y", 1, 4, 1}, {"c", 1, 3, 7}})
            add_artefact({.id = id, .set = set, .type = type, .rarity = rarity});
        game.tap("Way_bag");
        game.tap("Button_take_many_apart");
    }
    void choose() {
        for (const char* choice : {"Apart_rarity_1", "Apart_rarity_2", "Apart_type_3", "Apart_set_all"})
            game.tap(choice);
    }
};

TEST_F(MassDismantleTest, TakesApartWhatFitsAllThreeChoices) {
    choose();
    game.answers["m_StartMassDismantle"] = "75";
    game.tap("Button_apart");
    game.run(1);
    // The rarer b leads although it was added after a, and a dash follows each id, the last one
    // too.
    EXPECT_EQ(game.last_form()["Value"], "b—a—c—");
    EXPECT_EQ(bag.All_Inventory_Art.size(), 2u);
    EXPECT_EQ(bag.Ingot, 75);
    const Win_Battle_Reward& ingots = *game.menu.reward_slot[14];
    EXPECT_TRUE(game.menu.Panel_reward->shown() && ingots.node()->shown());
    EXPECT_EQ(ingots.Text_count_reward->text, "75");
    EXPECT_FALSE(game.node("Panel_MassDismantle").shown() || game.menu.BlockLoadingPanel->shown());
    EXPECT_FALSE(window.Array_All_Set[0]->is_active || window.Array_All_Rare[1]->is_active);
}

TEST_F(MassDismantleTest, WhatFailsTakesNothing) {
    choose();
    // The choices are made once, before the loop: a failure leaves the window open, so the next
    // tap can try again.
    for (const char* answer : {"<html>", "Error: 009", "many", "-5", ""}) {
        game.answers["m_StartMassDismantle"] = answer;
        game.tap("Button_apart");
        game.run(0.3f);
        EXPECT_EQ(bag.All_Inventory_Art.size(), 5u) << answer;
        EXPECT_EQ(bag.Ingot, 0) << answer;
        EXPECT_TRUE(game.node("Panel_MassDismantle").shown()) << answer;
        EXPECT_FALSE(game.menu.BlockLoadingPanel->shown()) << answer;
    }
}

TEST_F(MassDismantleTest, AllIsChosenWhileAllOthersAre) {
    const auto& types = window.Array_All_Type;
    ASSERT_EQ(types.size(), 7u);
    // Entry 0 stands for "all". It is still off before the sixth tap and lights up by itself after
    // it.
    for (int type = 1; type <= 6; ++type) {
        EXPECT_FALSE(types[0]->is_active);
        game.tap("Apart_type_" + std::to_string(type));
    }
    EXPECT_TRUE(types[0]->is_active);
    game.tap("Apart_type_2");
    EXPECT_FALSE(types[0]->is_active);
    // Type 2 was just switched off, so this tap has to bring it back; the next tap on "all" clears
    // the types again.
    game.tap("Apart_type_all");
    EXPECT_TRUE(types[2]->is_active);
    EXPECT_FALSE(window.Button_StartMassDismantle->takes_touches) << "no rarity and no set is chosen";
    game.tap("Apart_type_all");
    EXPECT_FALSE(types[2]->is_active);
}

}  // namespace
