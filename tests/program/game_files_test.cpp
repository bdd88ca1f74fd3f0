/*
 * Holds the game's files against each other: keys, panels and clips that the code or the screens
 * name are found by searching the text and looked up in what the words, scenes and clips define,
 * and signs are compared by their shapes or drawn pixels. The text searches also count what they
 * find, so a search that no longer matches anything fails instead of passing. The last tests leave
 * the game's own data aside and try how a broken clip file is reported and which server addresses
 * are accepted.
 */
#include "program/game_files.h"

#include <gtest/gtest.h>

#include "engine/clips.h"
#include "engine/files.h"
#include "engine/json.h"
#include "engine/platform.h"
#include "engine/scene_files.h"
#include "engine/signs.h"
#include "engine/stand_ins.h"
#include "engine/temporary_folder.h"
#include "engine/text.h"
#include "engine/type.h"
#include "engine/words.h"
#include "heroes/hero_records.h"
#include "program/addresses.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <ranges>

TEST(GameFiles, HoldNoMistake) {
    EXPECT_NO_THROW(read_game_files());
    EXPECT_NO_THROW(check_scene_files());
}

TEST(GameFiles, HaveWordsForEveryKeyOfTheScreensAndTheCode) {
    int keys = 0;
    for (auto folder : {"scenes", "src"})
        for (auto& file : std::filesystem::recursive_directory_iterator(game_folder() / folder)) {
            if (file.path().extension() != ".xml" && file.path().extension() != ".cpp") continue;
            const std::string text = read_file(file).value();
            for (auto before : {" key=\"", " hint=\"", "localized(\"", "show_key(\""})
                for (std::string_view use : split(text, before) | std::views::drop(1)) {
                    const std::string_view key = use.substr(0, use.find('"'));
                    // A key followed by "+" or holding {} is finished only at run time, so it
                    // can't be looked up here. It is still counted.
                    const bool is_whole = !use.substr(key.size()).starts_with("\" +") && key.find("{}") == key.npos;
                    EXPECT_TRUE(!is_whole || has_words(key)) << file << ": " << key;
                    ++keys;
                }
        }
    EXPECT_GT(keys, 0);
}

// What is done for a panel by its name is never done when no panel has it. The engine names only pictures.
TEST(GameFiles, HoldEveryPanelThatTheCodeNames) {
    std::string scenes;
    for (auto& file : std::filesystem::recursive_directory_iterator(game_folder() / "scenes"))
        if (file.is_regular_file()) scenes += read_file(file).value();
    int names = 0;
    for (auto& file : std::filesystem::recursive_directory_iterator(game_folder() / "src")) {
        // Skips only files that lie directly in a folder called engine.
        if (!file.is_regular_file() || file.path().parent_path().filename() == "engine") continue;
        const std::string text = read_file(file).value();
        for (std::string_view use : split(text, "\"Panel_") | std::views::drop(1)) {
            const std::string name = "Panel_" + std::string(use.substr(0, use.find('"')));
            // The closing quote belongs to the search: without it a panel whose name merely begins
            // the same way would do.
            EXPECT_TRUE(scenes.find("name=\"" + name + '"') != scenes.npos) << file << ": " << name;
            ++names;
        }
    }
    EXPECT_GT(names, 0);
}

// One that is missing is skipped without a word.
TEST(GameFiles, HoldEveryClipThatTheCodePlays) {
    // clips() is asked below, so the files must have been read first.
    read_game_files();
    int names = 0;
    for (auto& file : std::filesystem::recursive_directory_iterator(game_folder() / "src")) {
        if (file.path().extension() != ".cpp") continue;
        const std::string text = read_file(file).value();
        for (std::string_view use : split(text, "play(\"") | std::views::drop(1)) {
            const std::string name(use.substr(0, use.find('"')));
            EXPECT_TRUE(name.empty() || clips().contains(name)) << file << ": " << name;
            ++names;
        }
    }
    EXPECT_GT(names, 0);
}

// One that has no sign is misspelt.
TEST(GameFiles, PaintOnlyThingsThatHaveASign) {
    const nlohmann::json drawn = read_json(game_folder() / "data/signs.json"),
                         painted = read_json(game_folder() / "data/server/paintings.json");
    std::set<std::string> signs;
    // One key may list several names, so the keys of both files are split into words before they
    // are compared.
    for (auto& [names, _] : drawn.items())
        for (auto& name : types::words(names)) signs.insert(name);
    for (auto& [names, _] : painted.at("things").items())
        for (auto& name : types::words(names)) EXPECT_TRUE(signs.contains(name)) << name;
}

