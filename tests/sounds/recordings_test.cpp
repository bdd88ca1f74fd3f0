/*
 * Checks the table that assigns recorded files to sound clips, and the search for an installed
 * package that holds such recordings. The search is tried on a temporary folder with a single file
 * in it. The table is compared with clips_in_use(), which builds the names the game can play from
 * scores, heroes, screens and formations.
 */
#include "sounds/recordings.h"

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/temporary_folder.h"
#include "engine/type.h"
#include "formations/formations.h"
#include "heroes/hero_records.h"
#include "sounds/sound_library.h"

namespace {

std::set<std::string> clips_in_use() {
    std::set<std::string> clips;
    for (auto& [name, score] : read_scores()) clips.insert(name);
    // A hero's clip uses the name of his first form up to its last underscore, so a_Angel_1 would
    // give Death_a_Angel. Others are named by their type number.
    for (auto& [type, record] : hero_records())
        clips.insert("Death_" +
                     (is_hero(type) ? record.forms[0].substr(0, record.forms[0].rfind('_')) : std::to_string(type)));
    for (const char* screen : {"ShowDialogue", "Map", "Map_Elite", "Arena", "Trial", "Boss"})
        clips.insert("Panel_" + std::string(screen));
    for (auto& formation : formations)
        for (int track = 1; formation.battle_type != 0 && track <= 3; ++track)
            clips.insert("Battle_" + std::string(formation.mode) + "_" + std::to_string(track));
    return clips;
}

TEST(Recordings, AreFoundInWhicheverVersionIsInstalled) {
    const TemporaryFolder packages;
    EXPECT_TRUE(find_recordings(packages / "none").empty());
    // The version is a folder in the path, and the search is given only the folder above it.
    const std::filesystem::path sounds = packages.path / "1.18/data/core/sounds";
    std::filesystem::create_directories(sounds);
    // The result is true on failure, so the test stops here if the file couldn't be written.
    ASSERT_FALSE(replace_file(sounds / "staff.wav", "RIFF"));
    const auto found = find_recordings(packages.path);
    ASSERT_EQ(found.size(), 1);
    EXPECT_EQ(found.at("Hit").file, sounds / "staff.wav");
    EXPECT_LT(found.at("Hit").louder, 0);
}

TEST(Recordings, EachIsForAClipThatIsPlayedAndNoTrackIsHeardTwice) {
    const std::set<std::string> known = clips_in_use();
    std::set<std::string> named, tracks;
    read_json(game_folder() / "data/sounds/recordings.json", [&](const nlohmann::json& table) {
        for (auto& [clips, part] : table.items()) {
            // One key can name several clips that share a recording. A clip may occur just once in
            // the whole table, which insert() reports through its second value.
            for (const std::string& clip : types::words(clips)) {
                EXPECT_TRUE(known.contains(clip)) << clip;
                EXPECT_TRUE(named.insert(clip).second) << clip;
            }
            const std::string file = part.at(0);
            // Only music has to be unique; other files may serve more than one entry.
            if (!file.starts_with("music/")) continue;
            EXPECT_TRUE(tracks.insert(file).second) << file;
        }
    });
}

}  // namespace
