// Music and sounds as the notes that are played. data/sounds/README.md tells how they are written.
#pragma once

#include "sounds/instrument.h"

constexpr int middle_c = 60;  // semitones

struct Note {
    double at = 0, length = 0;  // in seconds
    float pitch = middle_c;
    float loudness = 1;
    std::uint32_t chance = 1;  // no noise is like another
};

struct Player {
    Instrument instrument = {};
    float volume = 1, side = 0;
    float far = 1;  // how much of the room is heard with it
    std::vector<Note> notes = {};
};

struct Score {
    double length = 0;         // in seconds
    bool round = false;        // the end leads into the beginning
    float room = 0, echo = 1;  // how much of it is heard, and for how many seconds
    float louder = 0;          // decibels, than other sounds
    std::vector<Player> players;
};

// The same name gives the same notes, where they are left to chance.
Score read_score(const nlohmann::json& text, const Instruments& instruments, const std::string& name);
