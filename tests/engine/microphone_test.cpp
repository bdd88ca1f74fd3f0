#include "engine/microphone.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

TEST(Microphone, HearsUntilItStops) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    const auto real = open_microphone();
    for (int again = 0; again < 2; ++again) {
        ASSERT_TRUE(real->start(44100));
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
        EXPECT_GT(real->stop().size(), 1000u);
        EXPECT_TRUE(real->stop().empty());
    }
}

TEST(Microphone, SaysWhenThereIsNone) {
    setenv("SDL_AUDIODRIVER", "no such driver", 1);
    const auto real = open_microphone();
    EXPECT_FALSE(real->start(44100));
    EXPECT_TRUE(real->stop().empty());
}
