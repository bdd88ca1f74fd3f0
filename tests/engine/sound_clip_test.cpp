/*
 * Writes a tone of seven seconds to an Ogg file and checks what a SoundClip gives back for it. The
 * helper asks for moment after moment at the rate of a card, which differs from the file's, and
 * waits before each question so that the result doesn't depend on how fast pieces are read. The
 * tests then look for clicks, loudness, limits and damaged files in the samples it collected.
 */
#include "engine/sound_clip.h"

#include <gtest/gtest.h>
#include <sndfile.h>

#include <numbers>

#include "engine/files.h"
#include "engine/temporary_folder.h"

namespace {

constexpr int file_rate = 22050;
constexpr double seconds = 7, card_rate = 32000;

struct RecordedTone : testing::Test {
    // Must stay above the recording, whose path is made from it.
    TemporaryFolder folder;
    Recording recording{folder / "tone.ogg"};

    RecordedTone() {
        SF_INFO form{0, file_rate, 1, SF_FORMAT_OGG | SF_FORMAT_VORBIS, 0, 0};
        std::vector<float> samples(std::size_t(seconds * file_rate));
        for (std::size_t i = 0; i < samples.size(); ++i)
            samples[i] = 0.5f * float(std::sin(2 * std::numbers::pi * 440 * double(i) / file_rate));
        SNDFILE* file = sf_open(recording.file.c_str(), SFM_WRITE, &form);
        sf_writef_float(file, samples.data(), std::ssize(samples));
        // Closing finishes the file; a clip opened earlier could miss its end.
        sf_close(file);
    }

    // What a card that waits for every piece would play.
    static std::vector<float> hear(SoundClip& clip, double from, double to) {
        std::vector<float> heard;
        for (double at = from; at < to; at += 1 / card_rate) {
            clip.wait();
            heard.push_back(clip.at(at).second);
        }
        return heard;
    }
};

// Where pieces don't fit together, it clicks: there a tone bends more than it ever does by itself.
TEST_F(RecordedTone, IsHeardAsIfItWereOnePiece) {
    SoundClip clip(recording);
    ASSERT_NEAR(clip.length(), seconds, 0.01);
    // The second round goes back from the end to the start, so pieces that were already played
    // have to be there again.
    for (int round = 0; round < 2; ++round) {
        const std::vector<float> heard = hear(clip, 0, clip.length());
        // The second difference measures the bend. For a tone of 440 with a peak of 16384, heard
        // at 32000, it reaches about 16384 * (2 * pi * 440 / 32000)^2 = 122, so 500 leaves room
        // for the losses of Vorbis but not for a jump.
        for (std::size_t i = 2; i < heard.size(); ++i)
            ASSERT_LT(std::abs(heard[i] - 2 * heard[i - 1] + heard[i - 2]), 500)
                << round << " " << double(i) / card_rate;
        const auto middle = std::span(heard).subspan(heard.size() / 3, 1000);
        // Half of full scale is 0.5 * 32768 = 16384, and 1000 samples hold more than 13 waves, so
        // a peak is among them.
        EXPECT_NEAR(std::ranges::max(middle), 16384, 1000);
        EXPECT_NEAR(heard.front(), 0, 100);
        EXPECT_NEAR(heard.back(), 0, 100);
    }
}

TEST_F(RecordedTone, ItsTableTellsFromWhereToWhereAndHowLoud) {
    // Six decibels less is about half: 16384 becomes roughly 8192.
    recording.from = 1, recording.to = 7, recording.louder = -6;
    SoundClip clip(recording);
    EXPECT_NEAR(clip.length(), 6, 0.01);
    EXPECT_NEAR(std::ranges::max(hear(clip, 0, 1)), 8192, 500);
    clip.at(5);  // whoever jumps hears silence, and soon the right place
    EXPECT_GT(std::ranges::max(hear(clip, 3, 3.9)), 7000);
}

TEST_F(RecordedTone, WhatCantBeReadIsEmptyAndWhatVanishesFallsSilent) {
    EXPECT_TRUE(SoundClip(Recording{folder / "none.ogg"}).empty());
    ASSERT_FALSE(replace_file(folder / "broken.ogg", "OggS and no more"));
    EXPECT_TRUE(SoundClip(Recording{folder / "broken.ogg"}).empty());

    SoundClip clip(recording);
    // The clip has already opened the file when it is cut to 1000 bytes. What can no longer be
    // read must come out as zeros, not as an error or an endless wait.
    std::filesystem::resize_file(recording.file, 1000);
    const std::vector<float> heard = hear(clip, 0, seconds);
    EXPECT_EQ(heard[std::size_t(6.5 * card_rate)], 0);
}

}  // namespace
