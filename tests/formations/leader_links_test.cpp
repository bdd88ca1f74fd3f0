/*
 * Drives the set-up screen where a leader and heroes are chosen for a battle, and checks the mark
 * that links a leader to heroes of his type, the tick in the leaders' list and the way back. The
 * tests call the menu's handlers in the order a player's taps would: the set-up is entered from
 * the map, the leaders' list is opened from the leader's slot, and a tap on a card makes the
 * choice and returns to the heroes.
 */
#include <gtest/gtest.h>

#include "formation_stage.h"

namespace {

struct LeaderLinks : testing::Test, FormationStage {
    // The slots that show the mark.
    std::vector<int> linked(const std::vector<Ref<Slot>>& slots) {
        std::vector<int> places;
        for (std::size_t i = 0; i < slots.size(); ++i)
            if (slots[i]->Leader_Connect->shown()) places.push_back(static_cast<int>(i));
        return places;
    }
    using Places = std::vector<int>;
};

TEST_F(LeaderLinks, ALeaderIsLinkedToAHeroOfHisType) {
    Unit& soldier = hero({.type = 8});
    // The position in All_Player_Leader is what choose() takes, so choose(1) picks the leader of
    // type 8, who matches the soldier, and choose(0) the one of type 9, who doesn't.
    leader(9, 1), leader(8, 1);  // as the list orders them
    menu.FromMapToSelectUnit();
    const Slot_Leader& slot = *menu.Slot_Leader_Map;
    const auto choose = [&](int number) {
        menu.Slot_Leader_Map->OpenPanelSelectLeader();
        EXPECT_FALSE(menu.Canvas_Army->canvas_on);
        menu.All_Player_Leader[number]->OpenPanelUnit();
        EXPECT_TRUE(menu.Canvas_Army->canvas_on);
    };

    // The leader is chosen before any hero stands in a slot, so there is nobody to link to and his
    // mark waits for the soldier.
    choose(1);
    EXPECT_FALSE(slot.Leader_Connect->shown());
    soldier.OpenPanelUnit();
    EXPECT_TRUE(slot.Leader_Connect->shown());
    EXPECT_EQ(linked(menu.Slots_Battle), Places{0});

    choose(0);
    EXPECT_EQ(linked(menu.Slots_Battle), Places{});
    choose(1);
    EXPECT_EQ(linked(menu.Slots_Battle), Places{0});
    // The clearing goes through card 0 although card 1 is the chosen one; the slot loses its
    // leader and its mark all the same.
    menu.Slot_Leader_Map->OpenPanelSelectLeader();
    menu.All_Player_Leader[0]->ClearLeaderInBattlePreview();
    EXPECT_EQ(slot.type, 0);
    EXPECT_FALSE(slot.Leader_Connect->shown());
}

TEST_F(LeaderLinks, EachWaveHasItsOwn) {
    menu.Slot_Leader_Map_Elite_2->type = 8;
    // Place 1 holds a hero of the right type but belongs to another wave than the leader of
    // Elite_2, so no mark appears. The same type at place 7 is linked.
    menu.Slots_Battle_Elite[1]->slotUnit = &hero({.type = 8});
    menu.CheckConnectLeaderHeroFormationLoad();
    EXPECT_EQ(linked(menu.Slots_Battle_Elite), Places{});
    menu.Slots_Battle_Elite[7]->slotUnit = &hero({.type = 8});
    menu.CheckConnectLeaderHeroFormationLoad();
    EXPECT_EQ(linked(menu.Slots_Battle_Elite), Places{7});
}

TEST_F(LeaderLinks, OfTwoEqualLeadersTheChosenOneIsTicked) {
    // Both cards have the same type and numbers, so a tick found by comparing values would land on
    // the first one, twin.
    Leader &twin = leader(8, 1), &chosen = leader(8, 1);
    menu.FromMapToSelectUnit();
    menu.Slot_Leader_Map->OpenPanelSelectLeader();
    chosen.OpenPanelUnit();
    menu.Slot_Leader_Map->OpenPanelSelectLeader();
    EXPECT_TRUE(chosen.Galka->shown());
    EXPECT_FALSE(twin.Galka->shown() || twin.Block_leader->shown());
}

TEST_F(LeaderLinks, BackFromTheLeadersLeadsToTheHeroes) {
    leader(8, 1);
    menu.FromMapToSelectUnit();
    menu.Slot_Leader_Map->OpenPanelSelectLeader();
    menu.BackFromSelectUnitBattle(false);
    EXPECT_EQ(Game_Control::selected_position_setup_army, "Campaing");
    EXPECT_TRUE(menu.Canvas_Army->canvas_on);
    EXPECT_FALSE(menu.Canvas_Leader->canvas_on);
}

TEST_F(LeaderLinks, TheEmptyCardLeavesTheListInOrder) {
    const Leader& first = leader(8, 1);
    // The empty card is put in first and the leader's card after it, which makes the leader's
    // index 1 while the list is open.
    for (auto& card : {menu.Leader_Prefab_Null, Ref<Node>(first.node())}) card->set_parent(menu.Content_Leader);
    menu.FromMapToSelectUnit();
    menu.Slot_Leader_Map->OpenPanelSelectLeader();
    EXPECT_EQ(first.node()->sibling_index(), 1);
    // The first call goes back to the heroes; the order is checked after the second one, when the
    // empty card must no longer stand in front.
    menu.BackFromSelectUnitBattle(false);
    menu.BackFromSelectUnitBattle(false);
    EXPECT_EQ(first.node()->sibling_index(), 0);
}

TEST_F(LeaderLinks, TheHeroesCanBeSeenFromTheLeadersTab) {
    menu.FromMapToSelectUnit();
    menu.BackFromSelectUnitBattle(false);
    menu.SwitchLeader(2);
    menu.SwitchLeader(1);
    EXPECT_EQ(menu.Panel_Heroes->opacity, 1);
    EXPECT_TRUE(menu.Canvas_Army->canvas_on);
}

}  // namespace
