/*
 * Reads the signs of a score: bars, notes, chords and marks of loudness. share_bar cuts a bar into
 * signs and hands each with its time to a callback, which can then pass it to read_note,
 * read_chord or read_loudness. Pitches are counted in semitones, with c4 at 60.
 */
#include "sounds/notation.h"

#include "engine/numbers.h"
#include "engine/text.h"

namespace {

using std::runtime_error;

const std::map<std::string_view, float> dynamics = {{"pp", 0.25f}, {"p", 0.37f}, {"mp", 0.53f},
                                                    {"mf", 0.75f}, {"f", 1.f},   {"ff", 1.35f}};

// Semitones above the root.
const std::map<std::string_view, std::vector<int>> chord_kinds = {
    {"", {0, 4, 7}},       {"m", {0, 3, 7}},           {"7", {0, 4, 7, 10}},
    {"m7", {0, 3, 7, 10}}, {"maj7", {0, 4, 7, 11}},    {"6", {0, 4, 7, 9}},
    {"m6", {0, 3, 7, 9}},  {"add9", {0, 2, 4, 7}},     {"madd9", {0, 2, 3, 7}},
    {"sus2", {0, 2, 7}},   {"sus4", {0, 5, 7}},        {"7sus4", {0, 5, 7, 10}},
    {"5", {0, 7}},         {"dim", {0, 3, 6}},         {"m7b5", {0, 3, 6, 10}},
    {"aug", {0, 4, 8}},    {"maj9", {0, 2, 4, 7, 11}}, {"m9", {0, 2, 3, 7, 10}},
};

bool takes_time(std::string_view sign) { return !dynamics.contains(sign) && sign != gradually; }

// "a4 [b4 c5] -" has three signs.
std::vector<std::string_view> signs_of(std::string_view text) {
    std::vector<std::string_view> signs;
    while (!(text = trim(text)).empty()) {
        std::size_t end = 0;
        for (int depth = 0; end < text.size() && (depth > 0 || text[end] != ' '); ++end)
            depth += text[end] == '[' ? 1 : text[end] == ']' ? -1 : 0;
        signs.push_back(text.substr(0, end));
        text.remove_prefix(end);
    }
    return signs;
}

// "c#", "bb" or "F" at the beginning, which is taken away: semitones above c.
int take_letter(std::string_view& sign) {
    // The place of a letter is its number: c 0, e 4, f 5, b 11. The spaces stand for the tones
    // between, which # and b reach.
    const std::string_view letters = "c d ef g a b";
    const std::size_t place =
        sign.empty() ? sign.npos : letters.find(char(std::tolower(static_cast<unsigned char>(sign[0]))));
    if (place == sign.npos || sign[0] == ' ') throw runtime_error("is no note");
    sign.remove_prefix(1);
    int semitones = int(place);
    for (; sign.starts_with('#'); sign.remove_prefix(1)) ++semitones;
    for (; sign.starts_with('b'); sign.remove_prefix(1)) --semitones;
    return semitones;
}

// The lowest pitch not below `from` that is this tone in some octave. The remainder may be
// negative, hence the second + 12: from 60, 7 gives -53 % 12 = -5, then 7, so 67.
int lowest_from(int from, int semitones) { return from + ((semitones - from) % 12 + 12) % 12; }

}  // namespace

float read_loudness(std::string_view mark) { return dynamics.at(mark); }

void share_bar(std::string_view bar, double at, double length, const TakeSign& take) {
    const auto signs = signs_of(bar);
    // At least 1, since a bar of marks alone would divide by zero. Over 3 seconds, "a4 [b4 c5] -"
    // gives each sign 1 second, and b4 and c5 half of one.
    const double step = length / double(std::max<std::ptrdiff_t>(1, std::ranges::count_if(signs, takes_time)));
    for (std::string_view sign : signs) {
        if (sign.starts_with('[') && sign.ends_with(']')) {
            share_bar(sign.substr(1, sign.size() - 2), at, step, take);
        } else {
            take(sign, at, takes_time(sign) ? step : 0);
        }
        if (takes_time(sign)) at += step;
    }
}

int read_note(std::string_view sign) {
    const int semitones = take_letter(sign);
    const auto octave = read_int(sign);
    if (!octave) throw runtime_error("is no note");
    return semitones + 12 * (*octave + 1);
}

// C from 60 has the tones 60, 64 and 67, so tone 4 is 72, the first one an octave higher. n must
// not be negative.
int Chord::tone(int n, int from) const {
    if (n == 0) return lowest_from(from - 12, bass);
    std::vector<int> near;
    for (int semitones : tones) near.push_back(lowest_from(from, semitones));
    std::ranges::sort(near);
    const int count = int(near.size());
    return near[(n - 1) % count] + 12 * ((n - 1) / count);
}

Chord read_chord(std::string_view sign, double at) {
    const auto slash = before_first(sign, "/");
    // Without a slash the whole sign serves as both: "Am" gives the bass a, and what follows its
    // letter is not looked at. "Dm7/C" gives the bass 0 and the tones 2, 5, 9 and 12.
    std::string_view bass = slash ? sign.substr(slash->size() + 1) : sign, kind = slash.value_or(sign);
    Chord chord{at, take_letter(bass), {}};
    const int root = take_letter(kind);
    const auto known = chord_kinds.find(kind);
    if (known == chord_kinds.end()) throw runtime_error("is no chord");
    for (int above : known->second) chord.tones.push_back(root + above);
    return chord;
}
