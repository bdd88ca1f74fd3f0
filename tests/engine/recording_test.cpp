/*
 * Writes a tone to a file, reads it back in pieces of 1000 frames at another rate, and checks that
 * the joints can't be heard. The tone is known at each moment, so its bend and its value can both
 * be tested.
 */
#include "engine/recording.h"

#include <gtest/gtest.h>

#include <numbers>

#include "engine/temporary_folder.h"

namespace {

constexpr int rate = 32000;

float sine(double seconds) { return float(0.5 * std::sin(2 * std::numbers::pi * 440 * seconds)); }

// Where parts don't fit together, it clicks: there a tone bends more than it ever does by itself.
TEST(Recording, PiecesAreHeardAsIfTheyWereOne) {
    const TemporaryFolder folder;
    const std::string file = folder / "tone.wav";
    // Neither is the reader's rate, so one file is stretched and the other thinned out.
    for (const int file_rate : {22050, 44100}) {
        SF_INFO form{0, file_rate, 1, SF_FORMAT_WAV | SF_FORMAT_FLOAT, 0, 0};
        std::vector<float> samples(3 * file_rate);
        for (std::size_t i = 0; i < samples.size(); ++i) samples[i] = sine(double(i) / file_rate);
        SNDFILE* written = sf_open(file.c_str(), SFM_WRITE, &form);
        sf_writef_float(written, samples.data(), std::ssize(samples));
        sf_close(written);

        RecordingReader reader({.file = file, .from = 0, .to = 0, .louder = 0}, rate);
        ASSERT_EQ(reader.length(), 3 * rate);
        for (const std::size_t begin : {0, 20'000}) {
            std::vector<StereoFrame> heard(reader.length() - begin);
            for (std::size_t at = 0; at < heard.size(); at += 1000)
                reader.read(begin + at, std::span(heard).subspan(at, 1000));
            // This tone bends by at most about 122 per frame: 16384 * (2 * pi * 440 / 32000)². The
            // limit of 300 leaves room for converting, and the first frames are skipped.
            for (std::size_t i = 100; i < heard.size(); ++i)
                ASSERT_LT(std::abs(heard[i].left - 2 * heard[i - 1].left + heard[i - 2].left), 300)
                    << file_rate << " " << i;
            EXPECT_NEAR(heard[40'000].right, 32767 * sine((begin + 40'000.) / rate), 2000);
        }
    }
}

}  // namespace
