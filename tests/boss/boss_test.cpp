/*
 * Plays through the boss screens by tapping nodes by name, with the server's answers laid down
 * beforehand under the names of the requests. What comes of it is read from the boss and menu
 * objects, which are shared singletons. An answer must be in place before the tap that asks for
 * it, and game.run gives requests and fades the time to finish. The fixture has already opened the
 * adventure screen, so the tests begin with the boss mode itself.
 */
#include <gtest/gtest.h>

#include "boss/bosses.h"
#include "items/inventory.h"
#include "mode_screens.h"
#include "player/player_rows.h"
#include "quests/check_new_day.h"

namespace {

struct WorldBoss : testing::Test {
    // Stands first because members are built in the order of their declaration, and the references
    // below need what it sets up.
    ModeScreens game;
    Game_Control& menu = game.menu;
    Bosses& boss = *Bosses::BO;

    WorldBoss() {
        CheckNewDay::TodayDay = 2;
        // One row of the board test bears this number; by it the player's own row is found and lit
        // up.
        Game_Control::Player_ID = 77;
        boss.prev_damage = 500;
        boss.try_number = 2;
        boss.show_tries();
        // The answer begins with the place, the best battle and the sum of all battles; 1234567 is
        // shown as 1.23m.
        game.answers = {{"m_GetLeadersBossGlobalPreview", "12—1234567—2300000—3—0"}};
        game.tap("Button_Adventure");
    }
};

TEST_F(WorldBoss, ShowsTheBossOfTheDayAndThePlayersPlace) {
    game.tap("Mode_boss");
    EXPECT_EQ(boss.Text_Name_BossGlobal->text, "Winter Witch");
    EXPECT_EQ(game.asked("formation_boss"), 1) << "the start didn't bring the team";
    EXPECT_TRUE(menu.Panel_Boss->sound->clip == "Boss" && menu.Panel_Boss->sound->playing) << "he growls";
    EXPECT_EQ(boss.Text_PlaceCurrent->text, "12");
    EXPECT_TRUE(boss.Boss_place_Current->shown());
    EXPECT_EQ(boss.Text_DamageBossRoot->text, "Your best battle: 1.23m\nAll your battles: 2.30m");
    EXPECT_TRUE(boss.Red_Point_Boss_Reward_Root->shown());
    boss.Boss_Passive_Sprite[1]->tap();
    EXPECT_TRUE(boss.Ramka_passive_info_boss->shown());
    EXPECT_NE(boss.Text_passive_name_boss->text, "");
    boss.Ramka_passive_info_boss->tap();
    EXPECT_FALSE(boss.Ramka_passive_info_boss->shown());

    // With neither a place nor earlier damage there is no rating, and the place and the red point
    // have to go again.
    game.answers["m_GetLeadersBossGlobalPreview"] = "";
    boss.prev_damage = 0;
    game.run(0.3f);
    LoadData::LD->M_GetLeadersBossGlobalPreview();
    game.run(0.1f);
    EXPECT_TRUE(boss.Text_NoRating->shown());
    EXPECT_FALSE(boss.Boss_place_Current->shown() || boss.Red_Point_Boss_Reward_Root->shown());
}

TEST_F(WorldBoss, HeroesWhoWereToFightYesterdaysAreLeft) {
    // The second time the choice of a leader is open as well, and the new day has to close both.
    for (bool leader_too : {false, true}) {
        game.tap("Mode_boss");
        game.tap("Formation_boss");
        if (leader_too) menu.Slot_Leader_BossGlobal->OpenPanelSelectLeader();
        game.answers[""] = "‖3600—3—1┬0";
        CheckNewDay::CND->start(CheckNewDay::CND->Check());
        game.run(0.5f);
        EXPECT_FALSE(menu.Panel_Boss->shown());
        EXPECT_FALSE(menu.Canvas_Army->canvas_on || menu.Canvas_Leader->canvas_on) << leader_too;
    }
}

TEST_F(WorldBoss, TheBoardTurnsToTheDayBeforeAndBack) {
    // Three fields for the whole board come first, beginning with the player's place. Each row
    // then takes seven, with number, damage and name in front.
    game.answers["m_getLeadersGlobalBoss"] =
        "2—700—900—5001—900—Ann—40—Angel_3a—2—-51—5002—0—Bob—41—Angel_3a—2—0—77—700—Me—42—Angel_4b—1—9";
    game.answers["m_getLeadersGlobalBoss_Before"] = "";
    // Puts the good answer aside and lets the first request fail, so that the board must stay
    // closed.
    const auto known = std::exchange(game.answers["m_getLeadersGlobalBoss"], "Error: 009");
    game.tap("Mode_boss");
    game.tap("Boss_board");
    EXPECT_FALSE(menu.Scroll_Leader_Boss->shown()) << "it would say that nobody has struck the boss";
    game.answers["m_getLeadersGlobalBoss"] = known;
    LoadData::LD->M_GetLeadersBossGlobalButtons(true);
    game.run(0.4f);
    const auto& rows = menu.Leader_GlobalBoss;
    // The board has fifty rows however few are told. A row without damage, like Bob's, and one
    // without a record stay hidden.
    ASSERT_EQ(rows.size(), 50u);
    EXPECT_EQ(rows[0]->Text_Name->text, "Ann");
    EXPECT_FALSE(rows[1]->Father->shown());  // no damage
    EXPECT_EQ(boss.light_leader_bossGlobal->parent(), rows[2]->Father.get());
    EXPECT_FALSE(rows[3]->Father->shown());
    EXPECT_TRUE(boss.Top_2_icon_placeBoss_Global->shown());
    // The second place has an icon of its own, which replaces the written number.
    EXPECT_FALSE(boss.Text_PlaceBossGlobal_root->shown());
    game.run(1);
    EXPECT_EQ(rows[0]->CG_Father->opacity, 1);

    game.tap("button_switch_boss_leader");
    EXPECT_TRUE(boss.Text_boss_champ_before->shown());
    EXPECT_FALSE(rows[0]->Father->shown());
    EXPECT_EQ(boss.LeaderBossGuild_root_player->opacity, 0);
    game.tap("button_switch_boss_leader");
    EXPECT_TRUE(boss.Text_boss_champ_today->shown() && rows[0]->Father->shown());

    // Yesterday he fought, today he hasn't.
    game.answers["m_getLeadersGlobalBoss_Before"] = "2—700—900";
    game.answers["m_getLeadersGlobalBoss"] = "";
    game.tap("button_switch_boss_leader");
    // The three opening fields are enough for the player's own line, even when no rows follow.
    EXPECT_EQ(boss.LeaderBossGuild_root_player->opacity, 1);
    game.tap("button_switch_boss_leader");
    EXPECT_EQ(boss.LeaderBossGuild_root_player->opacity, 0);
}

TEST_F(WorldBoss, APlaceEarnsItsGiftOnce) {
    game.answers["m_BossGlobalReward"] = "22—5";
    Game_Control::Crystals = 10;
    game.tap("Mode_boss");
    game.tap("Boss_gifts");
    EXPECT_EQ(boss.Text_RewardCrystaBossGlobal->text, "100");
    EXPECT_TRUE(boss.Reward_Boss_Global_4->shown());
    // The list counts from 0, so this is the same fourth reward as the one shown above.
    EXPECT_EQ(boss.HighlightCurrentPlaceBossGlobalReward->parent(), boss.Boss_Reward[3].get());
    EXPECT_TRUE(boss.HighlightCurrentPlaceBossGlobalReward->shown());
    const int eyes = Inventory::Inv->Eye_light_blue;
    game.tap("Button_GetRewardBoss");
    EXPECT_EQ(Game_Control::Crystals, 110);
    // The 5 comes from the server's answer; the 100 crystals aren't in it but are those the window
    // has promised.
    EXPECT_EQ(Inventory::Inv->Eye_light_blue, eyes + 5);
    std::vector<int> cells;
    for (auto& cell : menu.selected_reward_slot_list) cells.push_back(cell->sortNumber);
    EXPECT_EQ(cells, (std::vector{1, 4, 30, 48}));
    // The button goes dead at once, so a second tap can't bring the gift again.
    EXPECT_FALSE(boss.Button_GetRewardBoss->takes_touches);
    EXPECT_FALSE(boss.Red_Point_Boss_Reward_Root->shown());
    game.run(0.3f);
    EXPECT_FALSE(boss.Panel_Boss_reward->shown() || menu.BlockLoadingPanel->shown());
}

TEST_F(WorldBoss, APlaceBehindTheTableIsNotMarkedInIt) {
    game.answers["m_GetLeadersBossGlobalPreview"] = "251—1234567—2300000—0—0";
    // Place 251 lies beyond the last row, unlike place 12 of the other tests.
    game.tap("Mode_boss");
    game.tap("Boss_gifts");
    EXPECT_FALSE(boss.HighlightCurrentPlaceBossGlobalReward->shown());
}

TEST_F(WorldBoss, EachTryOfADayCostsMore) {
    game.answers["m_BossGlobalPurchaseTry"] = "1";
    // This pays for the first try at 50 and leaves 99, one short of the 100 that the second costs.
    Game_Control::Crystals = 149;
    boss.try_number = 1;
    boss.try_purchase = 0;
    game.tap("Mode_boss");
    game.tap("Button_PurchaseBossRoot");
    EXPECT_EQ(boss.Text_BossTryCost->text, "50");
    game.tap("Button_PurchaseTryBoss");
    EXPECT_EQ(Game_Control::Crystals, 99);
    EXPECT_EQ(boss.Text_try_enter_bossGlobal->text, "Attempts left: 2");
    game.run(0.3f);
    game.tap("Button_PurchaseBossRoot");
    EXPECT_EQ(boss.Text_BossTryCost->text, "100");
    EXPECT_FALSE(boss.Button_PurchaseTryBoss->takes_touches);
    EXPECT_EQ(boss.Text_BossTryCost->colour, menu.color_red);
}

}  // namespace
