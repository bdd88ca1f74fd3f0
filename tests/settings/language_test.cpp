/*
 * Checks how the language is chosen and whether the translations fit together. The first tests
 * start the component under different device locales and compare language, code and country with
 * what is stored. The later ones read the word files from the disk and compare each language with
 * English, key by key. Helpers reduce a text to its placeholders, tags and edges, so that wording
 * may differ while everything the code relies on may not.
 */
#include "settings/language.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <nlohmann/json.hpp>
#include <regex>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/text.h"
#include "engine/words.h"
#include "settings/composed_texts.h"
#include "stage.h"

namespace {

// LC_ALL takes precedence over the other locale variables, so the machine that runs the test has
// no say. Settings are left as they are, and the caller decides whether this is a first start.
void start_on_device(const char* locale) {
    setenv("LC_ALL", locale, 1);
    add_scene().add_root()->add<Language>();
}

TEST(LanguageTest, TheFirstStartFollowsTheDevice) {
    struct {
        // Language and country are judged apart: ru_KZ reads Russian but counts as NONRU, en_RU
        // the reverse. A language that the game lacks, such as Japanese, falls back to English.
        const char *locale, *language, *code, *country;
    } cases[] = {
        {"ru_RU.UTF-8", "Russian", "ru", "RU"},  {"ru_KZ.UTF-8", "Russian", "ru", "NONRU"},
        {"de_AT@euro", "German", "de", "NONRU"}, {"fr", "French", "fr", "NONRU"},
        {"en_RU.UTF-8", "English", "en", "RU"},  {"ja_JP.UTF-8", "English", "en", "NONRU"},
        {"C", "English", "en", "NONRU"},
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(expected.locale);
        // Without empty settings the choice stored by the previous case would win over the device.
        platform.settings = Settings();
        start_on_device(expected.locale);
        EXPECT_EQ(language(), expected.language);
        EXPECT_EQ(Language::TargetLangTranslate, expected.code);
        EXPECT_EQ(platform.settings.get("Language", ""), expected.language);
        EXPECT_EQ(platform.settings.get("Country", ""), expected.country);
        EXPECT_EQ(PlayerState::Country, expected.country);
    }
}

TEST(LanguageTest, LaterStartsKeepThePlayersChoice) {
    platform.settings = Settings();
    start_on_device("ru_RU.UTF-8");
    Language::Lang->Lang_French();
    // Neither the language nor the country follows the new device, since both were stored by the
    // first start.
    start_on_device("de_DE.UTF-8");
    EXPECT_EQ(language(), "French");
    EXPECT_EQ(Language::TargetLangTranslate, "fr");
    EXPECT_EQ(platform.settings.get("Country", ""), "RU");
}

TEST(LanguageTest, TheChosenOneIsMarked) {
    Stage stage;
    auto& languages = *stage.add<Language>();
    composed_texts().clear();  // of features that aren't here
    const struct {
        void (Language::*choose)();
        Ref<Node> button;
        const char* share;
    } cases[] = {{&Language::Lang_Rus, languages.Button_Lang_Rus, "1,50%"},
                 {&Language::Lang_German, languages.Button_Lang_German, "1,50%"},
                 {&Language::Lang_Eng, languages.Button_Lang_Eng, "1.50%"},
                 {&Language::Lang_French, languages.Button_Lang_French, "1,50%"}};
    for (auto& [choose, chosen, share] : cases) {
        (languages.*choose)();
        // All four buttons are looked at each time, so a mark left on the previous choice is
        // noticed too.
        for (auto& [_, button, __] : cases)
            EXPECT_EQ(button->picture, Picture(button == chosen ? "Button_yellow" : "Button_blue"));
        // The decimal sign follows the chosen language: 0.015 has a comma in three of them and a
        // point in English.
        EXPECT_EQ(formatted("{0:p2}", 0.015), share);
        EXPECT_EQ(languages.Button_Tele_Author_purchase->shown(), chosen == languages.Button_Lang_Rus);
    }
}

// --- The texts themselves ---

struct Told {
    std::filesystem::path file;
    std::string text;
};

// Maps each key to its text and to the file's path relative to the folder, which makes paths of
// two languages comparable. One entry may serve several keys: "a b" with the text "x" yields both
// a and b.
std::map<std::string, Told> texts_in(const std::filesystem::path& folder) {
    std::map<std::string, Told> texts;
    for (auto& [_, file] : files_by_name(folder, ".json")) {
        const nlohmann::json read = read_json(file);
        for (auto& [keys, text] : read.items())
            for (std::string_view key : split(keys, " "))
                texts[std::string(key)] = {std::filesystem::relative(file, folder), text.get<std::string>()};
    }
    return texts;
}

// Places and tags, in any order.
std::multiset<std::string> marks_in(const std::string& text) {
    // Matches places such as {0} or {0:p2} and tags such as <b>, </b> or <#ff0000>. The multiset
    // ignores their order but not their number, so a place used twice must be there twice in a
    // translation.
    static const std::regex mark("\\{[0-9][^}]*\\}|</?[#a-z][^>]*>");
    std::multiset<std::string> marks;
    for (std::sregex_iterator it(text.begin(), text.end(), mark), end; it != end; ++it) marks.insert(it->str());
    return marks;
}

// Other texts are put before or behind it.
std::string edges_of(const std::string& text) {
    // Keeps a space or line break at either end and turns other characters into a dot: "Level: "
    // becomes ". ", and "Level" becomes "..". An empty text stays empty and so differs from both.
    const auto gap = [](char c) { return c == ' ' || c == '\n' ? c : '.'; };
    return text.empty() ? "" : std::string{gap(text.front()), gap(text.back())};
}

TEST(LanguageTest, EveryLanguageHasTheSameTextsWithTheSamePlaces) {
    const std::filesystem::path words = game_folder() / "data/words";
    const auto english = texts_in(words / "English");
    for (auto& folder : std::filesystem::directory_iterator(words)) {
        const std::string language = folder.path().filename();
        SCOPED_TRACE(language);
        platform.settings.set("Language", language);
        add_scene().add_root()->add<Language>();
        // An unsupported folder name doesn't survive the start in the settings, which shows that
        // the code lacks this language.
        EXPECT_EQ(platform.settings.get("Language", ""), language) << "isn't in src/settings/language.cpp";
        const auto others = texts_in(folder);
        // This finds keys that are too many; the loop after it finds those that are missing.
        for (auto& [key, other] : others) EXPECT_TRUE(english.contains(key)) << key << " is unknown to English";
        for (auto& [key, own] : english) {
            const auto other = others.find(key);
            if (other == others.end()) {
                ADD_FAILURE() << own.file << ": " << key << " is missing";
                // Without an entry there is nothing to compare, and the iterator must not be read.
                continue;
            }
            EXPECT_EQ(marks_in(other->second.text), marks_in(own.text)) << key;
            EXPECT_EQ(edges_of(other->second.text), edges_of(own.text)) << key;
            EXPECT_EQ(other->second.file, own.file) << key;
        }
    }
}

// Looks for ordinary spaces beside punctuation, where a line could break. A space that doesn't
// break has other bytes in UTF-8 and is therefore not found.
TEST(LanguageTest, NoLineBeginsWithASign) {
    for (auto& folder : std::filesystem::directory_iterator(game_folder() / "data/words"))
        for (auto& [key, told] : texts_in(folder))
            for (const char* loose : {" :", " ;", " !", " ?", " %", " »", "« "})
                EXPECT_EQ(told.text.find(loose), std::string::npos)
                    << told.file << ": " << key << " needs a space that doesn't break";
}

}  // namespace
