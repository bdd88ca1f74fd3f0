// The game's own music and sounds: the scores of data/sounds, each played into a file once.
#pragma once

#include <filesystem>
#include <mutex>
#include <thread>

#include "sounds/score.h"

// All by their names. A mistake in one throws with file and line.
std::map<std::string, Score> read_scores();
std::string wav_file(const Score& score);  // plays it, which takes a moment

class SoundLibrary {
public:
    explicit SoundLibrary(const std::filesystem::path& folder);

    // A WAV file; nothing when there is no such score. Several threads may ask, but no frame: music that isn't there
    // yet takes a second. The first question begins to make all others that have no recording.
    std::string bytes(const std::string& name);

private:
    std::string kept_or_made(const std::string& name, const Score& score) const;
    void make_all(const std::stop_token& stop) const;

    const std::map<std::string, Score> scores_;
    std::vector<std::string> unrecorded_;  // the shortest first: sounds are wanted sooner than music
    const std::filesystem::path folder_;
    std::once_flag begun_;
    std::jthread maker_;  // last, so that it ends before what it reads
};
