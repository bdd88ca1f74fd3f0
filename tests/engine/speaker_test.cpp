/*
 * Checks how sounds on nodes advance, end and are mixed. The fixture replaces the global source of
 * sound bytes with WAV files made in memory and starts a sound of two seconds. The first tests
 * open no card, so that the frames alone move the position. The later ones open SDL's dummy or
 * disk driver, where a card sets the pace, and have to wait in real time for what it does.
 */
#include "engine/speaker.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstring>
#include <thread>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/temporary_folder.h"

namespace {

// A WAV file: one channel, 8 bits, 8,000 a second.
std::string tone(double seconds, std::uint32_t rate = 8000) {
    // Writes a number with its lowest byte first, as WAV wants it: 8000 in four bytes becomes 40
    // 1F 00 00.
    auto number = [](std::uint32_t value, int bytes) {
        std::string text;
        for (; bytes > 0; --bytes, value >>= 8) text += char(value & 255);
        return text;
    };
    // Eight-bit samples rest at 128. \xC0 is 192, which is 64 above that and half of full scale,
    // or 16384 in 16 bits. The length is counted at 8000 a second whatever rate the header names.
    std::string data(std::size_t(seconds * 8000), '\xC0');
    return "RIFF" + number(36 + data.size(), 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
           number(rate, 4) + number(rate, 4) + number(1, 2) + number(8, 2) + "data" + number(data.size(), 4) + data;
}

struct SpeakerTest : testing::Test {
    Node* node = add_scene().add_root("root");
    Sound& sound = *node->sound;

    SpeakerTest() {
        bundle_sound_bytes = [](const std::string& name) { return name == "long" ? tone(2) : ""; };
        sound.clip = "long";
        sound.play();
    }
    // Goes on in frames of a tenth of a second, so pass(19) is 1.9 seconds.
    void pass(int tenths) {
        for (int i = 0; i < tenths; ++i) advance(0.1f);
    }
};

TEST_F(SpeakerTest, ASoundEndsWithItsClip) {
    game_clock.scale = 0;  // a pause of the game is none for sounds
    pass(19);
    EXPECT_NEAR(sound.position, 1.9, 1e-3);
    EXPECT_TRUE(sound.playing);
    pass(2);
    EXPECT_FALSE(sound.playing);
    EXPECT_EQ(sound.position, 0);
    // The clock is shared, so the next test would otherwise begin in a pause.
    game_clock.scale = 1;
}

TEST_F(SpeakerTest, PitchPauseAndLoopCount) {
    sound.pitch = 2;
    pass(9);
    EXPECT_NEAR(sound.position, 1.8, 1e-3);
    sound.paused = true;
    pass(50);
    EXPECT_NEAR(sound.position, 1.8, 1e-3);
    sound.paused = false;
    sound.loop = true;
    // At double pitch two tenths add 0.4, and 1.8 + 0.4 = 2.2 wraps around the two seconds to 0.2.
    pass(2);
    EXPECT_NEAR(sound.position, 0.2, 1e-3);
    EXPECT_TRUE(sound.playing);
}

TEST_F(SpeakerTest, AMissingClipEndsSoonAndAHiddenNodeFallsSilent) {
    sound.clip = "missing";
    pass(15);
    EXPECT_FALSE(sound.playing);
    sound.clip = "long";
    sound.play();
    pass(1);
    node->hide();
    pass(1);
    EXPECT_FALSE(sound.playing);
}

TEST_F(SpeakerTest, ASoundThatWouldFillAllMemoryIsReportedAndLeftOut) {
    // The huge one has 8,000,000 samples but names a rate of 1 a second, so it claims to last
    // 8,000,000 seconds and would swell enormously at the rate of a card.
    bundle_sound_bytes = [](const std::string& name) { return name == "huge" ? tone(1000, 1) : tone(2); };
    Sound& other = *node->add_child()->sound;
    sound.clip = "huge";
    other.clip = "sane";
    sound.play();
    other.play();
    pass(12);
    ASSERT_FALSE(latest_reports().empty());
    EXPECT_TRUE(latest_reports().back().starts_with("the sound huge: ")) << latest_reports().back();
    EXPECT_FALSE(sound.playing);
    EXPECT_TRUE(other.playing);
}

// Music neither jumps nor hurries when frames are late.
TEST_F(SpeakerTest, ACardKeepsTheTime) {
    // SDL looks at this variable when audio is started, so it has to be set before the speaker
    // opens.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    speaker.open();
    while (sound.position == 0) advance(0.1f);
    // Three seconds of frames rush by in far less real time. If they moved the sound, its two
    // seconds would be over; the card has played less than one.
    pass(30);
    EXPECT_TRUE(sound.playing);
    EXPECT_LT(sound.position, 1);
}

// Nothing is expected by name here: the test passes by coming to an end. It would hang if the
// unreadable recording stayed in the table or its sound went on playing.
TEST_F(SpeakerTest, ARecordingThatCantBeReadIsLeftOut) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    speaker.open();
    recordings["missing"].file = "missing.ogg";
    sound.clip = "missing";
    while (recordings.contains("missing")) advance(0.01f);
    while (sound.playing) advance(0.1f);
}

// As when a blessing falls on six heroes.
TEST_F(SpeakerTest, TheSameSoundFromSeveralPlacesIsNoLouder) {
    TemporaryFolder folder;
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", (folder / "heard").c_str(), 1);
    speaker.open();
    sound.loop = true;  // a busy machine may look away for longer than it lasts
    for (Sound* other : {&*node->add_child()->sound, &*node->add_child()->sound}) {
        other->clip = sound.clip;
        other->play();
    }
    std::string heard;
    std::int16_t last = 0;
    while (heard.size() < 40'000 || last == 0) {  // silence until the clip is read
        advance(0.01f);
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        heard = read_file(folder / "heard").value();
        if (heard.size() >= 2) std::memcpy(&last, heard.data() + heard.size() - 2, 2);
    }
    // One sound alone gives 16384. Three added up would be 49152 and be cut off at 32767.
    EXPECT_NEAR(last, 1 << 14, 100);
}

// SDL can write what a sound card would play into a file.
TEST_F(SpeakerTest, ACardGetsWhatIsHeard) {
    TemporaryFolder folder;
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", (folder / "heard").c_str(), 1);
    speaker.open();
    sound.loop = true;
    const auto is_heard = [&] {
        advance(0.01f);
        // Only what is written from here on is judged, since the file also holds what was played
        // before the change.
        auto begin = std::filesystem::file_size(folder / "heard");
        while (std::filesystem::file_size(folder / "heard") < begin + 30'000) {
            advance(0.01f);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        std::string heard = read_file(folder / "heard")->substr(begin);
        // A steady 16384 is 0x4000, so one of its two bytes is zero and about half of all bytes
        // count. A quarter lies halfway between that and silence.
        return std::ranges::count_if(heard, [](char c) { return c != 0; }) > std::ptrdiff_t(heard.size() / 4);
    };
    // A clip is read beside the game, which takes longer on a busy machine.
    const auto soon = [&](bool wanted) {
        int tries = 50;
        while (is_heard() != wanted && --tries > 0) {}
        return tries > 0;
    };
    EXPECT_TRUE(soon(true));
    speaker.volume = 0;
    EXPECT_TRUE(soon(false));

    speaker.volume = 1;
    sound.reach = 100;
    node->position = {50, 0};
    EXPECT_TRUE(soon(true));
    Node* listener = add_scene().add_root("listener");
    speaker.listener = listener;
    // The node is at 50, so it is now 110 away and beyond the reach of 100. Back at the origin the
    // listener is 50 away and hears it again.
    listener->position = {-60, 0};
    EXPECT_TRUE(soon(false));
    listener->position = {};
    EXPECT_TRUE(soon(true));
}

}  // namespace
