/*
 * Plays the arena screen against scripted server answers, from opening it to attacking, saving a
 * defence and taking gifts. The answers are looked up by the MethodType of a request, so a test
 * replaces an entry before the tap or call that sends it. Time advances through game.run, which is
 * why widgets are read after it wherever an answer or a delay has to pass first. Player 77 is
 * second on the board unless a test says otherwise.
 */
#include <gtest/gtest.h>

#include "arena/arena_reward.h"
#include "formations/slot.h"
#include "mode_screens.h"
#include "net/send_data.h"
#include "player/energy_control.h"
#include "player/player_rows.h"

namespace {

struct ArenaScreen : testing::Test {
    ModeScreens game;
    Game_Control& menu = game.menu;

    ArenaScreen() {
        Game_Control::Player_ID = 77;
        LoadData::firstOpenArena = true;
        // The number before ⌓ is the player's own place, and the leaders follow with eight fields
        // each. Opponents take eight fields too: the second has id 0 and seven empty ones, so its
        // row is hidden while the third keeps its own position.
        game.answers = {
            {"m_getArenaTop_New", "2⌓5001—Ann—40—Angel_3a—100—25300—2—-255—77—Me—42—Angel_4b—100—900—1—0—"},
            {"m_refreshEnemy_New", "5001—1—25300—40—Angel_3a—Ann—2—9—0————————5003—12—900—9—Angel_3a—Bob—1—0—"}};
    }
};

TEST_F(ArenaScreen, ShowsTheBestAndWhomThePlayerCanAttack) {
    game.tap("Mode_arena");
    EXPECT_EQ(Arena_reward::PositionTop, 2);
    EXPECT_TRUE(menu.Top_2_Icon_myplace->shown());
    EXPECT_EQ(menu.Arena_Top_Player[0]->Text_Power->text, "25.3k");
    EXPECT_EQ(menu.light_Leader_Arena->parent(), menu.Arena_Top_Player[1]->Father.get());
    EXPECT_FALSE(menu.Arena_Top_Player[2]->Father->shown());

    const auto& opponents = menu.Arena_Select_Enemy;
    EXPECT_TRUE(opponents[0]->Top_1->shown());
    EXPECT_FALSE(opponents[1]->Father->shown());
    EXPECT_EQ(opponents[2]->Text_Arena_Place->text, "12");
    const Ref<Node> refresh = EnergyControl::EC->Button_Arena_Refresh_Enemy;
    EXPECT_TRUE(refresh->interactable);
    refresh->tap();
    game.run(0.2f);
    EXPECT_FALSE(refresh->interactable);
    // The button is still locked after 0.2 seconds and has to be open again 3.3 seconds after the
    // tap.
    game.run(3.1f);
    EXPECT_TRUE(refresh->interactable);

    // Opened by hand, so the tap does not depend on whether the battle can be paid.
    menu.Button_Select_Enemy_Arena_3->interactable = true;
    menu.Button_Select_Enemy_Arena_3->tap();
    EXPECT_EQ(Player_Arena::SelectedEnemy_ID, 5003);
    EXPECT_TRUE(menu.Player_Slot_Arena_Attack_root->shown());
}

TEST_F(ArenaScreen, OpponentsThatGotLostAreAskedForOnceMoreAndThrowNobodyOut) {
    // A copy of the normal handler, needed because the next statement overwrites the original and
    // still falls back on it.
    const auto all_answer = game.network.reply;
    int lost = 1;
    game.network.reply = [&](auto& url, auto& form) {
        // The order of the && matters: lost is counted down for opponent requests alone, so other
        // requests do not use up the losses.
        const bool is_lost = form["MethodType"] == "m_refreshEnemy_New" && lost-- > 0;
        return is_lost ? ScriptedNetwork::Reply::lost() : all_answer(url, form);
    };
    game.tap("Mode_arena");
    EXPECT_EQ(menu.Arena_Select_Enemy[0]->Player_Id, 5001);
    game.answers["m_refreshEnemy_New"] = "5009—1—25300—40—Angel_3a—Cid—2—9—";
    // Loses the request and its one repetition. A third attempt would be answered with 5009 and
    // break the check that 5001 stays.
    lost = 2;
    EnergyControl::EC->Button_Arena_Refresh_Enemy->tap();
    game.run(5);
    EXPECT_EQ(menu.Arena_Select_Enemy[0]->Player_Id, 5001) << "the old ones stay";
    EXPECT_FALSE(find_scene("Login"));
    EnergyControl::EC->Button_Arena_Refresh_Enemy->tap();
    game.run(0.2f);
    EXPECT_EQ(menu.Arena_Select_Enemy[0]->Player_Id, 5009);
}

TEST_F(ArenaScreen, WithoutAPlaceNobodyCanBeAttacked) {
    game.answers["m_getArenaTop_New"] = "⌓5001—Ann—40—Angel_3a—100—25300—2—0";
    game.tap("Mode_arena");
    EXPECT_TRUE(menu.Text_NoHave_Place->shown());
    EXPECT_FALSE(menu.Panel_Select_Enemy->shown());
    EXPECT_TRUE(menu.Arena_Top_Player[0]->Father->shown());
}

TEST_F(ArenaScreen, ASavedDefenceTellsItsPowerAndPlace) {
    Unit& hero = *game.node("Unit_card").get<Unit>();
    menu.Slots_Defense_Arena[0]->slotUnit = &hero;
    game.tap("Mode_arena");
    // The medals are read as one digit per place, so place 2 gives 010 and no number, while place
    // 7 gives 000 and the number 7.
    for (auto [answer, medals, number] : {std::tuple("25300—2", "010", ""), {"900—7", "000", "7"}}) {
        game.answers["m_SaveArenaDefenders"] = answer;
        SendData::SD->M_SaveArenaDefenders();
        game.run(0.3f);
        std::string shown;
        for (auto& medal : {menu.Top_1_Icon_myplace, menu.Top_2_Icon_myplace, menu.Top_3_Icon_myplace})
            shown += medal->shown() ? '1' : '0';
        EXPECT_EQ(shown, medals);
        EXPECT_EQ(menu.Text_Player_Arena_place->text, number);
        EXPECT_EQ(menu.Arena_Top_Player[1]->Text_Power->text, menu.Text_Arena_Power_place->text) << "his own row";
    }
    EXPECT_EQ(menu.Text_Arena_Power_place->text, "900");
    menu.Slots_Defense_Arena[0]->slotUnit = {};
}

TEST_F(ArenaScreen, TheTierOfThePlayersPlaceIsMarked) {
    std::string tiers;
    // Tier 4, for example, becomes 41—50—296. The last tier gets no closing separator, and its
    // label is expected to be open-ended, 91+.
    for (int tier = 0; tier < 10; ++tier)
        tiers += std::to_string(10 * tier + 1) + "—" + std::to_string(10 * tier + 10) + "—" +
                 std::to_string(300 - tier) + (tier < 9 ? "—" : "");
    game.answers["m_GetArenaRewardPreview"] = tiers;
    game.tap("Mode_arena");
    Arena_reward& rewards = *Arena_reward::AR;
    // Has to follow the opening of the arena, whose answer sets the place to 2; with 0 no tier may
    // be marked.
    Arena_reward::PositionTop = 0;
    game.tap("Arena_gifts");
    EXPECT_EQ(rewards.Text_place_arena_reward[4]->text, "41-50");
    EXPECT_EQ(rewards.Text_place_arena_reward[9]->text, "91+");
    EXPECT_EQ(rewards.Text_CrystalArenaRewardTop[1]->text, "299");
    EXPECT_FALSE(rewards.HighlightCurrentPlaceArenaReward->shown());
    Arena_reward::PositionTop = 15;
    // Place 15 lies in 11 to 20, which is tier 1. The second run has to move the mark without
    // asking the server again, as the count below confirms.
    LoadData::LD->start(LoadData::LD->GetArenaRewardPreview());
    EXPECT_EQ(rewards.HighlightCurrentPlaceArenaReward->parent(), rewards.Arena_Reward[1].get());
    EXPECT_EQ(game.asked("m_GetArenaRewardPreview"), 1);
}

TEST_F(ArenaScreen, GiftsAreTakenOneByOne) {
    game.answers["m_getRewardArena"] = "150";
    game.answers["m_getRewardRankArena"] = "40";
    Game_Control::Crystals = 0;
    const Ref<Node> place = Arena_reward::AR->Button_GetRewardArena, rank = menu.Button_GetRewardRank;
    enable(place, true);
    enable(rank, true);
    menu.Red_Point_Arena->show();
    game.tap("Mode_arena");
    place->tap();
    game.run(0.3f);
    EXPECT_EQ(Game_Control::Crystals, 150);
    // The rank gift is still waiting, so the red point must outlast the first one.
    EXPECT_TRUE(menu.Red_Point_Arena->shown());
    rank->tap();
    game.run(0.3f);
    EXPECT_EQ(Game_Control::Crystals, 190);
    EXPECT_FALSE(menu.Red_Point_Arena->shown() || place->takes_touches || rank->takes_touches);
    // One entry after two gifts: the list must not pile up what was shown before.
    EXPECT_EQ(menu.selected_reward_slot_list.size(), 1u);
}

}  // namespace
