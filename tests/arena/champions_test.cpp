/*
 * Checks the champions screen, which shows the board of one ranking and a card with the leader of
 * each. An answer has three parts: the player's place and value, then after ⌓ the leaders of the
 * other rankings, then after ⁐ the board asked for. The helper show() queues such an answer, asks
 * for the ranking and lets time run until the widgets can be read.
 */
#include "arena/champions.h"

#include "engine/numbers.h"
#include "mode_screens.h"
#include "player/player_rows.h"

namespace {

// ModeScreens is a base and not a member, so its screens exist before the references below are
// bound to them.
struct ChampionsTest : testing::Test, ModeScreens {
    const Champions& champions = *Champions::CHP;
    const std::vector<Ref<Player_Leaders>>& rows = menu.Leader_Top_Player;

    ChampionsTest() { Game_Control::Player_ID = 77; }
    void show(int ranking, const std::string& answer) {
        answers["m_getLeaders_0436"] = answer;
        Champions::CHP->M_GetLeadersButtons(ranking);
        run(0.3f);
    }
    std::string name_on_card(int ranking) const { return champions.Top1stLeader[ranking - 1]->Text_Name->text; }
};

std::string champion(int id, const std::string& value = "9") {
    return std::to_string(id) + "—P" + std::to_string(id) + "—12—Angel_3a—" + value + "—1—-5—2—";
}

TEST_F(ChampionsTest, TheBoardAlsoTellsWhoLeadsTheOthers) {
    std::string others;
    for (int id = 1; id <= 6; ++id) others += champion(id);
    // Leaders 1 to 6 fill the other rankings in order, and the first on the board, 7, goes to the
    // ranking asked for. For ranking 4 that gives 1237456.
    for (auto [ranking, order] : {std::pair(1, "7213456"), {2, "2713456"}, {4, "1237456"}, {7, "1234567"}}) {
        show(ranking, "5—3⌓" + others + "⁐" + champion(7) + champion(8));
        EXPECT_EQ(last_form()["typeLeader"], std::to_string(ranking));
        for (int other = 1; other <= rankings; ++other)
            EXPECT_EQ(name_on_card(other), std::string("P") + order[other - 1]) << ranking;
        EXPECT_EQ(champions.shown_ranking(), ranking);
    }
    // The others now hold a single champion, so ranking 3 gets none and its card keeps P3 from the
    // last pass.
    show(1, "5—3⌓" + champion(9, "0") + "⁐");
    EXPECT_EQ(name_on_card(3), "P3") << "nobody has begun there";
    EXPECT_FALSE(rows[0]->Father->shown());
}

TEST_F(ChampionsTest, ThePlayersOwnPlace) {
    const auto board_with_player_at = [&](int place) {
        // The eight separators after ⁐ form one empty champion. It takes no place, since the sixth
        // real one is still expected in rows[5].
        std::string board = "61—30⌓⁐————————";
        for (int i = 1; i <= 6; ++i) board += champion(i == place ? 77 : i);
        return board;
    };
    show(3, board_with_player_at(2));
    EXPECT_TRUE(champions.Top_2_Icon_myplace_leader->shown());
    EXPECT_EQ(champions.Text_player_myplace_leader->text, "");
    EXPECT_FALSE(champions.light_Leader->shown());
    show(3, board_with_player_at(6));
    EXPECT_EQ(champions.Text_player_myplace_leader->text, "6");
    EXPECT_EQ(champions.light_Leader->parent(), rows[5]->Father.get());
    show(3, board_with_player_at(0));
    EXPECT_EQ(champions.Text_player_myplace_leader->text, "61");
    EXPECT_FALSE(champions.light_Leader->shown() || champions.Top_2_Icon_myplace_leader->shown());

    // A value of 1 hides the player's row in ranking 1 but shows it in ranking 3; a value of 0, or
    // one left out, hides it too.
    for (auto [ranking, own, shown] :
         {std::tuple(1, "9—1", false), {3, "9—1", true}, {5, "9—0", false}, {4, "9—", false}, {4, "", false}}) {
        show(ranking, std::string(own) + "⌓⁐");
        EXPECT_EQ(champions.Leader_player_root->shown(), shown) << ranking << own;
    }
}

TEST_F(ChampionsTest, CollectionsAreSharesOfTheBook) {
    percentage_mark = ',';
    show(4, "1—10200⌓⁐" + champion(1, "10200") + champion(2, "5100"));
    EXPECT_EQ(champions.Text_player_leader_value->text, "100,00%");
    EXPECT_EQ(rows[0]->Text_leader_value->text, "100%");
    EXPECT_EQ(rows[1]->Text_leader_value->text, "50,00%");
    // The mark is shared by the whole program, so it is put back for the tests that follow.
    percentage_mark = '.';
}

TEST_F(ChampionsTest, ItsTabsReloadTheSameRanking) {
    answers["m_getLeaders_0436"] = "1—5⌓⁐" + champion(1);
    tap("Mode_arena");
    tap("To_champions");
    EXPECT_EQ(last_form()["global"] + last_form()["typeLeader"], "01");
    run(0.5f);
    EXPECT_EQ(rows[0]->CG_Father->opacity, 1);
    champions.Button_Leader[5]->tap();
    run(0.3f);
    tap("Champions_of_all");
    // Button 5 chose ranking 6, and the tab must change the global flag while keeping that
    // ranking.
    EXPECT_EQ(last_form()["global"] + last_form()["typeLeader"], "16");
}

}  // namespace
