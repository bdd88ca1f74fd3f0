/*
 * Starts two loads of the start-up side by side, one of which fails at first, and checks that both
 * end up ready while only the good one is complete. The scripted failures are used up request by
 * request.
 */
#include <gtest/gtest.h>

#include "stage.h"

namespace {

// A start-up whose requests each fail as often as the test says.
struct StartUpTest : testing::Test {
    Stage stage;
    std::map<int, int> failures;
    std::vector<int> sent;

    Task<> request(int number) {
        sent.push_back(number);
        // Each call uses up one failure. A number without an entry starts at 0 and succeeds at
        // once.
        stage.network.queue(failures[number]-- > 0 ? std::nullopt : std::optional<std::string>("fine"));
        return LoadData::LD->start_up_load(number, "http://server/load", Form(), [](auto&) { return true; });
    }
};

TEST_F(StartUpTest, ALoadCountsHoweverItEnds) {
    auto* load = stage.add<LoadData>();
    stage.run(0.1f);
    load->ready_check_load.fill(false);
    failures = {{4, 1}};
    load->start(request(4));
    load->start(request(6));
    stage.run(0.1f);
    EXPECT_TRUE(load->complete_load[6]);
    // The failed load is ready only later, so the start waits for it a while.
    EXPECT_FALSE(load->ready_check_load[4]);
    stage.run(0.3f);
    EXPECT_TRUE(load->ready_check_load[4]);
    EXPECT_FALSE(load->complete_load[4]);
    EXPECT_NEAR(load->LoadBar->slider->value(), 0.5f + LoadData::load_step, 1e-6f);
}

}  // namespace
