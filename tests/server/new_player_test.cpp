// What a new player has and gets is enough for every lesson of the tutorial, and a new start goes on at the right step.
#include "heroes/unit.h"
#include "practice_account.h"

namespace {

struct NewPlayer : testing::Test {
    PracticeAccount game;
    // A reference into game: what a test assigns to account, such as an earlier copy of it, is
    // what the next ask() works on. It has to stand after game, as members are initialised in the
    // order of their declaration.
    practice::Account& account = game.account;

    NewPlayer() { account = practice::new_account(1, 1001, game.now, "new"); }

    std::string step() { return fields_of(game.ask("m_get_start_value_0437"))[26]; }

    // With all whom he can send: no two of a type.
    void win(int level, std::size_t heroes_needed = 1) {
        std::vector<int> heroes;
        std::set<int> types;
        // Keeps the first hero of each type, in the order of the roster. launch() sends six at the
        // most and fills the places left over with 0.
        for (const auto& hero : account.heroes)
            if (types.insert(hero.type).second) heroes.push_back(hero.id);
        EXPECT_GE(heroes.size(), heroes_needed);
        // launch() adds its own leader only where the form has none, so Leader_type stays "0" here
        // and doesn't become 12. When this ASSERT fails, it leaves win() but not the test that
        // called it.
        ASSERT_EQ(game.launch("m_LaunchBattleCampaign",
                              {{"level", std::to_string(level)}, {"difficult", "1"}, {"Leader_type", "0"}}, heroes),
                  "1");
        EXPECT_FALSE(game.ask("m_BattleWin", {{"DeadHeroes", "0"}}).starts_with("Error"));
    }

    // The first achievement's reward. Heroes among it take a place in the roster at once.
    void claim() {
        // An achievement without rewards doesn't count, even when its target is reached.
        const auto is_reached = [](auto& quest) { return !quest.rewards.empty() && quest.progress >= quest.target; };
        EXPECT_EQ(std::ranges::count_if(account.achievements, is_reached), 1) << "another one stands beside it";
        EXPECT_FALSE(game.ask("m_getRewardQuestAchievement", {{"TypeQuest", "1"}}).starts_with("Error"));
        // Goes over a copy: a request can take its card out of account.hero_cards, which would
        // break a loop over that vector itself.
        for (const practice::HeroCard card : std::vector(account.hero_cards))
            game.ask("m_summon_inv_hero", {{"targetUnitId", std::to_string(card.id)}});
        EXPECT_TRUE(account.hero_cards.empty());
    }

