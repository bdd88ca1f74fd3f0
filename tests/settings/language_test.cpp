#include "settings/language.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/platform.h"
#include "engine/words.h"
#include "stage.h"

namespace {

void start_on_device(const char* locale) {
    setenv("LC_ALL", locale, 1);
    add_scene().add_root()->add<Language>();
}

TEST(LanguageTest, TheFirstStartFollowsTheDevice) {
    struct {
        const char *locale, *language, *code, *country;
    } cases[] = {
        {"ru_RU.UTF-8", "Russian", "ru", "RU"},  {"ru_KZ.UTF-8", "Russian", "ru", "NONRU"},
        {"de_AT@euro", "German", "de", "NONRU"}, {"fr", "French", "fr", "NONRU"},
        {"en_RU.UTF-8", "English", "en", "RU"},  {"ja_JP.UTF-8", "English", "en", "NONRU"},
        {"C", "English", "en", "NONRU"},
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(expected.locale);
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
    start_on_device("de_DE.UTF-8");
    EXPECT_EQ(language(), "French");
    EXPECT_EQ(Language::TargetLangTranslate, "fr");
    EXPECT_EQ(platform.settings.get("Country", ""), "RU");
}

TEST(LanguageTest, TheLanguageOfTheTextsIsMarked) {
    Stage stage;
    auto& languages = *stage.add<Language>();
    for (auto choose : {&Language::Lang_Eng, &Language::Lang_French}) {  // whose words are still to come
        (languages.*choose)();
        EXPECT_EQ(languages.Button_Lang_Eng->picture, Picture("Button_yellow"));
        EXPECT_EQ(languages.Button_Lang_French->picture, Picture("Button_blue"));
    }
}

}  // namespace
