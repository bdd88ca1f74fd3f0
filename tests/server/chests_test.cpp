/*
 * Draws heroes from chests and claims the rewards for many draws. The fixture is both test and
 * account, so a test sets the account's fields directly, sends requests and then reads the answers
 * or the fields. The first test lets the game's own screens do the asking and compares their
 * counts with the account; the others send the requests themselves.
 */
#include <gtest/gtest.h>

#include "heroes/unit.h"
#include "items/inventory.h"
#include "menu/shared_look.h"
#include "mode_screens.h"
#include "practice_account.h"
#include "quests/quest.h"
#include "summon/summon_unit.h"

namespace {

struct PracticeChests : testing::Test, PracticeAccount {
    std::string open(int count, int chest) {
        return ask("summon.php", {{"countSummon", std::to_string(count)}, {"typeSummon", std::to_string(chest)}});
    }
    std::string claim(int summons) { return ask("m_getRewardSummonCycle", {{"SummonRew", std::to_string(summons)}}); }
};

TEST_F(PracticeChests, TheGameCountsAsTheServerDoes) {
    ModeScreens main;
    // Leads the game's requests to this test's account. A request goes by its MethodType or,
    // without one, by the last part of its address.
    main.network.reply = [&](auto& url, const Form& form) {
        const std::string name = form["MethodType"];
        return ask(name.empty() ? url.substr(url.rfind('/') + 1) : name, practice::read_form(form.url_encoded()));
    };
    // The loop draws 10 + 10 from chest 1, 1 + 10 from chest 2 and 30 from chest 3: 61 heroes for
    // 62 places. One of the 11 Key2 must be left, for the single draw takes none.
    account.items = {{"Key1", 20}, {"Key2", 11}, {"Key3", 30}};
    account.heroes.clear();
    account.hero_places = 62;
    account.summon_gifts = {};
    for (auto& achievement : account.achievements) achievement.progress = 0;
    for (auto* quests : {&account.daily_quests, &account.weekly_quests}) (*quests)[6].progress = 0;
    Summon_Unit& chests = *Summon_Unit::SU;
    chests.Panel_Summon->show();
    for (auto [count, chest] : {std::pair{10, 1}, {10, 1}, {1, 2}, {10, 2}, {10, 3}, {10, 3}, {10, 3}}) {
        chests.HowMuchSummon(count);
        chests.Summon(chest);
        main.run(0.2f);
    }
    EXPECT_EQ(Inventory::Inv->Keys, (std::array{0, 1, 0}));
    std::set<int> roster, kept;
    for (auto& hero : main.menu.All_Player_Units) roster.insert(hero->Unit_ID);
    for (auto& hero : account.heroes) kept.insert(hero.id);
    EXPECT_EQ(kept.size(), 61u);
    EXPECT_EQ(roster, kept);
    for (int number : {1, 2, 3, 4, 18})
        EXPECT_EQ(main.menu.All_quest_Achievement[number]->CurrentValue, account.achievements[number].progress)
            << number;
    EXPECT_EQ(main.menu.All_quest_Daily[6]->CurrentValue, account.daily_quests[6].progress);
}

TEST_F(PracticeChests, NeedKeysAndPlaces) {
    account.items = {{"Key1", 9}, {"Key2", 10}};
    account.free_summon = true;
    account.hero_places = int(account.heroes.size()) + 2;
    EXPECT_EQ(open(1, 2).find("Error"), std::string::npos);  // today's free one
    EXPECT_EQ(account.items["Key2"], 10);
    const practice::Account before = account;
    // One place is left now. Nine keys do not pay for ten draws, and that answer comes before the
    // one for want of places; with ten Key2 only places are short.
    EXPECT_EQ(open(10, 1), "Error: 003");
    EXPECT_EQ(open(1, 3), "Error: 003");
    EXPECT_EQ(open(10, 2), "Error: 060");
    for (auto [count, chest] : {std::pair{2, 1}, {-1, 1}, {1, 0}, {1, 4}}) EXPECT_EQ(open(count, chest), "Error: 009");
    EXPECT_EQ(account, before);
    EXPECT_TRUE(open(1, 2).ends_with("‖Key2—9"));
}

TEST_F(PracticeChests, KeepWhatTheGameTells) {
    account.items["Key2"] = 4000;
    account.hero_places = 5000;
    account.own_skills[15] = 100;  // adds 2 per cent to the chance of gold
    account.heroes.clear();
    // Of 2000 heroes, 1100, 760 and 140 are 55, 38 and 7 per cent. For independent draws the
    // margins are more than five standard deviations wide, so chance hardly breaks them.
    for (int i = 0; i < 200; ++i) open(10, 2);
    std::map<int, int> stars;
    int gold = 0;
    for (auto& hero : account.heroes) ++stars[star_count(hero.grade)], gold += hero.gold;
    EXPECT_NEAR(stars[1], 1100, 130);
    EXPECT_NEAR(stars[2], 760, 130);
    EXPECT_NEAR(stars[3], 140, 60);
    EXPECT_NEAR(gold, 120, 65);
}

TEST_F(PracticeChests, PayEachRewardOfAHundredOnce) {
    // Together 104 draws, with the reward for 20 already taken. The last reward closes the hundred
    // and leaves four for the next round, too few for its first reward.
    account.achievements[3].progress = 100;
    account.achievements[4].progress = 4;
    account.summon_gifts = {1, 0, 0, 0, 0};
    EXPECT_EQ(claim(20), "Error: 009");
    EXPECT_EQ(claim(120), "Error: 009");
    EXPECT_EQ(claim(30), "Error: 009");
    EXPECT_EQ(claim(40), "2—100");
    EXPECT_TRUE(claim(60).starts_with("13—"));
    EXPECT_EQ(claim(80), "5—1");
    const int places = std::exchange(account.hero_places, 0);
    EXPECT_EQ(claim(100), "Error: 060");
    account.hero_places = places;
    EXPECT_TRUE(claim(100).starts_with("15—"));
    EXPECT_EQ(account.summon_cycles, 1);
    EXPECT_EQ(claim(20), "Error: 009");  // four so far
}

}  // namespace
