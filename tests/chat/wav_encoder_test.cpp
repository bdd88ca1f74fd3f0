/*
 * Checks the files made from recorded clips byte by byte: the header, the range of the samples and
 * the change to 16000 samples a second in one channel. Clips are small and built by hand, so each
 * expected value can be worked out.
 */
#include "chat/wav_encoder.h"

#include <gtest/gtest.h>

// Puts a little-endian number together from its bytes. Two bytes pass through int16_t, so that
// negative samples keep their sign.
static int number(const std::vector<std::uint8_t>& bytes, int place, int size = 4) {
    int value = 0;
    for (int i = 0; i < size; ++i) value |= bytes[place + i] << (8 * i);
    return size == 2 ? std::int16_t(value) : value;
}

TEST(WavEncoder, ASecondOfVoiceHasItsLengthInTheHeader) {
    const AudioClip clip{"Voice", 44100, 1, std::vector<float>(44100)};
    const auto file = WavEncoder::FromAudioClip(&clip);
    // One second becomes 16000 samples of two bytes, 32000, plus a header of 44. The size at byte
    // 4 leaves out the first eight bytes: 32036.
    ASSERT_EQ(file.size(), 32044u);
    EXPECT_EQ(std::string(file.begin(), file.begin() + 4), "RIFF");
    EXPECT_EQ(std::string(file.begin() + 8, file.begin() + 16), "WAVEfmt ");
    EXPECT_EQ(std::string(file.begin() + 36, file.begin() + 40), "data");
    const std::pair<int, int> numbers[] = {{4, 32036}, {16, 16}, {24, 16000}, {28, 32000}, {40, 32000}};
    for (auto& [place, value] : numbers) EXPECT_EQ(number(file, place), value) << place;
    const std::pair<int, int> short_numbers[] = {{20, 1}, {22, 1}, {32, 2}, {34, 16}};
    for (auto& [place, value] : short_numbers) EXPECT_EQ(number(file, place, 2), value) << place;
    EXPECT_TRUE(WavEncoder::FromAudioClip(nullptr).empty());
}

TEST(WavEncoder, SamplesAreCutAndKeptWithinTheirRange) {
    const AudioClip clip{"Voice", 16000, 1, {1, -1, 0.5f, 3, -3}};
    const auto file = WavEncoder::FromAudioClip(&clip);
    // Samples are multiplied by 32767 and cut towards zero, so 0.5 gives 16383 and not 16384.
    // Those beyond the range stop at its ends, the lower one being -32768.
    const int expected[] = {32767, -32767, 16383, 32767, -32768};
    for (int i = 0; i < 5; ++i) EXPECT_EQ(number(file, 44 + 2 * i, 2), expected[i]) << i;
}

TEST(WavEncoder, OtherRatesAndStereoAreMixedDown) {
    const AudioClip stereo{"Voice", 48000, 2, {0.2f, 0.4f, 1, 1, 1, 1}};
    // From 48000 to 16000 every third frame is taken, so just the first remains, as the mean of
    // its two channels.
    EXPECT_EQ(WavEncoder::ResampleTo16kMono(&stereo)->data, std::vector{(0.2f + 0.4f) * 0.5f});
    const AudioClip slow{"Voice", 8000, 1, {0, 1, 0.5f}};
    // Twice the rate puts a midpoint between neighbours; the last sample has none after it and is
    // repeated.
    EXPECT_EQ(WavEncoder::ResampleTo16kMono(&slow)->data, (std::vector<float>{0, 0.5f, 1, 0.75f, 0.5f, 0.5f}));
}
