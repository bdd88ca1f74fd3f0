/*
 * Turns a recording of any rate into the bytes of a WAV file. FromAudioClip first has
 * ResampleTo16kMono bring it to one channel at the new rate, then writes the header and the
 * samples through Bytes. The header is made from the resampled clip, so its sizes fit the samples
 * that follow.
 */
#include "chat/wav_encoder.h"

#include "engine/engine.h"
#include "engine/numbers.h"

namespace {

struct Bytes {
    std::vector<std::uint8_t> all;

    void add(std::string_view text) { all.insert(all.end(), text.begin(), text.end()); }
    // The lowest byte first.
    void add(std::uint32_t number, int size) {
        // 16000 in four bytes becomes 80 3E 00 00. Bits beyond the given size are dropped.
        for (int i = 0; i < size; ++i) all.push_back(std::uint8_t(number >> (8 * i)));
    }
};

void add_header(Bytes& file, const AudioClip& clip) {
    constexpr int sample_size = 2, format_size = 16, plain_samples = 1;
    const std::uint32_t data_size = std::uint32_t(clip.data.size()) * sample_size;
    file.add("RIFF");
    // The size of all that follows this field: the 44 bytes of header less the first 8, plus the
    // samples.
    file.add(36 + data_size, 4);
    file.add("WAVEfmt ");
    file.add(format_size, 4);
    file.add(plain_samples, 2);
    file.add(clip.channels, 2);
    file.add(clip.frequency, 4);
    file.add(clip.channels * clip.frequency * sample_size, 4);
    file.add(clip.channels * sample_size, 2);
    file.add(8 * sample_size, 2);
    file.add("data");
    file.add(data_size, 4);
}

}  // namespace

std::optional<AudioClip> WavEncoder::ResampleTo16kMono(const AudioClip* clip, int frequency) {
    if (!clip) return {};
    const int last = clip->samples() - 1;
    // A frame's channels mixed into one.
    auto frame = [&](int place) {
        // The last output may ask for the frame after the end; it gets the last one again.
        const float* first = &clip->data[std::size_t(std::min(place, last)) * clip->channels];
        return clip->channels == 1 ? first[0] : (first[0] + first[1]) * 0.5f;
    };
    const float length = half_even(clip->samples() * float(frequency) / clip->frequency);
    AudioClip resampled{"Resampled16kMono", frequency, 1, std::vector<float>(std::size_t(length))};
    const float step = float(clip->frequency) / frequency;
    // Each new sample lies between two old ones. From 44100 to 16000 the step is 2.75625, so
    // sample 1 is frame 2 plus 0.75625 of the way to frame 3. An empty clip skips the loop, so no
    // frame is read.
    for (std::size_t i = 0; i < resampled.data.size(); ++i) {
        const float place = step * i;
        const int before = int(place);
        const float here = frame(before);
        resampled.data[i] = here + (place - before) * (frame(before + 1) - here);
    }
    return resampled;
}

std::vector<std::uint8_t> WavEncoder::FromAudioClip(const AudioClip* clip) {
    const auto voice = ResampleTo16kMono(clip);
    if (!voice) {
        report("[WavUtility] Clip is null!");
        return {};
    }
    Bytes file;
    file.all.reserve(44 + 2 * voice->data.size());
    add_header(file, *voice);
    // Clamped before the conversion, so that a loud sample stays at the limit instead of wrapping
    // round. -1 becomes -32767, whose low two bytes are 01 80.
    for (float sample : voice->data)
        file.add(std::uint32_t(std::int32_t(std::clamp(sample * 32767, -32768.f, 32767.f))), 2);
    report(formatted("[WavUtility] Encoded PCM WAV 16kHz: {0:F1} KB, {1:F1}s", file.all.size() / 1024.f,
                     float(clip->samples()) / clip->frequency));
    return file.all;
}
