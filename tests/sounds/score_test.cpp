/*
 * Checks how a written piece becomes timed notes. Each case builds a small JSON piece, gives it to
 * read_score, and compares the resulting notes, usually flattened into one line of text by played.
 * The cases cover beats and rests, chord numbers, ties, loudness marks and the form, and lastly
 * the messages thrown for mistakes.
 */
#include "sounds/score.h"

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "engine/numbers.h"

namespace {

using nlohmann::json;

const Instruments instruments = {{"flute", {Tone{}}}, {"harp", {Tone{}}}};

// Players without chance: what they play is what is written.
json piece(json sections, json form) {
    // At tempo 60 a beat lasts one second, so with 4 beats a bar takes 4 seconds and the expected
    // times can be read as beats. The harp's "from" is where its chord numbers begin to count
    // upwards.
    return {{"tempo", 60},
            {"beats", 4},
            {"players", {{"flute", {{"loose", 0}}}, {"harp", {{"loose", 0}, {"from", "c4"}}}}},
            {"sections", sections},
            {"form", form}};
}

// "0:60+1" is c4 at the beginning, for a second.
std::string played(const Score& score) {
    std::string all;
    for (const Player& player : score.players) {
        if (!all.empty()) all += " / ";
        for (const Note& note : player.notes) all += formatted("{0}:{1}+{2} ", note.at, note.pitch, note.length);
    }
    return all;
}

// Plays one harp line in a single section. Chords are left out of the JSON altogether when empty,
// so those cases have no chords entry at all.
std::string played(const std::string& chords, const std::string& line) {
    json section = {{"harp", line}};
    if (!chords.empty()) section["chords"] = chords;
    return played(read_score(piece({{"a", section}}, {"a"}), instruments, "piece"));
}

struct Written {
    std::string chords, line, played;
};

TEST(Score, NotesSoundAsTheyAreWritten) {
    // Marks such as pp, > and ff take no time: "pp c4 > d4 ff e4 . ." has five steps in 4 beats,
    // hence 0.8 each. Over F/A, 0 is the bass a3 (57), and 1, 2 and 4 are the first, second and
    // fourth chord notes from c4 up: 60, 65 and 72.
    const Written cases[] = {
        {"", "c4 d4 e4 f4", "0:60+1 1:62+1 2:64+1 3:65+1 "},
        {"", "bb3 - . f#4,a4", "0:58+2 3:66+1 3:69+1 "},
        {"", "c4 [d4 e4] c4 -", "0:60+1 1:62+0.5 1.5:64+0.5 2:60+2 "},
        {"", "c4 | - d4", "0:60+6 6:62+2 "},
        {"", "pp c4 > d4 ff e4 . .", "0:60+0.8 0.8:62+0.8 1.6:64+0.8 "},
        // The hand stays where it is while the chords change; a short line begins again.
        {"C | F/A", "0 1 2 4", "0:48+1 1:60+1 2:64+1 3:72+1 4:57+1 5:60+1 6:65+1 7:72+1 "},
        {"Dm - G7 -", "1,2", "0:62+4 0:65+4 "},
        {"Dm - G7 -", "1 2 1 2", "0:62+1 1:65+1 2:62+1 3:65+1 "},
    };
    for (auto& [chords, line, expected] : cases) EXPECT_EQ(played(chords, line), expected) << line;
}

TEST(Score, ATieHoldsWhatTheNextChordKeeps) {
    // From c4 up, C begins with 60 and 64, F with 60 and 65. The shared 60 sounds once for 8
    // seconds, while 64 gives way to 65 at second 4.
    json tied = piece({{"a", {{"chords", "C | F"}, {"harp", "1,2"}}}}, {"a"});
    tied["players"]["harp"]["ties"] = true;
    EXPECT_EQ(played(read_score(tied, instruments, "piece")), "0:60+8 0:64+4 4:65+4 ");
}

TEST(Score, LoudnessFollowsTheMarks) {
    const Score score =
        read_score(piece({{"a", {{"flute", "pp c4 > c4 c4 c4 ff c4 c4"}}}}, {"a"}), instruments, "piece");
    const auto& notes = score.players[0].notes;
    for (int i = 1; i < 5; ++i) EXPECT_GT(notes[i].loudness, notes[i - 1].loudness) << i;
    EXPECT_GT(notes[4].loudness, 4 * notes[0].loudness);
    EXPECT_NEAR(notes[5].loudness, notes[4].loudness, 0.25f) << "but for what a hand does by chance";
}

TEST(Score, TheFormTellsWhoPlaysWhat) {
    // Section a lasts one bar and b two, so the form a, b, a makes 4 + 8 + 4 = 16 seconds. The
    // flute is left out of the first a and enters at 4.
    const json sections = {{"a", {{"flute", "c4"}, {"harp", "e4"}}}, {"b", {{"flute harp", "g4 | a4"}}}};
    const Score score = read_score(piece(sections, {"a: harp", "b", "a"}), instruments, "piece");
    EXPECT_EQ(score.length, 16);
    EXPECT_EQ(played(score), "4:67+4 8:69+4 12:60+4  / 0:64+4 4:67+4 8:69+4 12:64+4 ");
}

TEST(Score, AMistakeIsToldWithItsPlace) {
    const std::pair<json, std::string> cases[] = {
        {piece({{"a", {{"flute", "c4 | d4 h4"}}}}, {"a"}), "(/sections/a/flute) bar 2: h4 is no note"},
        {piece({{"a", {{"flute", "1"}}}}, {"a"}), "(/sections/a/flute) bar 1: 1 has no chord to be taken from"},
        {piece({{"a", {{"chords", "Dx"}}}}, {"a"}), "(/sections/a/chords) bar 1: Dx is no chord"},
        {piece({{"a", {{"drum", "x"}}}}, {"a"}), "(/players) there is no instrument for drum"},
        {piece({{"a", {{"flute", "c4"}}}}, {"b"}), "(/form) there is no section b"},
        {piece({{"a", {{"flute", "c4"}}}}, {"a: harp"}), "(/form) harp has nothing to play there"},
    };
    for (auto& [written, expected] : cases) {
        try {
            read_score(written, instruments, "piece");
            ADD_FAILURE() << expected;
        } catch (const std::runtime_error& mistake) { EXPECT_EQ(mistake.what(), expected); }
    }
}

}  // namespace
