/*
 * Plays leader summons and syntheses against scripted answers, then checks what the player owns
 * and which cards and buttons he sees. An answer names its leaders in groups of three numbers, one
 * group for a card. A test first fills the inventory and picks the contract or synthesis type,
 * then asks and lets time run, because the answer is applied and the cards are laid out only as
 * the screen runs.
 */
#include <gtest/gtest.h>

#include "formations/formations.h"
#include "heroes/leader.h"
#include "items/inventory.h"
#include "mode_screens.h"
#include "summon/leader_summon_link.h"
#include "summon/summon_leader.h"

namespace {

struct LeaderContracts : testing::Test, ModeScreens {
    Summon_Leader& screen = *Summon_Leader::SL;
    Inventory& bag = *Inventory::Inv;

    void own(const std::string& items) { LoadData::LD->GetInventory(items, false); }
    std::string usable(Ref<Node> button) const {
        return !button->shown() ? "hidden" : button->takes_touches ? "awake" : "asleep";
    }
    // By card: new, a copy, or not to be seen.
    std::string fates() const {
        // The order of the checks matters: a hidden card counts as '.' whatever its parts show,
        // and '?' marks a visible card that is neither new nor a copy.
        std::string marks;
        for (auto& card : screen.Array_leader) {
            const bool symbol = card->Resource_leader_convert->shown();
            marks += !card->node()->shown() ? '.' : card->RedPoint->shown() ? 'n' : symbol ? 's' : '?';
        }
        return marks;
    }
};

TEST_F(LeaderContracts, NewLeadersJoinAndCopiesLeaveSymbols) {
    own("Contr_G—19");
    Summon_Leader::type_contract = 2;
    LoadData::LD->AddLeaderToPlayer(2, 1, false);
    for (const char* mode : {"Campaing", "BossGlobal"}) place_leader(find_formation(mode)->squads[0], 2, 1, false);
    // Leader 2—1 is owned as ordinary, so 2—1—1 turns him gold in place and 2—1—0 is then a copy.
    // 12—0—0 and 8—9—1 come twice, each new and then a copy, while 8—4 and 8—6 are different
    // leaders. That makes six additions to the one owned, seven in all, and three symbols, of
    // which only the copy of the gold 8—9 leaves a gold one.
    answers["contract"] = "2—1—1—2—1—0—12—0—0—12—0—0—8—9—1—8—9—1—8—4—0—8—6—0—11—1—0—11—3—0—";
    screen.Summon(10);
    run(2.5f);

    EXPECT_TRUE(last_form().url_encoded().starts_with("tokenPost="));
    EXPECT_NE(last_form().url_encoded().find("&countSummon=10&typeSummon=2&Session="), std::string::npos);
    EXPECT_TRUE(last_form().url_encoded().ends_with("&MethodType=contract&ChatNotif=1"));
    EXPECT_EQ(bag.Contract_Gold, 9);
    EXPECT_EQ(std::vector({bag.Sym_1, bag.Sym_2, bag.Sym_2_g, bag.Sym_5_g}), std::vector({1, 1, 0, 1}));
    EXPECT_EQ(menu.All_Player_Leader.size(), 7u);
    EXPECT_EQ(menu.Slot_Leader_Map->gold, 1);
    EXPECT_EQ(menu.Slot_Leader_BossGlobal->gold, 0);  // until he is chosen again

    ASSERT_EQ(screen.Array_color_unit.size(), 5u);
    EXPECT_EQ(usable(screen.Button_Close_leader_summon_anim), "hidden");
    // The loop walks a copy of the list, so a tap may change the list itself without upsetting the
    // loop.
    for (auto& card : std::vector(screen.Array_color_unit)) {
        EXPECT_FALSE(card->Front->shown());
        card->Button_Leader->tap();
        EXPECT_FALSE(card->Button_Leader->shown());
    }
    run(2);
    EXPECT_EQ(fates(), "nsnsnsnnnn");
    EXPECT_EQ(screen.Array_leader[5]->Resource_leader_convert->picture, menu.icon_items[37]);
    EXPECT_EQ(usable(screen.Button_Again_Summon_leader_x1), "awake");
    EXPECT_EQ(usable(screen.Button_Again_Summon_leader_x10), "asleep");
    EXPECT_EQ(usable(screen.Button_Again_Synth_leader_x1), "hidden");
    screen.Button_Close_leader_summon_anim->tap();
    EXPECT_FALSE(menu.Panel_Summon_Leader_Anim->shown());
}

TEST_F(LeaderContracts, FourSymbolsMakeOne) {
    own("Sym_3_g—43");
    Summon_Leader::type_synthesis = 6;
    answers["synthesis"] = "12—0—0";
    screen.Synthesis(1);
    run(1);
    EXPECT_NE(last_form().url_encoded().find("&count=1&type_synthesis=6&Session="), std::string::npos);
    // One synthesis takes 4 of the 43 symbols. Ten would take 40, and the 39 left are one short,
    // so the x10 button sleeps.
    EXPECT_EQ(bag.Sym_3_g, 39);
    EXPECT_EQ(fates(), "n.........");
    EXPECT_EQ(usable(screen.Button_Again_Synth_leader_x1), "awake");
    EXPECT_EQ(usable(screen.Button_Again_Synth_leader_x10), "asleep");
    EXPECT_EQ(usable(screen.Button_Again_Summon_leader_x1), "hidden");
}

TEST_F(LeaderContracts, WhatCantBeReadChangesNothing) {
    own("Contr—3");
    Summon_Leader::type_contract = 1;
    // No reply, a refusal, a word for a number, a cut group and a leader of zeros must all leave
    // the contracts at 3, so a contract is spent only with a readable answer.
    for (ScriptedNetwork::Reply answer :
         std::vector<ScriptedNetwork::Reply>{std::nullopt, "Error: 003", "", "?", "<html>", "2—x—0", "2—1", "0—0—0"}) {
        network.queue(answer);
        screen.Summon(1);
        EXPECT_TRUE(menu.BlockLoadingPanel->shown());
        run(0.3f);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown() || menu.Panel_Summon_Leader_Anim->shown()) << answer.value_or("");
        EXPECT_EQ(bag.Contract, 3);
        EXPECT_TRUE(menu.All_Player_Leader.empty());
    }
    // Whom the game doesn't know has no place.
    network.queue("999—1—0");
    screen.Summon(1);
    run(0.3f);
    EXPECT_TRUE(menu.All_Player_Leader.empty());
}

}  // namespace
