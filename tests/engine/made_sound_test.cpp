/*
 * Runs a sound whose maker spins on a flag while twenty frames advance, and expects the position
 * to stay 0 until the flag is set.
 */
#include <gtest/gtest.h>

#include <atomic>
#include <thread>

#include "engine/engine.h"
#include "engine/speaker.h"

// The frames go on meanwhile, and the sound is heard from its beginning.
TEST(MadeSound, NoFrameWaitsForIt) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    speaker.open();
    // Static, so the lambda can read it without capturing anything.
    static std::atomic<bool> ready = false;
    make_sound = [](const std::string&) {
        while (!ready) std::this_thread::yield();
        return std::string();
    };
    Sound& sound = *add_scene().add_root("root")->sound;
    sound.clip = "music";
    sound.play();
    for (int i = 0; i < 20; ++i) advance(0.1f);
    EXPECT_TRUE(sound.playing);
    EXPECT_EQ(sound.position, 0);
    ready = true;
    while (sound.position == 0) advance(0.1f);
    EXPECT_NEAR(sound.position, 0.1, 1e-3);
}