    std::string raise_first_hero(int levels) {
        return game.ask("m_UpgradeHero", {{"Unit_ID", "1"}, {"LvlUp", std::to_string(levels)}});
    }
};

TEST_F(NewPlayer, EveryLessonCanBePaidForAndDone) {
    EXPECT_EQ(step(), "1");
    win(1);
    EXPECT_EQ(step(), "5");
    claim();
    EXPECT_EQ(step(), "7");
    // From here to level 5 the team needs as many different types as the level's number, so
    // doubles among the rewards wouldn't do.
    win(2, 2);
    EXPECT_EQ(step(), "10");
    claim();
    EXPECT_EQ(step(), "12");

    const int level = account.heroes[0].level;
    raise_first_hero(1);
    EXPECT_EQ(account.heroes[0].level, level + 1);
    EXPECT_EQ(step(), "13");
    win(3, 3);
    EXPECT_EQ(step(), "16");
    claim();
    EXPECT_EQ(step(), "18");

    // The iterator is used again after both requests below. It holds only as long as they change
    // the artefact in place and neither add nor remove one.
    const auto armour = std::ranges::find(account.artefacts, 3, &practice::Artefact::type);
    ASSERT_NE(armour, account.artefacts.end());
    const std::string id = std::to_string(armour->id);
    game.ask("m_equipBestArtifact", {{"UnitId", "1"},
                                     {"ArtId_0", "0"},
                                     {"ArtId_1", "0"},
                                     {"ArtId_2", id},
                                     {"ArtId_3", "0"},
                                     {"ArtId_4", "0"},
                                     {"ArtId_5", "0"}});
    EXPECT_EQ(armour->wearer, 1);
    EXPECT_EQ(step(), "19");
    game.ask("m_upgradeArtifact", {{"ArtId", id}});
    EXPECT_EQ(armour->upgrade, 1);
    EXPECT_EQ(step(), "20");

    win(4, 4);
    EXPECT_EQ(step(), "23");
    claim();
    EXPECT_EQ(step(), "25");
    win(5, 5);
    EXPECT_EQ(step(), "28");
    claim();
    EXPECT_EQ(step(), "30");
    win(6);
    EXPECT_EQ(step(), "32");
    claim();
    EXPECT_EQ(step(), "34");

    // Asks for more levels than are left, as he has already been raised once: the level has to
    // stop at the cap.
    raise_first_hero(level_cap(0));
    EXPECT_EQ(account.heroes[0].level, level_cap(0));
    EXPECT_EQ(step(), "35");
    PracticeAccount::Posted fusion = {{"TargetEvolutionType", "56"}, {"TargetEvolutionGrade", "1"}};
    // place grows only with a hero of type 56, so the posted names run from Unit_id_0 without a
    // gap.
    for (int place = 0; const auto& hero : account.heroes)
        if (hero.type == 56) fusion.insert({"Unit_id_" + std::to_string(place++), std::to_string(hero.id)});
    EXPECT_FALSE(game.ask("m_evolutionNew", fusion).starts_with("Error"));
    EXPECT_EQ(step(), "43");
    EXPECT_FALSE(game.ask("summon.php", {{"countSummon", "1"}, {"typeSummon", "2"}}).starts_with("Error"));
    EXPECT_EQ(step(), "45");
    EXPECT_EQ(account.heroes.size(), 6) << "a full team goes on";

    win(1);
    EXPECT_EQ(step(), "45") << "nobody goes back";
}

TEST_F(NewPlayer, TheArmourOfTheThirdLevelNeedsNoLuck) {
    win(1), win(2);
    const practice::Account before = account;
    // Each round starts from the same copy, taken after level 2. An armour that came in nine of
    // ten victories would pass all 40 rounds only about once in 70 runs of the test.
    for (int i = 0; i < 40; ++i) {
        account = before;
        win(3);
        EXPECT_EQ(std::ranges::count(account.artefacts, 3, &practice::Artefact::type), 1);
    }
}

// An answer of the game may have been lost, or a lesson couldn't be done: what he does next tells where he is.
TEST_F(NewPlayer, ASkippedLessonHoldsNobodyUp) {
    account.tutorial_step = 12;
    // One digit for each level won: "33" makes level 3 the next one. The step goes from 12 to 16
    // without the 13 that raising a hero would have brought.
    account.campaign[0] = "33";
    win(3);
    EXPECT_EQ(step(), "16");
    account.tutorial_step = 34;
    game.ask("summon.php", {{"countSummon", "1"}, {"typeSummon", "2"}});
    EXPECT_EQ(step(), "45");
}

TEST_F(NewPlayer, OnlyANewLevelLeadsOn) {
    win(1), win(1);
    EXPECT_EQ(step(), "5") << "the reward for two levels couldn't be claimed";
}

TEST_F(NewPlayer, TheFirstAchievementGoesOnAfterItsList) {
    practice::Achievement& levels = account.achievements[0];
    levels.progress = 1000;
    std::vector<int> goals;
    // The goal is noted before the claim, because the claim puts the next one in its place. With a
    // progress of 1000 none of the nine is out of reach.
    for (int i = 0; i < 9; ++i) {
        goals.push_back(levels.target);
        game.ask("m_getRewardQuestAchievement", {{"TypeQuest", "1"}});
    }
    EXPECT_EQ(goals, (std::vector{1, 2, 3, 4, 5, 6, 10, 20, 40}));
}

TEST_F(NewPlayer, TheDungeonOpensWithACellToWinAndALampForIt) {
    practice::win_levels(account, 10);
    const PracticeAccount::Posted cell = {{"width", "0"}, {"height", "1"}, {"Leader_type", "0"}};
    ASSERT_EQ(game.launch("m_LaunchBattleDungeon", cell, {1}), "1");
    EXPECT_FALSE(game.ask("m_BattleWin").starts_with("Error"));
    EXPECT_FALSE(game.ask("m_NewZoneDungeon_0437", cell).starts_with("Error")) << "there is a lamp";
    EXPECT_EQ(step(), "45") << "whoever has come so far needs no tutorial";
}

}  // namespace
