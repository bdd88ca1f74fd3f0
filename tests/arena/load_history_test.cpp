/*
 * Checks how the arena history fills its rows from a server answer. The fixture provides two
 * hidden rows, and open() queues the answer before it starts the load, then lets it finish. A
 * battle takes thirteen fields, and its position in the answer decides which row it gets.
 */
#include <gtest/gtest.h>

#include "loading.h"
#include "player/player_rows.h"

namespace {

struct ArenaHistory : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;

    ArenaHistory() {
        menu.Enemy_history = scene.several<Player_Arena>(2);
        menu.color_red = {1, 0, 0};
        for (auto& row : menu.Enemy_history) row->Father->hide();
    }
    Player_Arena& row(int place) { return *menu.Enemy_history[place]; }

    void open(const std::string& answer) {
        scene.network.queue(answer);
        SendData::SD->start(scene.loads->LoadArenaHistory());
        scene.run(0.1f);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
};

TEST_F(ArenaHistory, TellsHowEachBattleEndedForThePlayer) {
    // The first field tells attack from defence and the twelfth whether the player won. Ages are
    // in seconds: 3600 gives 1h, and 691200, which is eight days, gives > 7d. The pair 12 and 9
    // goes with the arrow up, 9 and 12 with the arrow down.
    open("a—911—3—Ashwing—44—Phoenix_3—2—60—3600—12—9—1—1700—d—924—1—Mirela—47—Vampire_4a—5—-9—691200—9—12—0—1600—");
    EXPECT_EQ(row(0).icon_history_result->picture, menu.icon_attack);
    EXPECT_EQ(row(0).Text_History_result->text, "The attack succeeded");
    EXPECT_EQ(row(0).Text_History_time->text, "1h ago");
    EXPECT_EQ(row(0).Arrow_history_result->picture, menu.Arrow_History_up);
    EXPECT_EQ(row(0).Player_Avatar->picture, Picture("a_Phoenix_3"));
    EXPECT_EQ(row(0).timeRecord, 1700);
    EXPECT_EQ(row(1).icon_history_result->picture, menu.icon_armor);
    EXPECT_EQ(row(1).Text_History_result->text, "The defence fell");
    EXPECT_EQ(row(1).Text_History_result->colour, menu.color_red);
    EXPECT_EQ(row(1).Text_History_time->text, "> 7d ago");
    EXPECT_EQ(row(1).Arrow_history_result->picture, menu.Arrow_History_down);
    EXPECT_TRUE(row(0).Father->shown() && row(1).Father->shown());
    EXPECT_FALSE(menu.Text_History_noRecords->shown());
}

TEST_F(ArenaHistory, ShowsOnlyWholeBattlesThatHaveARow) {
    open("");
    EXPECT_TRUE(menu.Text_History_noRecords->shown());
    const std::string battle = "a—911—3—Ashwing—44—Phoenix_3—2—60—3600—9—9—1—1700—";
    // The first battle has a broken number, so row 0 stays hidden and the second battle still goes
    // to row 1 instead of moving up. The third finds no row, and the last is cut short.
    open("a—911—3—Ashwing—many—Phoenix_3—2—60—3600—9—9—1—1700—" + battle + battle + "d—5");
    EXPECT_FALSE(row(0).Father->shown());
    EXPECT_TRUE(row(1).Father->shown());
    EXPECT_FALSE(menu.Text_History_noRecords->shown());
}

}  // namespace
