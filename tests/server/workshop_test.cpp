/*
 * Forges, upgrades and dismantles artefacts through requests to a practice account. The fixture
 * empties the stock and sets gold and ingots to known amounts, own() adds artefacts, and ids()
 * writes the list that a request carries. Tests then read the answer's fields and the account
 * itself, since both must tell the same result. Chances are made certain through a guild skill, so
 * no test depends on luck.
 */
#include "practice_account.h"
#include "server/battle.h"

namespace {

struct PracticeWorkshop : testing::Test {
    PracticeAccount game;
    // It refers into game, so game has to be declared before it.
    practice::Account& account = game.account;

    PracticeWorkshop() {
        account.artefacts.clear();
        account.gold = 5000;
        account.items["Ingot"] = 0;
    }
    // The reference points into a vector: the next call of own() may move the elements and leave
    // it dangling. Set further fields at once, or add nothing while it is in use.
    practice::Artefact& own(int id, int rarity = 1, int upgrade = 0) {
        practice::Artefact& artefact = account.artefacts.emplace_back();
        artefact.id = id;
        artefact.rarity = rarity;
        artefact.upgrade = upgrade;
        return artefact;
    }
    // Takes the first count artefacts in stock order and puts the separator between them. Forging
    // wants no separator at the end, dismantling wants one, which is what last is for: ids(3, "—")
    // gives "1—2—3—".
    std::string ids(int count, const std::string& last = "") const {
        std::string all;
        for (int i = 0; i < count; ++i) all += (i ? "—" : "") + std::to_string(account.artefacts[i].id);
        return all + last;
    }
    std::string forge(const std::string& items) { return game.ask("m_createItem", {{"Items", items}}); }
};

TEST_F(PracticeWorkshop, TenOfARarityBecomeOneOfTheNext) {
    for (int id = 1; id <= 10; ++id) {
        practice::Artefact& artefact = own(id);
        artefact.type = id <= 5 ? 3 : 4;
        artefact.class_bonus = 2;
    }
    account.achievements[0].progress = 13;
    // Ten of rarity 1 and 5000 gold go in, one of rarity 2 comes out and no gold is left. The
    // types are mixed five and five, so either may result, while the class bonus that all ten
    // share has to stay.
    const auto answer = fields_of(forge(ids(10)));
    ASSERT_EQ(account.artefacts.size(), 1u);
    const practice::Artefact& forged = account.artefacts[0];
    EXPECT_EQ(answer[0], std::to_string(forged.id));
    EXPECT_EQ(forged.id, 11) << "no artefact has ever had it";
    EXPECT_TRUE(forged.type == 3 || forged.type == 4);
    EXPECT_EQ(forged.rarity, 2);
    EXPECT_EQ(forged.class_bonus, 2);
    EXPECT_EQ(answer[6], "4");
    EXPECT_EQ(account.gold, 0);
    EXPECT_EQ(practice::make_artefact(account, 12, 1, 2).root_level, 3) << "what he finds is less good";
}

TEST_F(PracticeWorkshop, RefusesWhatIsntThePlayersToGive) {
    for (int id = 1; id <= 10; ++id) own(id);
    own(11).wearer = 1;
    own(12, 2);
    for (int id = 21; id <= 30; ++id) own(id, 6);
    const std::string nine = ids(9);
    const practice::Account before = account;
    // Each list breaks one rule: too few, one named twice, one that is worn, one of another
    // rarity, an unknown one, an empty last entry, nothing at all, and ten of rarity 6, which has
    // no next.
    for (const std::string& items : {nine, nine + "—9", nine + "—11", nine + "—12", nine + "—99", nine + "—",
                                     std::string(), std::string("21—22—23—24—25—26—27—28—29—30")})
        EXPECT_EQ(forge(items), "Error: 009") << items;
    for (const char* value : {"1—1—", "1—11—", "99—", ""})
        EXPECT_EQ(game.ask("m_StartMassDismantle", {{"Value", value}}), "Error: 009") << value;
    // Comparing the whole account shows that a refused list takes nothing, not even the artefacts
    // in it that could have been given.
    EXPECT_EQ(account, before);
    // One gold below the price of 5000, with a list that is otherwise right, gives an error of its
    // own.
    account.gold = 4999;
    EXPECT_EQ(forge(ids(10)), "Error: 003");
}

TEST_F(PracticeWorkshop, TheGuildHelpsAnUpgradeToSucceed) {
    constexpr int chance_skill = 9, surely = 10000;
    practice::Artefact& artefact = own(1, 1, 15);
    account.gold = 100000000;
    account.own_skills[chance_skill] = surely;
    // Five sure successes lead from 15 to 20. Field 1 of the answer is the level reached.
    for (int upgrade = 16; upgrade <= 20; ++upgrade)
        EXPECT_EQ(fields_of(game.ask("m_upgradeArtifact", {{"ArtId", "1"}})).at(1), std::to_string(upgrade));
    EXPECT_TRUE(artefact.bonuses.empty()) << "common ones have a single bonus";
}

// The game that missed the answer to a success takes the next one for it.
TEST_F(PracticeWorkshop, ABonusIsToldAsLongAsTheArtefactStandsAtItsLevel) {
    constexpr int chance_skill = 9, surely = 10000;
    own(1, 6, 3).bonuses = {};
    account.gold = 100000000;
    const auto upgrade = [&](int chance) {
        account.own_skills[chance_skill] = chance;
        return fields_of(game.ask("m_upgradeArtifact", {{"ArtId", "1"}}));
    };
    for (const int level : {4, 8, 12, 16, 20}) {
        account.artefacts[0].upgrade = level - 1;
        // The success has to come first: it lifts the artefact from level - 1 to level, and the
        // failure after it must repeat that level and its bonus. Declarations in one statement run
        // from left to right.
        const auto success = upgrade(surely), after = upgrade(-surely);
        ASSERT_EQ(success.size(), 4) << level;
        EXPECT_EQ(success[1], std::to_string(level));
        ASSERT_EQ(after.size(), 4) << level;
        EXPECT_TRUE(std::equal(after.begin() + 1, after.end(), success.begin() + 1));
        EXPECT_EQ(after[0] == success[0], level == 20) << "there is nothing to pay for at the last level";
    }
    // Between the steps of four a failure tells no bonus, so the answer has two fields instead of
    // four.
    account.artefacts[0].upgrade = 17;
    EXPECT_EQ(upgrade(-surely).size(), 2);
}

TEST_F(PracticeWorkshop, UpgradesRaiseWhatAnArtefactReturns) {
    own(1);
    own(2, 4, 9);
    own(3, 6, 20);
    // The three parts belong to rarity 1 without upgrades, rarity 4 at level 9 and rarity 6 at
    // level 20. Ingots start at 0, so the stock equals the answer.
    EXPECT_EQ(game.ask("m_StartMassDismantle", {{"Value", ids(3, "—")}}), "338") << "2 + 36 + 300";
    EXPECT_EQ(account.items["Ingot"], 338);
    EXPECT_TRUE(account.artefacts.empty());
}

}  // namespace
