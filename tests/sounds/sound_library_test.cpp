/*
 * Checks the written scores against the rest of the game, and the library that keeps finished
 * sounds on disk. The first test gathers the sound names that scenes, start code and battle
 * effects mention and wants a score for each. The second looks through the long pieces for
 * clashing notes. The last works in a temporary folder and follows a sound from its making to its
 * reuse by a second library.
 */
#include "sounds/sound_library.h"

#include <gtest/gtest.h>

#include <ranges>

#include "battle/battle_effect.h"
#include "engine/files.h"
#include "engine/temporary_folder.h"
#include "engine/text.h"
#include "engine/type.h"

namespace {

// What stands between this and the next quotation mark, in all files of a folder.
std::vector<std::string> quoted_behind(const std::string& before, const char* folder) {
    // The text before the first match is dropped, since no name stands there. The search text has
    // to end with the opening quotation mark, so that each remaining piece begins with the value
    // itself.
    std::vector<std::string> all;
    for (auto& file : std::filesystem::recursive_directory_iterator(game_folder() / folder)) {
        if (!file.is_regular_file()) continue;
        const std::string text = read_file(file).value();
        for (std::string_view use : split(text, before) | std::views::drop(1))
            all.emplace_back(use.substr(0, use.find('"')));
    }
    return all;
}

std::set<std::string> names_in_use() {
    std::set<std::string> names = {"All_This", "Anguish", "The_Descent", "Lab_1", "Lab_2", "Lab_3"};
    for (int i = 1; i <= 10; ++i)
        for (const char* speaker : {"Store_", "Blacksmith_"}) names.insert(speaker + std::to_string(i));
    // A speaker name stands for three phrases, so "Elf" would give Speech_Elf_1 to Speech_Elf_3.
    // The word "-" gives none.
    for (auto& speakers : quoted_behind(" name_unit=\"", "scenes"))
        for (auto& speaker : types::words(speakers))
            for (int phrase = 1; speaker != "-" && phrase <= 3; ++phrase)
                names.insert("Speech_" + speaker + "_" + std::to_string(phrase));
    for (auto& name : quoted_behind("clip = \"", "src/start")) names.insert(name);
    for (auto& name : quoted_behind(" sound=\"", "scenes")) names.insert(name);
    for (auto& list : quoted_behind(" Sounds=\"", "scenes"))
        for (auto& name : types::words(list)) names.insert(name);
    // Numbers without an effect give null and are passed over, as are effects with fewer than
    // three looks. A look's picture name serves as its sound name too.
    for (int number = 0; number < 10'000; ++number)
        if (const Battle_Effect* effect = battle_effect(number))
            for (const EffectLook* look : {effect->FirstEffect, effect->SecondEffect, effect->ThirdEffect})
                if (look) names.insert(look->picture);
    return names;
}

TEST(SoundLibrary, HasAScoreForEveryNameInUse) {
    const auto scores = read_scores();
    const auto names = names_in_use();
    // The fixed names come to 6 + 20 = 26, so this fails if the searches find next to nothing,
    // instead of letting the loop below pass on a short list.
    EXPECT_GT(names.size(), 90u);
    for (auto& name : names) EXPECT_TRUE(scores.contains(name)) << name;
}

TEST(SoundLibrary, MusicIsLongAndNoTwoNotesOfItGrateForLong) {
    for (auto& [name, score] : read_scores()) {
        constexpr double music = 30, long_enough = 90, passing = 0.6;  // seconds
        if (score.length < music || name == "Music_Loading") continue;
        EXPECT_GT(score.length, long_enough) << name;
        std::vector<Note> notes;
        for (const Player& player : score.players)
            for (const Note& note : player.notes)
                if (note.pitch != middle_c) notes.push_back(note);
        std::ranges::sort(notes, {}, &Note::at);
        // Sorting by start lets the inner loop stop at the first note that overlaps by no more
        // than 0.6 seconds. If one note sounds from 0 to 2, a neighbour a semitone away may begin
        // at 1.5, but not at 1 unless it lasts 0.6 seconds or less.
        for (auto first = notes.begin(); first != notes.end(); ++first)
            for (auto next = first + 1; next != notes.end() && next->at + passing < first->at + first->length; ++next)
                EXPECT_FALSE(std::abs(next->pitch - first->pitch) == 1 && next->length > passing)
                    << name << " at " << next->at << ": " << first->pitch << " and " << next->pitch;
    }
}

struct KeptSounds : testing::Test {
    TemporaryFolder folder;
    // The folder of the current edition, found through a sound that lies in it. At least one .wav
    // file must exist already, because the maximum of an empty range is undefined.
    std::filesystem::path edition() const {
        return std::ranges::max(files_by_name(folder.path, ".wav") | std::views::values).parent_path();
    }
};

TEST_F(KeptSounds, EachIsMadeOnceForAnEdition) {
    for (auto other : {"1234", "scores"}) std::filesystem::create_directory(folder / other);
    std::string made;
    {
        SoundLibrary library(folder.path);
        made = library.bytes("Click");
        EXPECT_TRUE(made.starts_with("RIFF"));
        EXPECT_EQ(library.bytes("no such sound"), "");
    }
    EXPECT_FALSE(std::filesystem::exists(folder / "1234")) << "an older edition";
    EXPECT_TRUE(std::filesystem::exists(folder / "scores")) << "somebody else's";
    const auto file = edition() / "Click.wav", half = edition() / "All_This.wav.new-a1b2c3";
    EXPECT_EQ(read_file(file), made);
    // The sound is replaced by a text that no synthesizer would make. A new library that answers
    // "kept" has therefore read the file and not made the sound again.
    ASSERT_FALSE(replace_file(file, "kept"));
    ASSERT_FALSE(replace_file(half, "RIF"));
    EXPECT_EQ(SoundLibrary(folder.path).bytes("Click"), "kept");
    EXPECT_FALSE(std::filesystem::exists(half));
}

}  // namespace
