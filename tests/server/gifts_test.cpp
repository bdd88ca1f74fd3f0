/*
 * Gifts are claimed by operation name through a PracticeAccount, and the tests check both the
 * answer and the account behind it. A claim that can't be paid answers "Error: 009". State stays
 * in the account from one request to the next, so the order of the claims within a test matters.
 * Where time counts, the test moves game.now itself.
 */
#include "practice_account.h"

namespace {

struct PracticeGifts : testing::Test {
    PracticeAccount game;
    practice::Account& account = game.account;

    // Starting from zero, the totals show exactly what the gifts have brought.
    PracticeGifts() { account.gold = account.crystals = 0; }
};

TEST_F(PracticeGifts, AFinishedQuestPaysOnce) {
    const auto claim = [&](const char* number) { return game.ask("m_getRewardQuestDaily", {{"TypeQuest", number}}); };
    account.daily_quests = {{.progress = 4, .target = 5, .reward = 1, .count = 500},
                            {.progress = 5, .target = 5, .reward = 1, .count = 500},
                            {.progress = 5, .target = 5, .reward = 20, .count = 2},
                            {.progress = 5, .target = 5, .reward = 14, .count = 1}};
    // Quests count from 1. Number 1 stands at 4 of 5, 0 and 5 lie outside the four quests, and x
    // is no number.
    for (const char* refused : {"0", "1", "5", "x"}) EXPECT_EQ(claim(refused), "Error: 009") << refused;
    EXPECT_EQ(claim("2"), "");
    EXPECT_EQ(claim("2"), "Error: 009");
    EXPECT_EQ(account.gold, 500);
    const int eye = std::stoi(claim("3"));
    EXPECT_TRUE(eye >= 20 && eye <= 25);
    // The third field is the id of the new card, which must be in the account exactly once.
    const int hero = std::stoi(fields_of(claim("4"))[2]);
    EXPECT_EQ(std::ranges::count(account.hero_cards, hero, &practice::HeroCard::id), 1);
}

TEST_F(PracticeGifts, AnAchievementHasANextGoal) {
    account.achievements = {{.progress = 25, .target = 10, .rewards = {{2, 50}, {1, 9}}}};
    const auto claim = [&] { return game.ask("m_getRewardQuestAchievement", {{"TypeQuest", "1"}}); };
    // Progress 25 is enough for goal 10 and for the one after it, with 50 crystals both times.
    // Then the goal is 40 and the third claim fails.
    EXPECT_EQ(claim() + claim(), "");
    EXPECT_EQ(claim(), "Error: 009");
    EXPECT_EQ(account.crystals, 100);
    EXPECT_EQ(account.achievements[0].target, 40);
    account.achievements = {{.progress = 102, .target = 100, .rewards = {}}};
    EXPECT_TRUE(game.ask("m_getAchievementQuest").starts_with("102—200—")) << "it brings nothing to claim";
}

TEST_F(PracticeGifts, EachDayHasOneOfEachTrack) {
    account.daily_gift = {.day = 1};
    account.week_gift = {.day = 7};
    EXPECT_EQ(game.ask("m_GetEveryDayReward"), "1—2000⌓");
    EXPECT_EQ(game.ask("m_GetEveryDayReward"), "Error: 009");
    EXPECT_EQ(fields_of(game.ask("m_Get7DayReward")).size(), 4u) << "a hero";
    EXPECT_EQ(game.ask("m_Get7DayReward"), "Error: 009");
    game.now += practice::seconds_a_day;
    practice::begin_day(account, game.now);
    // Day 8 is past the seven gifts, so the claim below is refused although a new day has begun.
    EXPECT_EQ(game.ask("m_load7DayGift"), "8—0");
    EXPECT_EQ(game.ask("m_Get7DayReward"), "Error: 009");
    EXPECT_TRUE(game.ask("m_loadEveryDayReward").starts_with("2—0"));

    account.daily_gift = {.day = 30};
    // After day 30 the track starts again at day 1.
    EXPECT_TRUE(game.ask("m_GetEveryDayReward").starts_with("⌓"));
    EXPECT_EQ(account.daily_gift.day, 1);
}

TEST_F(PracticeGifts, AdvertisementsPayTenTimesADay) {
    for (int i = 0; i < 10; ++i) EXPECT_EQ(game.ask("m_ShowNewAds", {{"TypeAd", "4"}}), "");
    EXPECT_EQ(game.ask("m_ShowNewAds", {{"TypeAd", "4"}}), "Error: 009");
    EXPECT_EQ(account.crystals, 100);
    EXPECT_EQ(game.ask("m_getAllRewardAds"), "Error: 009");
    account.shop.no_ads = true;
    EXPECT_EQ(game.ask("m_getAllRewardAds"), "10000—8000—100—0—30");
    EXPECT_EQ(account.gold, 10000);

    account.shop.crystal_ads = 6;
    game.ask("m_AddCrystalAds");
    game.ask("m_GetCrystalAds");
    // The 100 crystals grow by the 6 that were waiting and by 3 more from m_AddCrystalAds.
    EXPECT_EQ(account.crystals, 109);
    EXPECT_EQ(account.shop.crystal_ads, 0);
}

TEST_F(PracticeGifts, EnergyGrowsFasterForAWhile) {
    account.energy = 0;
    account.max_energy = 1000;
    account.energy_at = game.now;
    game.ask("m_ShowNewAds", {{"TypeAd", "5"}});
    EXPECT_EQ(game.ask("m_GetEnergy"), "0—0—21600");
    game.now += 2410;
    // 2410 seconds are ten points of 240 seconds, with 10 seconds left towards the next.
    EXPECT_EQ(game.ask("m_GetEnergy"), "10—10—19190");
    game.now += 19190 + 290;  // the last seconds count for a slower point
    // The last 19190 fast seconds and the 10 left over are 19200, or 80 points. The other 290
    // aren't enough for a slower point.
    EXPECT_EQ(game.ask("m_GetEnergy"), "90—290—0");
    account.shop.no_ads = true;
    // With no_ads the fast pace holds without the boost, so the same 290 seconds become one point
    // and 50 seconds.
    EXPECT_EQ(game.ask("m_GetEnergy"), "91—50—0");
}

}  // namespace
