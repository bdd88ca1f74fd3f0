// The signs in which scores are written; data/sounds/README.md explains them.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

// Gives each sign of a bar with its time: they share it evenly, and so do those of a group in brackets. Marks of
// loudness take none.
using TakeSign = std::function<void(std::string_view sign, double at, double length)>;
void share_bar(std::string_view bar, double at, double length, const TakeSign& take);

float read_loudness(std::string_view mark);  // "pp" to "ff"
constexpr std::string_view gradually = ">";  // to the next mark

int read_note(std::string_view sign);  // "f#5", in semitones

struct Chord {
    double at = 0;
    int bass = 0;
    std::vector<int> tones;

    // Its n-th tone upwards from that one, so that the hand hardly moves from chord to chord; 0 is the bass below.
    int tone(int n, int from) const;
};
Chord read_chord(std::string_view sign, double at);  // "Dm7/C"
