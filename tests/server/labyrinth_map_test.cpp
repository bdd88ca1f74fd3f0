/*
 * The labyrinth is played through requests, while the tests set the place, zones, levels and
 * reputation of the account directly to reach the case they need. Location and level in a request
 * must fit where the player stands. Wins and moves change that place, so later requests depend on
 * earlier ones.
 */
#include "practice_account.h"

namespace {

struct PracticeLabyrinth : testing::Test {
    PracticeAccount game;
    practice::Labyrinth& labyrinth = game.account.labyrinth;

    std::string win(const char* location, const char* level) {
        return game.ask("m_winLabAuto", {{"SelectedMap", location}, {"SelectedDiff", level}});
    }
};

TEST_F(PracticeLabyrinth, ADayIsBlessedOrCursedOnce) {
    // From zero, the pairs below show the one contract that a choice brings.
    game.account.items["Contr"] = game.account.items["Contr_G"] = 0;
    const std::string blessed = game.ask("m_ChangeReputation", {{"Choice", "1"}});
    EXPECT_EQ(fields_of(blessed).size(), 9);
    EXPECT_EQ(blessed.find('-'), std::string::npos);
    // Reputation began at 40. The blessing makes it 41, and the curse on the next day brings it
    // back to 40.
    EXPECT_EQ(std::pair(labyrinth.reputation, game.account.items["Contr"]), std::pair(41, 1));
    // Opening the screen again shows the same nine changes and doesn't draw new ones.
    EXPECT_EQ(game.ask("m_openChangeLab"), blessed);
    EXPECT_EQ(game.ask("m_ChangeReputation", {{"Choice", "2"}}), "Error: 009");
    practice::begin_day(game.account, game.now + practice::seconds_a_day);
    EXPECT_EQ(game.ask("m_openChangeLab"), "0—0—0—0—0—0—0—0—0");
    EXPECT_FALSE(game.ask("m_ChangeReputation", {{"Choice", "2"}}).starts_with("Error"));
    EXPECT_EQ(std::pair(labyrinth.reputation, game.account.items["Contr_G"]), std::pair(40, 1));
}

TEST_F(PracticeLabyrinth, LowLevelsAreWonWithoutABattleWhereThePlayerStands) {
    // A full copy, since the win below changes several amounts at once.
    const practice::Account before = game.account;
    EXPECT_EQ(win("2", "1"), "Error: 009");
    EXPECT_EQ(win("1", "2"), "Error: 009") << "the first level comes first";
    const std::string won = win("1", "1");
    // The number before the sign is the entries left, 2 after this win and 1 after the next.
    EXPECT_TRUE(won.starts_with("75—2⊡")) << won;
    const practice::Account& now = game.account;
    EXPECT_EQ(now.gold, before.gold + 600);
    EXPECT_EQ(now.crystals, before.crystals + 10);
    EXPECT_EQ(now.items.at("Auto"), before.items.at("Auto") - 4);
    EXPECT_EQ(labyrinth.entries, 2);
    EXPECT_EQ(win("1", "2"), "Error: 009") << "he has gone on";
    labyrinth.place = 1;
    EXPECT_EQ(win("1", "2"), "Error: 009") << "the zones around have level 2";
    // With both zones at 3 instead of 2, level 2 can be won without a battle.
    labyrinth.zones[3] = labyrinth.zones[4] = 3;
    EXPECT_TRUE(win("1", "2").starts_with("54—1⊡"));
    // A win takes 4 of these, so 3 are too few although an entry is left.
    game.account.items["Auto"] = 3;
    labyrinth.place = 2;
    EXPECT_EQ(win("2", "1"), "Error: 003");
}

TEST_F(PracticeLabyrinth, ANameEarnsAFrame) {
    const auto wear = [&](const char* frame) { return game.ask("m_ChangeAvatarFrame", {{"numberFrame", frame}}); };
    labyrinth.reputation = 99;
    EXPECT_EQ(wear("9"), "Error: 009");
    labyrinth.reputation = 100;
    EXPECT_EQ(wear("9") + wear("10"), "1Error: 009");
    // The same distance below zero earns the other frame.
    labyrinth.reputation = -100;
    EXPECT_EQ(wear("10"), "1");
    EXPECT_EQ(game.account.frame, 10);
}

TEST_F(PracticeLabyrinth, AGuideLeadsToAnotherOpenLocation) {
    labyrinth.levels = {1, 0};
    EXPECT_EQ(game.ask("m_ChangeLocationLab"), "Error: 009") << "there are too few";
    labyrinth.levels = {2, 1, 0};
    const int crystals = game.account.crystals;
    for (int move = 1; move <= 3; ++move) {
        // Place 0 means that he stands in the newest location, the third here.
        const std::string from = std::to_string(labyrinth.place ? labyrinth.place : 3);
        const std::string to = game.ask("m_ChangeLocationLab");
        EXPECT_NE(to, from);
        EXPECT_TRUE(to == "1" || to == "2" || to == "3") << to;
    }
    // Three moves at 200 crystals each.
    EXPECT_EQ(game.account.crystals, crystals - 600);
}

}  // namespace
