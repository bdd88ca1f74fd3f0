// Plays the sounds of active nodes. Without a sound card they run and end just the same, in real time.
#pragma once

#include <functional>
#include <string>

#include "engine/object.h"
#include "engine/sound_clip.h"

struct Speaker {
    float volume = 1;                                                  // of all sounds
    float (*loudness)(const Node&) = [](const Node&) { return 1.f; };  // how loud the player wants what a node plays
    Ref<Node> listener;  // from which sounds with a reach are far; none: the middle of the screen

    void open();  // the sound card; without one the game is silent
    void step();  // the frame's turn
};

extern Speaker speaker;

// Set by whoever holds the bundle: a WAV file's bytes, or nothing.
extern std::function<std::string(const std::string& name)> bundle_sound_bytes;
// By their clips' names. They are played where the bundle has none; one that can't be read is left out.
extern std::map<std::string, Recording> recordings;
// Makes what has neither, in the form of a file. It may take its time: other threads call it, several at once.
extern std::function<std::string(const std::string& name)> make_sound;

// Samples from -1 to 1 as a sound of that name, for as long as what this returns is kept.
[[nodiscard]] std::shared_ptr<const void> keep_sound(const std::string& name, std::span<const float> samples, int rate);
// A WAV file's samples, all channels mixed into one; none if it can't be read.
std::vector<float> read_samples(const std::string& wav_file, int rate);

constexpr int sound_rate = 32000;  // frames a second: what lies above 16 kHz isn't missed
