/*
 * Records through SDL's dummy driver, twice with the same object, and then tries a driver that
 * doesn't exist.
 */
#include "engine/microphone.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

using namespace std::chrono_literals;

TEST(Microphone, HearsUntilItStops) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    const auto real = open_microphone();
    for (int again = 0; again < 2; ++again) {
        std::vector<float> heard;
        // Waits 50 ms, 100 ms and so on up to 6.4 s; the next, 12.8 s, fails the assertion.
        for (auto time = 50ms; heard.empty(); time *= 2) {  // a busy machine begins to listen late
            ASSERT_LT(time, 10s);
            ASSERT_TRUE(real->start(44100));
            std::this_thread::sleep_for(time);
            heard = real->stop();
        }
        EXPECT_TRUE(real->stop().empty());
    }
}

TEST(Microphone, SaysWhenThereIsNone) {
    setenv("SDL_AUDIODRIVER", "no such driver", 1);
    const auto real = open_microphone();
    EXPECT_FALSE(real->start(44100));
    EXPECT_TRUE(real->stop().empty());
}
