/*
 * Sends requests to a practice account to check which looks a hero can put on. One test fills the
 * list of skins by hand and compares the answers with the skin stored on the hero. The other lets
 * counted victories change that list between two equal requests.
 */
#include "practice_account.h"
#include "server/battle.h"

namespace {

struct PracticeSkins : testing::Test {
    PracticeAccount game;
    practice::Hero& hero() { return practice::find_hero(game.account, 1); }  // a type 2 in his form 7
    std::string wear(const char* look) { return game.ask("m_selectskin", {{"targetId", "1"}, {"skin_target", look}}); }
};

TEST_F(PracticeSkins, OnlyOwnedOnesOfTheHerosFormCanBeWorn) {
    game.account.skins = {{.type = 2, .set = 7, .state = 1},
                          {.type = 2, .set = 7, .progress = 4999},
                          {.type = 2, .set = 6, .state = 2},
                          {.type = 3, .set = 7, .state = 2}};
    EXPECT_EQ(wear("2"), "1");
    // The entries with state 2 don't help here, as one has another set and the other another type;
    // progress 4999 is one short. A refusal leaves the worn look alone.
    for (const char* look : {"1", "3", "4", "-1"}) EXPECT_EQ(wear(look), "Error: 009") << look;
    EXPECT_EQ(hero().skin, 2);
    EXPECT_EQ(wear("0"), "1");
    EXPECT_EQ(hero().skin, 0);
}

TEST_F(PracticeSkins, VictoriesBringTheFirstOne) {
    game.account.skins = {{.type = 2, .set = 7, .progress = 4998}};
    game.account.formations["campaign"].heroes = {1, 0, 20, 2, 0, 0};  // the third has one star
    // The first count leaves the look refused, the second brings it. Counting again adds to an
    // entry that is already there, and empty places (0) bring none, so one entry grows to just
    // two.
    practice::count_skin_wins(game.account, "campaign");
    EXPECT_EQ(wear("1"), "Error: 009");
    practice::count_skin_wins(game.account, "campaign");
    EXPECT_EQ(wear("1"), "1");
    EXPECT_EQ(game.account.skins.size(), 2u);
}

}  // namespace