// A character that the font lacks is drawn like one that doesn't exist.
TEST(GameFiles, UseOnlySignsThatTheFontHolds) {
    // Gives the raw pixels as a string, so two signs are equal exactly when they are drawn alike.
    // A sign that yields no surface gives an empty string.
    const auto drawn = [](const std::string& sign) {
        const Surface shape = draw_sign(sign, {24, 24}, white, white);
        return shape ? std::string(static_cast<char*>(shape->pixels), shape->h * shape->pitch) : "";
    };
    // U+0378 is assigned to no character, so its picture is the one that the font shows for
    // whatever it lacks.
    const std::string missing = drawn("\u0378");
    std::set<std::string> signs;
    for (auto folder : {"scenes", "data"})
        for (auto& file : std::filesystem::recursive_directory_iterator(game_folder() / folder))
            if (const auto text = read_file(file.path()); text && file.path().extension() != ".md")
                for (auto& character : each_sign(*text))
                    if (is_sign(character)) signs.insert(character);
    // An almost empty set would let the loop below pass without having checked much.
    EXPECT_GT(signs.size(), 200u);
    for (auto& sign : signs) EXPECT_NE(drawn(sign), missing) << sign;
}

// A class has one colour: whoever else has the same shape differs in it.
TEST(GameFiles, NobodyOfAClassLooksLikeAnotherForm) {
    std::map<std::pair<std::string_view, std::string>, int> owners;
    for (auto& [type, record] : hero_records())
        for (auto& sign : record.signs) {
            if (sign.empty()) continue;
            // emplace keeps the first owner when the pair is taken, so the message can name him. A
            // sign that one hero lists twice fails as well.
            const auto [owner, is_new] = owners.emplace(std::pair(record.hero_class.name, sign), type);
            EXPECT_TRUE(is_new) << type << " looks like " << owner->second << ": " << sign;
        }
}

// By set or level, and by kind.
TEST(GameFiles, ArtefactsBesideEachOtherHaveShapesOfTheirOwn) {
    read_game_files();
    const char* const kinds[] = {"Weapon_",       "Helmet_", "Armor_",    "Boots_",  "Gloves_",   "Belt_",
                                 "Shoulder_Pad_", "Shield_", "Necklace_", "Bracer_", "Shin_Pad_", "Ring_"};
    // Carried over from one number to the next, so Weapon_2 is also compared with Ring_1. The very
    // first comparison is with an empty string.
    std::string beside;
    for (int number = 1; number <= 40; ++number)
        for (const std::string kind : kinds) {
            const std::string shape = stand_in_for(kind + std::to_string(number)).sign;
            EXPECT_EQ(each_sign(shape).size(), 1u) << kind << number;
            EXPECT_NE(shape, beside) << kind << number;
            // Compares the same kind at the next number, so the last round asks for number 41 too.
            EXPECT_NE(shape, stand_in_for(kind + std::to_string(number + 1)).sign) << kind << number;
            beside = shape;
        }
}

TEST(GameFiles, AMistakeIsToldWithFileLineAndName) {
    TemporaryFolder folder;
    auto file = (folder / "clips.json").string();
    auto mistake = [&](const char* text) -> std::string {
        // The stream is a temporary: it empties the old file, writes, and closes at the end of
        // this statement, before read_clips opens the file.
        std::ofstream(file) << text;
        try {
            read_clips(file);
        } catch (const std::runtime_error& error) { return error.what(); }
        return "none";
    };
    EXPECT_TRUE(
        mistake("{\n\"Open\": {\"length\": 1},\n\"Close\": {\"length\": \"long\"}}").starts_with(file + ":3: Close: "));
    EXPECT_TRUE(mistake("{\n\"Open\": \n}").starts_with(file + ":3: "));
}

TEST(Addresses, ThePlayersGoBeforeTheBuildsAndTheEnvironmentsBeforeBoth) {
    EXPECT_EQ(read_addresses().client_check.size(), 15u);
    platform.settings.set("game_server", "https://players.example/");
    // The slash at the end is dropped when the address is read.
    EXPECT_EQ(read_addresses().game_server, "https://players.example");
    setenv("BRIMVAULTER_GAME_SERVER", "http://127.0.0.1:8080", 1);
    EXPECT_EQ(read_addresses().game_server, "http://127.0.0.1:8080");
    for (auto refused : {"players.example", "http://players.example", "http://127.0.0.1@players.example",
                         "http://localhost.players.example:80"}) {
        setenv("BRIMVAULTER_GAME_SERVER", refused, 1);
        EXPECT_THROW(read_addresses(), std::runtime_error) << refused;
    }
    unsetenv("BRIMVAULTER_GAME_SERVER");
    // These are 14 characters, one fewer than the 15 that the check has above.
    setenv("BRIMVAULTER_CLIENT_CHECK", "fourteen signs", 1);
    EXPECT_THROW(read_addresses(), std::runtime_error);
}
