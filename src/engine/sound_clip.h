// What a sound card plays: a short sound as a whole, or a long recording piece by piece.
#pragma once

#include <future>

// What is played of a file.
struct Recording {
    std::string file;
    double from = 0, to = 0;  // seconds; to 0: until its end
    float louder = 0;         // decibels
};

struct StereoFrame {
    std::int16_t left = 0, right = 0;
};

class SoundClip {
public:
    static constexpr double short_length = 5;  // seconds

    SoundClip() = default;
    SoundClip(std::vector<StereoFrame> frames, int rate);  // frames a second
    explicit SoundClip(const Recording& recording);        // empty when its file can't be read

    bool empty() const { return length_ == 0; }
    double length() const { return double(length_) / rate_; }  // in seconds

    // For the card's thread, which never waits for a file: what isn't there yet is silence.
    std::pair<float, float> at(double seconds);
    void wait() const;  // until what comes next has been read

private:
    struct Piece {
        std::size_t first = 0;
        std::vector<StereoFrame> frames;  // the last one begins the next piece, too: between two, both are heard
    };
    class File;

    bool holds(std::size_t frame) const;
    std::future<Piece> read_from(std::size_t frame) const;
    void read_on(std::size_t wanted);

    int rate_ = 1;
    std::size_t length_ = 0;
    Piece piece_;
    std::shared_ptr<File> file_;
    std::future<Piece> next_;  // is decoded while the piece is heard
};
