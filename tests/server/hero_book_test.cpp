/*
 * Heroes are given to the collection through m_addCollectionUnit, which takes them out of the
 * account and counts them in the book by kind. The test prepares one hero for each reason to
 * refuse and then checks what a given hero leaves behind.
 */
#include "practice_account.h"

namespace {

using Entries = std::vector<std::array<int, 3>>;

TEST(PracticeHeroBook, TakesHeroesOfTheHighestLevel) {
    PracticeAccount game;
    auto& heroes = game.account.heroes;
    auto& book = game.account.hero_collection;
    const auto give = [&](const char* hero) { return game.ask("m_addCollectionUnit", {{"IdUnit", hero}}); };
    const practice::Hero two_stars{.id = 1, .type = 56, .grade = 1, .level = 40};
    heroes.assign(6, two_stars);
    for (int i = 0; i < 6; ++i) heroes[i].id = i + 1;
    heroes[1].gold = true, heroes[2].level = 39;
    heroes[3].grade = 12, heroes[3].level = 100;  // six stars
    game.account.formations["arena_defense"].heroes = {5};
    game.account.formations["dungeon"].heroes = {0, 1};
    game.account.artefacts = {{.id = 9, .wearer = 1, .bonuses = {}}};
    // The third number is a count: hero 1 raises it to 9, and golden hero 2 opens an entry of his
    // own.
    book = {{0, 661, 8}};

    EXPECT_EQ(give("1"), "661");
    EXPECT_EQ(give("2"), "661");
    EXPECT_EQ(book, (Entries{{0, 661, 9}, {1, 661, 1}}));
    EXPECT_EQ(heroes.size(), 4u);
    EXPECT_EQ(game.account.artefacts[0].wearer, 0);
    EXPECT_EQ(game.account.formations["dungeon"].heroes[1], 0);
    // Hero 1 is gone, 3 is one level short, 4 has too many stars and 5 defends the arena.
    for (auto hero : {"1", "3", "4", "5"}) EXPECT_EQ(give(hero), "Error: 009") << hero;
    EXPECT_EQ(give("6"), "661");
    heroes.push_back(two_stars);
    // Hero 6 was the tenth, so a fresh hero who would otherwise do is refused and stays.
    EXPECT_EQ(give("1"), "Error: 009") << "ten are enough";
    EXPECT_EQ(heroes.size(), 4u);
}

}  // namespace
