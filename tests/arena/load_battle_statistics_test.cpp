/*
 * Checks the panel that compares both sides of a past arena battle. The fixture builds the panel
 * and one history row, and open() queues an answer, runs the load and checks that the loading
 * block is gone. An answer holds eight fields for the two leaders and then seven for each of
 * twelve heroes, the first six of them on the left. Who won is not in the answer: it is taken from
 * the icon and colour of the history row.
 */
#include <gtest/gtest.h>

#include "arena/history_arena.h"
#include "battle/battle_leader.h"
#include "engine/words.h"
#include "loading.h"
#include "player/player_rows.h"

namespace {

struct BattleStatistics : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;
    HistoryArena& panel = *scene.add<HistoryArena>();
    Player_Arena& battle = *scene.add<Player_Arena>();
    std::string leaders = "0—0—0—0———0—0", heroes[12];

    BattleStatistics() {
        panel.Leader_stat_l = scene.add<Battle_Leader>();
        panel.Leader_stat_r = scene.add<Battle_Leader>();
        for (auto* side : {&panel.Slots_Units_Left, &panel.Slots_Units_Right})
            for (auto& place : *side) place = scene.add<BattleStatsSlot>();
        // Row 0 is empty on purpose and row 1 holds the battle, so the last test can ask for a
        // missing row.
        menu.Enemy_history = {nullptr, &battle};
        menu.color_red = {1, 0, 0};
        battle.timeRecord = 1234;
        battle.icon_history_result->picture = menu.icon_attack;
        battle.Text_History_result->colour = {0, 1, 0};
        for (auto& hero : heroes) hero = "0—0—0—0—0—0—0";
    }

    void open(const std::string& answer) {
        // The panel is opened first, so a bad answer can be seen to close it.
        panel.Alpha_Panel_Stats_Battle->show();
        scene.network.queue(answer);
        SendData::SD->start(scene.loads->LoadBattleStats(1));
        scene.run(0.1f);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
    void open() {
        std::string answer = leaders;
        for (auto& hero : heroes) answer += "—" + hero;
        open(answer);
    }
};

TEST_F(BattleStatistics, BarsCompareTheHeroesOfBothSides) {
    leaders = "12—6—4—1———0—0";
    heroes[0] = "2—9—5—1—500—0—0";
    // Index 7 is the second hero on the right, 7 - 6 = 1. Its 1000 damage is the maximum, so the
    // 500 of hero 0 fills half a bar; its 20 healing leaves the other hero's bar at 0.
    heroes[7] = "12—0—1—0—1000—20—0";
    open();
    EXPECT_EQ(scene.network.sent.back().form["timeBattle"], "1234");
    EXPECT_TRUE(panel.Alpha_Panel_Stats_Battle->shown());
    EXPECT_TRUE(panel.Leader_stat_l->node()->shown() && panel.Leader_stat_l->GoldRamka->shown());
    EXPECT_EQ(panel.Leader_stat_l->Avatar_leader->picture, Picture("a_Assasin_4a"));
    EXPECT_FALSE(panel.Leader_stat_r->node()->shown());

    const BattleStatsSlot &left = *panel.Slots_Units_Left[0], &right = *panel.Slots_Units_Right[1];
    EXPECT_EQ(panel.AllSlotsStat.size(), 2u);
    EXPECT_EQ(panel.max_damage, 1000);
    EXPECT_EQ(left.stopValue_damage, 0.5f);
    EXPECT_EQ(right.stopValue_damage, 1);
    EXPECT_EQ(left.stopValue_heal, 0);
    EXPECT_EQ(left.UnitImage->picture, Picture("b_Angel_4a"));
    EXPECT_FALSE(panel.Slots_Units_Right[0]->node()->shown());
}

TEST_F(BattleStatistics, TellWhichSideWon) {
    const Colour green{0, 1, 0};
    for (bool attacked : {true, false})
        for (bool won : {true, false}) {
            battle.icon_history_result->picture = attacked ? menu.icon_attack : menu.icon_armor;
            battle.Text_History_result->colour = won ? green : menu.color_red;
            open();
            // The attacker stands on the left. The left side therefore won if the player attacked
            // and won, or defended and lost.
            const bool left_won = attacked == won;
            EXPECT_EQ(panel.Text_History_result_Left->colour, left_won ? green : menu.color_red);
            EXPECT_EQ(panel.Text_History_result_Right->colour, left_won ? menu.color_red : green);
            EXPECT_EQ(panel.Text_History_result_Right->text,
                      localized(left_won ? "arena_defense_lose" : "arena_defense_win"));
        }
    // Heroes with id 0 are not listed, and nothing from an earlier opening may remain.
    EXPECT_TRUE(panel.AllSlotsStat.empty());
}

TEST_F(BattleStatistics, StayClosedWithoutAWholeAnswer) {
    // One field that is no number spoils the whole answer, and so does the answer below that ends
    // too early.
    heroes[3] = "2—9—5—1—many—0—0";
    open();
    EXPECT_FALSE(panel.Alpha_Panel_Stats_Battle->shown());
    open("2—1—1—0");
    EXPECT_FALSE(panel.Alpha_Panel_Stats_Battle->shown());

    scene.network.sent.clear();
    // Before the first row, an empty row and one past the end: none of them may send a request.
    for (int row : {-1, 0, 2}) SendData::SD->start(scene.loads->LoadBattleStats(row));
    EXPECT_TRUE(scene.network.sent.empty());
}

}  // namespace
