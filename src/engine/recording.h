// Music and sounds from files, decoded piece by piece while they are played.
#pragma once

#include <SDL_audio.h>
#include <sndfile.h>

// What is played of a file.
struct Recording {
    std::string file;
    double from = 0, to = 0;  // seconds; to 0: until its end
    float louder = 0;         // decibels
};

struct StereoFrame {
    std::int16_t left, right;
};

class RecordingReader {
public:
    RecordingReader(const Recording& recording, int rate);  // frames a second
    std::size_t length() const { return length_; }          // in frames; 0 when the file can't be read

    // From any place on, fastest from where the last piece ended. Behind the end there is silence.
    void read(std::size_t at, std::span<StereoFrame> piece);

private:
    void take(std::span<StereoFrame> piece);
    void put(const std::vector<float>& samples);
    std::vector<float> decode_on();

    SF_INFO form_{};
    std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> file_;
    std::unique_ptr<SDL_AudioStream, void (*)(SDL_AudioStream*)> stream_{nullptr, SDL_FreeAudioStream};
    sf_count_t begin_ = 0, end_ = 0, next_ = 0;  // in the file's own frames
    std::size_t length_ = 0, expected_ = std::size_t(-1);
    double frames_each_ = 1;  // of the file for one that is played
    float volume_ = 1;
    double fade_in_ = 0, fade_out_ = 0;  // so that no end clicks; in the file's frames
};
