/*
 * Drives LoadAllOnStart through passes of requests against a scripted network and checks what is
 * sent, how often, and when the loader gives up. Two flags describe a load: complete_load says
 * that it succeeded, ready_check_load that its attempt is over, whatever the result. A pass sends
 * what is not complete, and load_retry counts the passes that have to be followed by another, up
 * to 100. Time is simulated, so a test has to run the stage long enough for the passes it expects.
 */
#include <gtest/gtest.h>

#include "chat/chat.h"
#include "heroes/hero_stat_calculator.h"
#include "main_scene.h"
#include "net/check_session.h"
#include "stage.h"

namespace {

struct StartUpTest : testing::Test {
    Stage stage;
    LoadData& load = *LoadData::LD;

    // A pass in which only these requests are still to be sent.
    void start_with(std::initializer_list<int> numbers) {
        // Everything counts as loaded and finished first; then the given numbers lose only their
        // complete_load flag, which is what makes the loader send them.
        load.complete_load.fill(true);
        load.ready_check_load.fill(true);
        for (int number : numbers) load.complete_load[number] = false;
        load.start(load.LoadAllOnStart());
    }

    // Gives up after 1000 steps of 0.05, which is 50 simulated seconds. The ASSERT leaves only
    // this helper, so the calling test goes on after a failure.
    void run_until(std::function<bool()> condition) {
        for (int i = 0; i < 1000 && !condition(); ++i) stage.run(0.05f);
        ASSERT_TRUE(condition());
    }

