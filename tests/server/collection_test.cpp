/*
 * Gives artefacts from a practice account's bag to its collection and checks which are refused and
 * how the collection is listed.
 */
#include "practice_account.h"

namespace {

TEST(PracticeCollection, TakesAnArtefactOutOfTheBagOnce) {
    PracticeAccount game;
    const auto boots = [](int id, int rarity, int upgrade, int wearer = 0) {
        return practice::Artefact{
            .id = id, .set = 7, .type = 4, .rarity = rarity, .wearer = wearer, .upgrade = upgrade, .bonuses = {}};
    };
    game.account.artefacts = {boots(1, 2, 16), boots(2, 2, 16), boots(3, 1, 0, 5), boots(4, 5, 0), boots(5, 4, 17)};
    game.account.artefact_collection.clear();
    const auto give = [&](const char* id) { return game.ask("m_addCollection", {{"IdArtifact", id}}); };
    EXPECT_EQ(give("1"), "1");
    // Number 1 has left the bag, 2 is like it in set, type and rarity, 3 is worn and 6 does not
    // exist.
    for (auto refused : {"1", "2", "3", "4", "5", "6"}) EXPECT_EQ(give(refused), "Error: 009") << refused;
    EXPECT_EQ(game.account.artefacts.size(), 4u);
    EXPECT_EQ(game.ask("m_loadArtCollection"), "2—16—7—4");
}

}  // namespace
