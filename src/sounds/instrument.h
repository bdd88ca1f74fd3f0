// How instruments sound: data/sounds/instruments.json, where it is told what each word means.
#pragma once

#include <map>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

// A number that changes: it begins with `from` and has come near `to` after so many seconds.
struct Glide {
    float from = 0, to = 0, seconds = 0;
    float at(float time) const;
};

struct Tone {
    enum Wave { sine, saw, square, noise, string } wave = sine;
    float volume = 1;
    float times = 1, hertz = 0, cents = 0;                    // its pitch: of the note's, or one of its own
    float attack = 0.005f, decay = 0, level = 0, end = 0.1f;  // its course: the times are in seconds
    float bright = 0.5f;                                      // of a string
    float side = 0;                                           // -1 is left, 1 right
    float late = 0;
    Glide bend = {};                       // semitones
    Glide vibrato = {};                    // cents
    Glide low = {}, band = {}, high = {};  // what a filter lets pass, in hertz; 0 is no filter
    float sharp = 0.7f;                    // of the filter
};

using Instrument = std::vector<Tone>;
using Instruments = std::map<std::string, Instrument>;

Instruments read_instruments(const nlohmann::json& file);
