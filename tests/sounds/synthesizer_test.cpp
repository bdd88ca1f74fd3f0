/*
 * Checks the synthesizer by measuring the samples it returns. The helpers build a score for one
 * instrument, pick out one channel and count the wave's rises to find its pitch. The tests then
 * compare pitch, power, the joint of a score that goes round, and the length and peak of a loud
 * sound.
 */
#include "sounds/synthesizer.h"

#include <gtest/gtest.h>

#include "engine/speaker.h"

namespace {

using Samples = std::vector<std::int16_t>;

Score score_of(std::vector<Note> notes, Instrument instrument, double length) {
    Score score;
    score.length = length;
    score.players.push_back({.instrument = std::move(instrument), .notes = std::move(notes)});
    return score;
}

// The two channels alternate in the samples, so the left one is at the even places.
std::vector<int> left_of(const Samples& samples) {
    std::vector<int> left;
    for (std::size_t i = 0; i < samples.size(); i += 2) left.push_back(samples[i]);
    return left;
}

// How often the wave rises through the middle in a second.
double pitch_of(const Samples& samples) {
    // The first tenth of a second is skipped, then half a second is counted and doubled. One rise
    // more or less changes the result by 2, and the wave must last longer than 0.6 seconds.
    const std::vector<int> wave = left_of(samples);
    const std::size_t begin = sound_rate / 10, end = begin + sound_rate / 2;
    int rises = 0;
    for (std::size_t i = begin; i < end; ++i) rises += wave[i - 1] < 0 && wave[i] >= 0;
    return rises * 2;
}

TEST(Synthesizer, EveryWaveHasItsPitch) {
    const Tone waves[] = {{.wave = Tone::sine},
                          {.wave = Tone::saw, .low = {500, 500, 0}},
                          {.wave = Tone::square, .low = {500, 500, 0}},
                          {.wave = Tone::string, .decay = 3, .bright = 0.2f, .low = {500, 500, 0}},
                          {.wave = Tone::sine, .times = 2}};
    for (const Tone& tone : waves) {
        // Pitch 69 is a4, 440 Hz; the tone with times 2 must sound at 880.
        const double expected = 440 * tone.times;
        EXPECT_NEAR(pitch_of(synthesize(score_of({{0, 0.8, 69}}, {tone}, 0.8))), expected, 4) << tone.wave;
    }
}

TEST(Synthesizer, AllSoundsAreEquallyLoudButForWhatTheirScoresSay) {
    const auto power = [](const Score& score) {
        double sum = 0;
        for (double sample : synthesize(score)) sum += sample * sample;
        return sum;
    };
    // The volumes differ by a factor of 500, yet the power may differ by 5 percent at most. The
    // score's louder counts in decibels: -10 leaves 10^(-10/10), a tenth of the power.
    const Instrument loud = {{.volume = 5, .end = 0.001f}}, soft = {{.volume = 0.01f, .end = 0.001f}};
    Score score = score_of({{0, 0.4}}, soft, 0.4);
    const double usual = power(score);
    EXPECT_NEAR(power(score_of({{0, 0.4}}, loud, 0.4)) / usual, 1, 0.05);
    score.louder = -10;
    EXPECT_NEAR(power(score) / usual, 0.1, 0.01);
}

// What rings on at the end is heard at the beginning, and no step shows where they meet.
TEST(Synthesizer, AScoreThatGoesRoundHasNoSeam) {
    Score score = score_of({{0.5, 0.5, 60}}, {{.end = 1}}, 1);
    score.room = 0.5f;
    score.round = true;
    const std::vector<int> wave = left_of(synthesize(score));
    ASSERT_EQ(int(wave.size()), sound_rate);
    int largest_step = 0;
    for (std::size_t i = 1; i < wave.size(); ++i)
        largest_step = std::max(largest_step, std::abs(wave[i] - wave[i - 1]));
    // Played in a loop, the last sample is followed by the first. That step must not be larger
    // than the largest one within the wave.
    EXPECT_LE(std::abs(wave.front() - wave.back()), largest_step);
    EXPECT_GT(*std::max_element(wave.begin(), wave.begin() + sound_rate / 10), 500);
}

TEST(Synthesizer, ASoundEndsWhenItIsSilentAndIsNeverCut) {
    Score score = score_of({{0, 0.1, 60}, {0, 0.1, 60}, {0.05, 0.001, 84}}, {{.end = 0.05f}}, 0.1);
    score.louder = 20;
    const Samples samples = synthesize(score);
    // Twice the rate because of the two channels: the sound must be over within 0.2 seconds,
    // though its score lasts 0.1.
    EXPECT_LT(samples.size(), std::size_t(2 * 0.2 * sound_rate));
    const auto [lowest, highest] = std::ranges::minmax(samples);
    // Even with 20 decibels more and notes on top of each other, the peak has to stay below the
    // limit of 16 bits while still coming near it.
    EXPECT_LT(std::max(-lowest, int(highest)), 32767);
    EXPECT_GT(highest, 28000);
}

}  // namespace