    // How often each operation was sent.
    std::map<std::string, int> sent() const {
        std::map<std::string, int> counts;
        // Look-ups of the country are Get requests and stay out of these counts.
        for (auto& request : stage.network.sent)
            if (request.kind == HttpRequest::Post) ++counts[request.form["MethodType"]];
        return counts;
    }
    float bar() const { return load.LoadBar->slider->value(); }
};

TEST_F(StartUpTest, ALoadCountsHoweverItEnds) {
    auto request = [&](int number) {
        return load.start_up_load(number, "http://server/load", Form(), [](auto&) { return true; });
    };
    load.LoadBar->slider->set(0.5f);
    load.ready_check_load.fill(false);
    // Answers are handed out in the order of the requests: load 4 gets none and load 6 gets
    // "fine". Swapping the starts would swap the results.
    stage.network.queue(std::nullopt);
    load.start(request(4));
    stage.network.queue("fine");
    load.start(request(6));
    stage.run(0.1f);
    EXPECT_TRUE(load.complete_load[6]);
    EXPECT_FALSE(load.ready_check_load[4]);
    // The lost answer takes longer to be noticed: load 4 is still open after 0.1 seconds and over
    // after 0.4, but not complete.
    stage.run(0.3f);
    EXPECT_TRUE(load.ready_check_load[4]);
    EXPECT_FALSE(load.complete_load[4]);
    EXPECT_NEAR(bar(), 0.5f + LoadData::load_step, 1e-6f);
}

TEST_F(StartUpTest, OnlyWhatFailedIsSentAgain) {
    stage.add<Chat>();  // keeps the blocked players
    bool failed = false;
    stage.network.reply = [&](auto&, const Form& form) -> std::optional<std::string> {
        if (form["MethodType"] != "m_getSummonData") return "";
        // The exchange returns the old value, so just the first request for the summon data is
        // lost. The second gets 31 zeros, one from the start and 30 from the loop.
        if (!std::exchange(failed, true)) return std::nullopt;
        std::string numbers = "0";
        for (int i = 1; i < 31; ++i) numbers += "—0";
        return numbers;
    };
    start_with({12, 32});
    stage.run(1);
    // Load 32 succeeded in the first pass and is left out of the second, while load 12 goes out
    // twice.
    EXPECT_EQ(sent(), (std::map<std::string, int>{{"m_getSummonData", 2}, {"m_loadBlockPlayers", 1}}));
    EXPECT_EQ(load.load_retry, 1);
    EXPECT_NEAR(bar(), 0.5f + LoadData::load_step, 1e-6f);
}

TEST_F(StartUpTest, ItGivesUpAfterAHundredPasses) {
    // Hidden first, so that finding it shown proves that the loader gave up.
    load.Server_away->hide();
    start_with({12});
    stage.run(60);
    EXPECT_EQ(sent(), (std::map<std::string, int>{{"m_getSummonData", 100}}));
    EXPECT_EQ(load.load_retry, 100);
    EXPECT_TRUE(load.Server_away->shown());
}

TEST(StartUp, ATapBeginsAgainWhenTheServerWasAwayForGood) {
    MainScene main;
    LoadData& load = *LoadData::LD;
    load.complete_load.fill(true);
    load.ready_check_load.fill(true);
    load.complete_load[12] = false;
    // With 99 passes counted, one more failure is enough to show Server_away.
    load.load_retry = 99;
    load.start(load.LoadAllOnStart());
    main.run(1);
    ASSERT_TRUE(load.Server_away->active());
    main.network.sent.clear();
    load.Server_away->tap();
    EXPECT_FALSE(load.Server_away->active());
    main.run(1);
    const auto asked = std::ranges::count(main.network.sent, "m_getSummonData",
                                          [](auto& request) { return request.form["MethodType"]; });
    // More than one request proves that the tap also reset the count of passes; from 99 on there
    // would be one at most.
    EXPECT_GT(asked, 1);
}

TEST(StartUp, AMidnightWhoseAnswerGotLostIsNoticedByTheAgeOfTheSession) {
    const struct {
        double session_lasted;
        // The day began ten seconds ago, as 86400 - 86390 = 10. A session of 20 seconds is older
        // than that, so midnight fell within it; one of 5 seconds began after midnight. The last
        // case has the old session too, but its first answer arrives, and the player stays.
        bool is_lost, enters_anew;
    } cases[] = {{20, true, true}, {5, true, false}, {20, false, false}};
    for (auto& [session_lasted, is_lost, enters_anew] : cases) {
        MainScene main;
        LoadData& load = *LoadData::LD;
        load.complete_load.fill(true);
        load.ready_check_load.fill(true);
        load.complete_load[3] = false;
        load.all_load = true;
        CheckSession::asked_for_session = game_clock.real - session_lasted;
        bool answers = !is_lost;
        main.network.reply = [&](auto& url, auto&) -> ScriptedNetwork::Reply {
            // When the answer is to be lost, the first request for the new day fails and turns the
            // flag, so the next pass gets its answer.
            if (url != ServerUrls::NewDayUrl || !std::exchange(answers, true)) return std::nullopt;
            return "‖86390—2—0";  // the day has lasted ten seconds
        };
        load.start(load.LoadAllOnStart());
        main.run(1);
        EXPECT_EQ(find_scene("Login") != nullptr, enters_anew) << session_lasted << " " << is_lost;
    }
}

TEST_F(StartUpTest, AnotherDevicesSessionEndsIt) {
    stage.network.reply = [](auto&, auto&) { return "Error: 001"; };
    start_with({12, 35});  // the first waits for the second
    stage.run(5);
    EXPECT_EQ(sent(), (std::map<std::string, int>{{"m_checkSkins", 1}}));
    // The flag is static and would otherwise stay set for the tests that follow.
    ErrorList::BlockGame = false;
}

TEST_F(StartUpTest, FailedPassesDontAddUpToManyLookUpsOfTheCountry) {
    start_with({12});
    // Stays just below the 30 seconds after which the country is asked for again, so a second
    // look-up could only come from a repeated pass.
    stage.run(29);
    EXPECT_GT(load.load_retry, 10);
    EXPECT_EQ(std::ranges::count(stage.network.sent, HttpRequest::Get, &HttpRequest::kind), 1);
}

TEST_F(StartUpTest, OneLoaderRunsAtATime) {
    load.complete_load.fill(false);
    load.load_retry = 98;  // two passes are left
    load.start(load.LoadAllOnStart());
    run_until([&] { return load.load_retry == 100; });
    EXPECT_EQ(sent().size(), 34u);  // the day's state has no operation's name
    // Two passes send each operation twice; a second loader running alongside would raise the
    // counts.
    for (auto& [method, count] : sent()) EXPECT_EQ(count, 2) << method;
}

TEST_F(StartUpTest, APassEndsWhereTheNextOneBegins) {
    bool failed = false;
    stage.network.reply = [&](auto&, const Form& form) -> std::optional<std::string> {
        if (form["MethodType"] == "m_load_invArtNew2" && !std::exchange(failed, true)) return std::nullopt;
        return "";
    };
    start_with({4, 15});  // the rest of the pass waits for the artefacts
    stage.run(1);
    // The lost artefacts force a second pass, but the boss formation goes out only once over both.
    EXPECT_EQ(sent(), (std::map<std::string, int>{{"m_load_invArtNew2", 2}, {"formation_boss", 1}}));
}

TEST_F(StartUpTest, TheBossFormationHoldsNothingUp) {
    start_with({15});
    stage.run(1);
    EXPECT_EQ(sent(), (std::map<std::string, int>{{"formation_boss", 1}}));
    // Its request gets no answer here either, yet that failure is no reason for another pass.
    EXPECT_EQ(load.load_retry, 0);
}

TEST_F(StartUpTest, AnotherAccountsBonusesDoNotStayButThoseLoadedDo) {
    float& bonus = HeroStatCalculator::Arena_Mult_HP;
    bonus = 1.5f;
    start_with({12});
    stage.run(1);
    EXPECT_GT(load.load_retry, 1);
    // Failed passes must leave the bonus alone: a load that is already complete isn't sent again,
    // so nothing would bring the value back. Only a new LoadData resets it to 1.
    EXPECT_EQ(bonus, 1.5f);
    stage.add<LoadData>();
    EXPECT_EQ(bonus, 1);
}

TEST_F(StartUpTest, TheMinesLoadMovesTheBarEvenWhenItFails) {
    start_with({13});
    // One pass means one failure, so the bar has to move by exactly one step.
    load.load_retry = 99;  // the last pass
    stage.run(0.5f);
    EXPECT_EQ(load.load_retry, 100);
    EXPECT_NEAR(bar(), 0.5f + LoadData::load_step, 1e-6f);
}

TEST_F(StartUpTest, TheCountryIsAskedForUntilItIsKnown) {
    for (auto* answer : {"", "{}", R"({"countryCode": ""})", R"({"countryCode": "RU"})"}) stage.network.queue(answer);
    Game_Control::Country = "NONRU";
    load.start(load.UpdateCountryFromServer());
    // Look-ups go out at 0, 30 and 60 seconds, and these three answers hold no usable code. The
    // fourth, at 90, falls into the next run and brings "RU".
    stage.run(89);
    EXPECT_EQ(stage.network.sent.size(), 3u);
    stage.run(2);
    EXPECT_EQ(Game_Control::Country, "RU");
    EXPECT_EQ(platform.settings.get("Country", ""), "RU");

    stage.network.queue(R"({"countryCode": "DE"})");
    load.start(load.UpdateCountryFromServer());
    stage.run(0.1f);
    // A code such as "DE" isn't kept as it is but becomes "NONRU", and being known it ends the
    // asking: four look-ups before and one now make five.
    EXPECT_EQ(Game_Control::Country, "NONRU");
    EXPECT_EQ(stage.network.sent.size(), 5u);
}

}  // namespace
