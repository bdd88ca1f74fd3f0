// Makes a recorded voice into the WAV file that the chat sends: 16 kHz, one channel, 16 bits a sample.
#pragma once

#include <string>
#include <vector>

struct AudioClip {
    std::string name;
    int frequency = 44100, channels = 1;
    std::vector<float> data;  // -1 to 1, frame by frame
    int samples() const { return int(data.size()) / channels; }
};

struct WavEncoder {
    // Nothing without a clip.
    static std::vector<std::uint8_t> FromAudioClip(const AudioClip* clip);
    static std::optional<AudioClip> ResampleTo16kMono(const AudioClip* clip, int frequency = 16000);
};
