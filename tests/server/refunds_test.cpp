/*
 * Checks what the practice server pays back or charges when the player gives up a hero or
 * artefact, resets a hero, changes his form or buys hero places. A test sends an operation as
 * text, compares the answer, and often reads the same account afterwards to see that the change
 * was stored. In these tests "Error: 009" refuses a target that doesn't qualify, and "Error: 003"
 * means too few crystals.
 */
#include "heroes/hero_prices.h"
#include "practice_account.h"

namespace {

struct PracticeRefunds : testing::Test {
    PracticeAccount game;
    practice::Account& account = game.account;

    PracticeRefunds() {
        account.crystals = 2000;
        account.items.clear();
        // Until somebody leaves, a hero's index is his id minus one; the tests rely on this when
        // they read heroes[1] and heroes[2].
        account.heroes = {{.id = 1, .type = 58, .grade = 2, .level = 9, .exp = 700, .gold = true},
                          {.id = 2, .type = 58, .grade = 4, .level = 1, .skin = 2},
                          {.id = 3, .type = 12, .grade = 12, .level = 80, .gold = true}};
        account.artefacts = {{.id = 10, .wearer = 1, .bonuses = {}},
                             {.id = 11, .rarity = 6, .upgrade = 9, .bonuses = {}}};
        account.formations["arena_defense"].heroes = {3, 0, 1};
    }
    std::string ask(const char* operation, const char* hero) { return game.ask(operation, {{"targetId", hero}}); }
    std::string change(const char* hero, const char* form) {
        return game.ask("m_ChangeEvolution", {{"Unit_ID", hero}, {"TargetEvol", form}});
    }
};

TEST_F(PracticeRefunds, WhoGoesLeavesHisPlacesAndArtefacts) {
    EXPECT_EQ(ask("m_dismissUnit", "1"), "9—50—2—20");
    EXPECT_EQ(ask("m_dismissUnit", "1"), "Error: 009");
    EXPECT_EQ(ask("m_dismissUnit", "2"), "Error: 009") << "three stars";
    EXPECT_EQ(account.crystals, 2020);
    EXPECT_EQ(account.items["Soul"], 50);
    // The place is emptied and the others don't move up: {3, 0, 1} becomes {3, 0, 0}.
    EXPECT_EQ(account.formations["arena_defense"].heroes, (std::vector{3, 0, 0}));
    EXPECT_EQ(account.artefacts[0].wearer, 0);
}

TEST_F(PracticeRefunds, NobodyGetsTheNumberOfWhoIsGone) {
    account.hero_cards.clear();
    account.heroes.push_back({.id = 9, .type = 58, .grade = 0});
    ask("m_dismissUnit", "9");
    // Heroes 1 to 3 are left, yet the next number is 10, so 9 must be remembered outside the list
    // of heroes. Artefact 10 doesn't block the number.
    EXPECT_EQ(practice::free_id(account), 10);
}

TEST_F(PracticeRefunds, RedStarsBecomeSoulsOfTheClass) {
    EXPECT_EQ(ask("m_OtkatUnit", "2"), "Error: 009");
    EXPECT_EQ(ask("m_OtkatUnit", "3"), "50—2—45—2");
    EXPECT_EQ(account.items["ls_s_g"], 2);
    EXPECT_EQ(account.crystals, 1000);
    EXPECT_EQ(account.heroes.size(), 2u);
}

TEST_F(PracticeRefunds, ResetCostsCrystalsByStars) {
    EXPECT_EQ(ask("m_resetUnit", "1"), "7—700");
    EXPECT_EQ(ask("m_resetUnit", "1"), "Error: 009") << "he has level 1";
    // The first reset took 20 of the 2000 crystals, the refused one nothing.
    EXPECT_EQ(account.crystals, 1980);
    account.crystals = 499;
    EXPECT_EQ(ask("m_resetUnit", "3"), "Error: 003");
    EXPECT_EQ(account.heroes[2].level, 80);
}

TEST_F(PracticeRefunds, AFormChangesIntoOneOfAsManyStars) {
    for (auto form : {"4", "2", "6", "0", "9"}) EXPECT_EQ(change("2", form), "Error: 009") << form;
    EXPECT_EQ(change("2", "5"), "5—1000");
    EXPECT_EQ(account.heroes[1].skin, 0);
    EXPECT_EQ(change("3", "7"), "Error: 003");
    account.crystals = 8000;
    // The second field is what is left: 8000 crystals are all spent. Asking for form 7 takes a
    // hero of grade 12 to 13, not down to 7.
    EXPECT_EQ(change("3", "7"), "13—0") << "red stars stay";
}

TEST_F(PracticeRefunds, AnArtefactOfTheBagBecomesIngots) {
    const auto apart = [&](const char* id) { return game.ask("m_DisassembleArt", {{"IdArtifact", id}}); };
    EXPECT_EQ(apart("10"), "Error: 009") << "it is worn";
    EXPECT_EQ(apart("11"), "240");
    EXPECT_EQ(apart("11"), "Error: 009");
    EXPECT_EQ(account.items["Ingot"], 240);
    EXPECT_EQ(account.artefacts.size(), 1u);
}

TEST_F(PracticeRefunds, PlacesCostWhatThePanelTells) {
    account.hero_places = 60;
    account.vip.points = 0;
    EXPECT_EQ(game.ask("m_UpgradeHeroSlots"), "65—1900—100");
    account.vip.points = 48;
    EXPECT_EQ(game.ask("m_UpgradeHeroSlots"), "70—1800—100");
    // One crystal below the price, to test the exact limit.
    account.crystals = price_of_places(70, 48) - 1;
    EXPECT_EQ(game.ask("m_UpgradeHeroSlots"), "Error: 003");
}

}  // namespace
