/*
 * Evolves a hero on a practice account, which uses up three others. The fixture sets up six
 * heroes, artefacts, formations and a form that is accepted as it stands. The tests send it
 * unchanged, with one thing wrong at a time, or with lost souls in place of heroes, and then look
 * at the answer and at what became of the account.
 */
#include "practice_account.h"

namespace {

struct PracticeEvolution : testing::Test {
    PracticeAccount game;
    practice::Account& account = game.account;
    PracticeAccount::Posted form{{"TargetEvolutionType", "14"}, {"TargetEvolutionGrade", "1"}};

    PracticeEvolution() {
        account.heroes = {{.id = 1, .type = 14, .level = 20, .gold = true, .hp = 900},
                          {.id = 2, .type = 12},
                          {.id = 3, .type = 2, .gold = true},
                          {.id = 4, .type = 2, .gold = true},
                          {.id = 5, .type = 2},
                          {.id = 6, .type = 12, .grade = 1}};
        account.hero_cards.clear();
        account.items = {{"Soul", 150}, {"Exp_h", 7}, {"ls_s", 1}};
        account.artefacts.resize(2);
        account.artefacts[0].wearer = 1, account.artefacts[1].wearer = 2;
        account.formations.clear();
        practice::formation(account, "campaign").heroes = {2, 1, 0, 0, 0, 0};
        practice::formation(account, "boss").heroes = {1, 0, 0, 0, 0, 0};
        // This formation is longer than six: place 7 is 6 + 1, which is place 1 of its second six.
        practice::formation(account, "elite").heroes[7] = 1;
        for (int place = 0; place < 4; ++place) form["Unit_id_" + std::to_string(place)] = std::to_string(place + 1);
    }
    std::string ask() { return game.ask("m_evolutionNew", form); }
};

TEST_F(PracticeEvolution, UsesUpThreeHeroesAndKeepsTheRest) {
    const auto answer = fields_of(ask());
    ASSERT_EQ(answer.size(), 9u);
    EXPECT_EQ(answer[0], "⌽7") << "he has a new picture";
    EXPECT_EQ(answer[1] + " " + answer[2] + " " + answer[4], "50 7 900");
    // Four of the six heroes go, the evolving one among them, and he comes back as number 7, so
    // three are left. His artefact goes with him, while that of hero 2 becomes free.
    ASSERT_EQ(account.heroes.size(), 3u);
    const practice::Hero& hero = practice::find_hero(account, 7);
    EXPECT_EQ(hero.grade * 10 + hero.level, 11);
    EXPECT_EQ(account.artefacts[0].wearer, 7);
    EXPECT_EQ(account.artefacts[1].wearer, 0);
    // The new hero stands at 3 instead of 1, and below, in the elite formation, at 6 + 3 instead
    // of 6 + 1.
    EXPECT_EQ(practice::formation(account, "campaign").heroes, (std::vector{0, 0, 0, 7, 0, 0})) << "a slayer";
    EXPECT_EQ(practice::formation(account, "elite").heroes[9], 7);
    EXPECT_EQ(practice::formation(account, "boss").heroes, std::vector<int>(6));
    EXPECT_EQ(ask(), "Error: 009") << "a request that comes again finds nobody";
}

TEST_F(PracticeEvolution, RefusesWhatDoesNotFit) {
    const std::pair<const char*, const char*> cases[] = {{"Unit_id_1", "3"},  // of another class, and already used up
                                                         {"Unit_id_1", "5"},
                                                         {"Unit_id_2", "6"},  // too many stars
                                                         {"Unit_id_2", "1"},
                                                         {"Unit_id_2", "2"},
                                                         {"Unit_id_2", "99"},
                                                         {"Soul_id_1", "ls_s"},
                                                         {"TargetEvolutionGrade", "3"},
                                                         {"TargetEvolutionType", "12"}};
    const practice::Account before = account;
    for (auto& [field, value] : cases) {
        // Keeps the whole form and not only the old value, since Soul_id_1 is a field that the
        // right form does not have.
        const auto right = form;
        form[field] = value;
        EXPECT_EQ(ask(), "Error: 009") << field << " " << value;
        form = right;
    }
    EXPECT_EQ(account, before);

    // The evolution costs 100 souls, as 150 became 50 in the test above, so 99 are one too few.
    account.items["Soul"] = 99;
    EXPECT_EQ(ask(), "Error: 003");
    account.items["Soul"] = 100;
    // Hero 4 would be used up, which is refused while he defends the arena.
    practice::formation(account, "arena_defense").heroes[0] = 4;
    EXPECT_EQ(ask(), "Error: 040");
    practice::formation(account, "arena_defense").heroes[0] = 1;
    account.heroes[0].level = 19;
    EXPECT_EQ(ask(), "Error: 009");
}

TEST_F(PracticeEvolution, FiveStarsTakeLostSouls) {
    account.heroes = {{.id = 1, .type = 14, .grade = 9, .level = 100}};
    account.items = {{"Soul", 6000}, {"ls_s", 1}, {"ls", 1}, {"ls_m_g", 1}};
    form = {{"TargetEvolutionType", "14"}, {"TargetEvolutionGrade", "12"}, {"Unit_id_0", "1"}, {"Soul_id_1", "ls_m_g"},
            {"Soul_id_2", "ls"},           {"Soul_id_3", "ls_s"}};
    EXPECT_EQ(ask(), "Error: 009") << "the first is bound to the class";
    // Puts ls_s first and ls_m_g third. Then the evolution takes all 6000 souls and one of each
    // lost soul.
    std::swap(form["Soul_id_1"], form["Soul_id_3"]);
    EXPECT_EQ(fields_of(ask())[1], "0");
    EXPECT_EQ(account.items["ls_s"] + account.items["ls"] + account.items["ls_m_g"], 0);
}

}  // namespace
