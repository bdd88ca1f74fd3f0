/*
 * Posts mastery requests for one hero class to a practice account and compares the answers with
 * what the account then holds. The fixture starts the mages with an entry and 25 eyes, and the
 * tests set levels, eyes or suns by hand to reach a limit. A request that can't be paid for gets
 * Error: 003, one that the rules refuse gets Error: 009.
 */
#include "practice_account.h"

namespace {

struct PracticeMastery : testing::Test {
    PracticeAccount game;

    PracticeMastery() {
        game.account.mastery = {{.type = 30, .sun = 3, .sun_max = 3, .nodes = {}}};  // mages
        eyes() = 25;
    }
    int& eyes() { return game.account.items["Eye_b"]; }
    int& suns() { return game.account.items["Sun"]; }
    practice::Mastery& mages() { return game.account.mastery[0]; }
    std::string ask(const char* operation, const char* place = "1", const char* type = "30") {
        return game.ask(operation, {{"TypeUnit", type}, {"Slot", place}});
    }
};

TEST_F(PracticeMastery, PlacesCostEyesOfTheClass) {
    // Both steps together take 15 of the 25 eyes, and the 10 left don't pay for the next. Slot 1
    // is nodes[0], and its element 3 counts the levels.
    EXPECT_EQ(ask("m_Upgrade_mastery"), "1");
    EXPECT_EQ(ask("m_Upgrade_mastery"), "1");
    EXPECT_EQ(eyes(), 10);
    EXPECT_EQ(ask("m_Upgrade_mastery"), "Error: 003");
    EXPECT_EQ(mages().nodes[0][3], 2);
    mages().nodes[0][3] = 10;
    for (auto [place, type] : {std::pair("1", "30"), {"3", "30"}, {"0", "30"}, {"7", "30"}, {"1", "3"}})
        EXPECT_EQ(ask("m_Upgrade_mastery", place, type), "Error: 009") << place << " " << type;
    EXPECT_EQ(ask("m_Change_mastery", "2"), "Error: 009") << "it has no level yet";
    EXPECT_EQ(eyes(), 10);
}

TEST_F(PracticeMastery, NoDrawIsStrongerThanItsPlace) {
    mages().nodes = {{0, 0, 0, 3}};
    std::set<int> tiers;
    for (eyes() = 200; eyes() > 0;) {
        const auto drawn = fields_of(ask("m_Change_mastery"));
        // Ends the test if a draw is refused: an error has one field, and the eyes would no longer
        // fall to 0.
        ASSERT_EQ(drawn.size(), 3u);
        tiers.insert(std::stoi(drawn[1]));
        EXPECT_EQ(std::stoi(drawn[2]), mages().nodes[0][2]);
    }
    EXPECT_EQ(tiers, (std::set{1, 2, 3}));
    EXPECT_EQ(ask("m_Change_mastery"), "Error: 003");
}

TEST_F(PracticeMastery, EachTryTakesASun) {
    suns() = 1;
    game.account.mastery.clear();
    EXPECT_EQ(ask("m_Upgrade_Sun"), "1—1") << "it can't sink below the horizon";
    EXPECT_EQ(ask("m_Upgrade_Sun"), "Error: 003");
    suns() = 5000;
    while (mages().sun_max < 10) {
        const int before = mages().sun;
        ask("m_Upgrade_Sun");
        // A refused try would leave the sun where it was, so running out of suns fails here
        // instead of looping for ever.
        ASSERT_EQ(std::abs(mages().sun - before), 1);
    }
    EXPECT_EQ(ask("m_Upgrade_Sun"), "Error: 009");
    EXPECT_EQ(ask("m_Upgrade_Sun", "", "3"), "Error: 009") << "the player has no such hero";
}

}  // namespace
