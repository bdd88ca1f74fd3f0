/*
 * Turns a score into interleaved 16-bit stereo samples. The tones of the players' notes are
 * computed one by one and added at their frames to a Mix, which gathers left, right and a third
 * signal for the room. The room's answer is added before the loudness is measured, so that the
 * echo counts in it. Rounding off peaks comes after the scaling, because its limits are meant for
 * the final level.
 */
#include "sounds/synthesizer.h"

#include <numbers>

#include "engine/speaker.h"
#include "sounds/room.h"
#include "sounds/tone_voice.h"

namespace {

using Samples = std::vector<float>;

// Time for the last tones and the echo to fade in a score that doesn't go round; end_of cuts off
// what stays silent.
constexpr double longest_tail = 8;  // seconds

struct Mix {
    Samples left, right, room;  // the last is what is heard again from the walls

    explicit Mix(std::size_t frames) : left(frames), right(frames), room(frames) {}

    // What goes beyond the end comes round to the beginning.
    void add(const Samples& tone, std::size_t at, float side, float volume, float far) {
        // Keeps the power the same wherever the tone sits: side -1 is all left, 0 gives both sides
        // 0.71 of the volume, 1 is all right.
        const float angle = (std::clamp(side, -1.f, 1.f) + 1) * std::numbers::pi_v<float> / 4;
        const float to_left = volume * std::cos(angle), to_right = volume * std::sin(angle), to_room = volume * far;
        for (float sample : tone) {
            if (at >= left.size()) at = 0;
            left[at] += sample * to_left;
            right[at] += sample * to_right;
            room[at++] += sample * to_room;
        }
    }
};

void play(const Player& player, Mix& mix) {
    for (const Note& note : player.notes) {
        std::uint32_t chance = note.chance;
        for (const Tone& tone : player.instrument) {
            // Counts on for every tone, so the tones of one note get different noise while the
            // same score still gives the same samples.
            const Samples heard = play_tone(tone, note, ++chance);
            const std::size_t at = std::size_t((note.at + tone.late) * sound_rate);
            // A start beyond the end comes round too: at 10.5 s in a mix of 10 s it is heard at
            // 0.5 s.
            mix.add(heard, at % mix.left.size(), player.side + tone.side, player.volume, player.far);
        }
    }
}

// When the music goes round, its end is still heard in the room at its beginning.
void add_room(Mix& mix, const Score& score) {
    if (score.room <= 0) return;
    Room room(score.echo);
    // The room hears this much of the end before the first frame, and its answer to it is dropped:
    // with an echo of 1.5 s the last 3 s, or the whole mix if that is shorter.
    const std::size_t frames = mix.room.size(), earlier = std::min(frames, std::size_t(2 * score.echo * sound_rate));
    if (score.round)
        for (std::size_t i = frames - earlier; i < frames; ++i) room.hear(mix.room[i]);
    for (std::size_t i = 0; i < frames; ++i) {
        const auto [left, right] = room.hear(mix.room[i]);
        mix.left[i] += score.room * left;
        mix.right[i] += score.room * right;
    }
}

// How loud it is for an ear, which hardly hears the lowest tones: the loudest moment of a sound, the average of music.
float loudness(const Mix& mix, double moment) {
    constexpr float below = 0.016f;  // 80 Hz
    const std::size_t size = std::max<std::size_t>(1, std::size_t(moment * sound_rate));
    float low_left = 0, low_right = 0;
    double sum = 0, loudest = 0;
    for (std::size_t i = 0; i < mix.left.size(); ++i) {
        // Follows the slow part of the signal; subtracting it leaves what lies above.
        low_left += below * (mix.left[i] - low_left);
        low_right += below * (mix.right[i] - low_right);
        sum += std::pow(mix.left[i] - low_left, 2) + std::pow(mix.right[i] - low_right, 2);
        // The last window may be shorter but is divided by the full size as well, so a few loud
        // frames at the end don't count too much.
        if ((i + 1) % size == 0 || i + 1 == mix.left.size()) loudest = std::max(loudest, std::exchange(sum, 0));
    }
    return float(std::sqrt(loudest / double(2 * size)));
}

// Peaks are rounded off, never cut.
float soften(float sample) {
    // Up to 0.6 nothing changes; the rest is pressed into the 0.35 above it. A sample of 0.95
    // becomes about 0.87, and none passes 0.95, so the conversion to 16 bits can't overflow.
    constexpr float untouched = 0.6f, rest = 0.95f - untouched;
    const float above = std::abs(sample) - untouched;
    return above <= 0 ? sample : std::copysign(untouched + rest * std::tanh(above / rest), sample);
}

std::size_t end_of(const Mix& mix) {
    constexpr float silence = 1e-4f;
    std::size_t end = mix.left.size();
    while (end > 0 && std::abs(mix.left[end - 1]) + std::abs(mix.right[end - 1]) < silence) --end;
    return end;
}

}  // namespace

std::vector<std::int16_t> synthesize(const Score& score) {
    const double seconds = score.length + (score.round ? 0 : longest_tail);
    Mix mix{std::size_t(seconds * sound_rate)};
    for (const Player& player : score.players) play(player, mix);
    add_room(mix, score);

    constexpr float music_loudness = 0.09f, sound_loudness = 0.1f;
    constexpr double moment = 0.1, music_begins_at = 10;  // seconds
    const bool music = score.length >= music_begins_at;
    const float found = loudness(mix, music ? score.length : moment);
    // 6 decibels more about double the amplitude.
    const float wanted = (music ? music_loudness : sound_loudness) * std::pow(10.f, score.louder / 20);
    // A silent mix stays silent instead of dividing by zero.
    const float volume = found > 0 ? wanted / found : 0;
    for (Samples* side : {&mix.left, &mix.right})
        for (float& sample : *side) sample = soften(sample * volume);

    std::vector<std::int16_t> samples;
    // A round score keeps its full length, or its end would no longer meet its beginning in time.
    const std::size_t end = score.round ? mix.left.size() : end_of(mix);
    samples.reserve(2 * end);
    for (std::size_t i = 0; i < end; ++i)
        for (float sample : {mix.left[i], mix.right[i]}) samples.push_back(std::int16_t(std::lround(sample * 32767)));
    return samples;
}
