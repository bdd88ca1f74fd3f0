/*
 * Checks the table of words that goes out to translators and comes back, and the command that
 * drives it. written and read carry words through a real file, so both directions can be compared
 * as plain text. Other tests cover which tables are refused as a whole, which are read with a
 * report, and how a misspelt language name is matched. The command's tests work on the stored
 * words, so there the order of the calls matters.
 */
#include "localization/localize_resources.h"

#include "localization/word_command.h"
#include "localization/word_files.h"

namespace Fenwarp {
namespace {

using enum SupportedLanguage;

struct LocalizeResourcesTest : WordFiles {
    std::filesystem::path file = folder / "words.csv";

    std::string written(const std::vector<LocalizeData>& words) {
        LocalizeResources::SaveCsv(words, file);
        return read_file(file).value();
    }
    // As "id English:text German:text|...", what is read from it.
    std::string read(const std::string& csv) {
        // replace_file returns an error, so false means that the file was written.
        EXPECT_FALSE(replace_file(file, csv));
        std::string all;
        for (auto& entry : LocalizeResources::LoadCsv(file)) {
            all += entry.WordId;
            for (auto& word : entry.WordContainer)
                all += " " + name_of(word.supportedLanguage) + ":" + word.translatedWord.value();
            all += "|";
        }
        return all;
    }
};

TEST_F(LocalizeResourcesTest, WritesALineForEachWord) {
    EXPECT_EQ(written({}), "\uFEFFWordId\n");
    // A semicolon would end the cell and a line break the row, so they're written as {comma} and
    // {newLine}. The white space at the end goes, the space at the start stays.
    EXPECT_EQ(written({{"a", {{English, " one; two\nthree \n"}, {Turkish, "bir"}}},
                       {"b", {{Russian, "два"}, {English}}},
                       {"c", {{English, ""}}},
                       {"", {{English, "nameless"}}}}),
              "\uFEFFWordId;English;Turkish;Russian\na; one{comma} two{newLine}three;bir\nb;;;два\nc\n;nameless\n");
}

TEST_F(LocalizeResourcesTest, NothingWrittenSpoilsWhatFollows) {
    const std::string csv = written({{"a", {{English, "http://a/"}, {German, "b/"}}}, {}, {"c", {{English, "d"}}}});
    EXPECT_EQ(read(csv), "a English:http://a/  German:b/|c English:d|");
}

TEST_F(LocalizeResourcesTest, ReadsWhatSpreadsheetsWrite) {
    const struct {
        const char *csv, *words;
    } cases[] = {
        {"WordId; english ;GERMAN\r\na;b;c\r\nd;\r\n\r\n", "a English:b German:c|d English:|"},
        {"WordId;English;German\na;;b\nc;d\n;e\nf\n\n\n", "a English: German:b|c English:d|f|"},
        {"WordId;English\na;b/;c{comma}d{newLine}e", "a English:b;c;d\ne|"},
        {"WordId;Englisch;German\na;b;c", "a German:c|"},
        {"WordId;English;English\na;b;c", "a English:b English:c|"},
        {"\uFEFFWordId\n", ""},  // as a table without texts is written
        {"WordId\na\n", "a|"},
    };
    for (auto& [csv, words] : cases) EXPECT_EQ(read(csv), words) << csv;
    EXPECT_EQ(latest_reports().back(),
              "Englisch is not a supported language. Check the spelling or add it inside Settings Window");
}

TEST_F(LocalizeResourcesTest, TellsWhatItReadsOtherThanMeant) {
    const std::pair<const char*, const char*> cases[] = {
        {"WordId;English\na;b\na;c", "a English:b|a English:c|"},
        {"WordId;English\na;\"say \"\"b\"\"\"", "a English:\"say \"\"b\"\"\"|"},
    };
    for (auto& [csv, words] : cases) {
        const auto reports = latest_reports();
        EXPECT_EQ(read(csv), words);
        EXPECT_NE(latest_reports(), reports) << csv;
    }
}

TEST_F(LocalizeResourcesTest, AnImportFailsWhole) {
    // Refused are an empty file, commas between the cells, a table whose only language is unknown,
    // a blank line amid the words, a row with more cells than the header, and bytes that aren't
    // UTF-8.
    for (const char* wrong : {"", "WordId,English\na,b", "WordId;Englisch\na;b", "WordId;English\na;b\n\nc;d",
                              "WordId;English\na;b\nc;d;e", "WordId;German\na;gr\xFC\xDF"})
        EXPECT_THROW(read(wrong), std::runtime_error) << wrong;
    EXPECT_THROW(LocalizeResources::LoadCsv(folder / "missing"), std::runtime_error);
    EXPECT_THROW(LocalizeResources::SaveCsv({}, folder / "missing/words.csv"), std::system_error);
}

TEST_F(LocalizeResourcesTest, AMisspeltLanguageIsTheNearestOne) {
    const std::pair<const char*, SupportedLanguage> cases[] = {{"Englsh", English},
                                                               {"english", English},
                                                               {"Serbian", German},
                                                               {"", Thai},
                                                               {"ChineseTraditional", ChineseTraditional}};
    for (auto& [input, language] : cases) EXPECT_EQ(TryParse(input), language) << input;
    // Three steps: k becomes s, e becomes i, and g is added.
    EXPECT_EQ(EditDistance("kitten", "sitting"), 3);
}

// Takes its own copy of the words, as the command wants pointers to characters that may be
// changed. They stay valid until it returns.
bool run(std::vector<std::string> words) {
    std::vector<char*> pointers;
    for (auto& word : words) pointers.push_back(word.data());
    return run_word_command(pointers);
}

TEST_F(LocalizeResourcesTest, TheCommandCarriesWordsToTranslatorsAndBack) {
    EXPECT_FALSE(run({}));
    EXPECT_FALSE(run({"languages"}));
    // Used here to write the file that is imported next.
    read("WordId;English;French\na;b;c\n");
    EXPECT_TRUE(run({"import", file}));
    // "Germn" is near enough to German. The first language named becomes the default.
    EXPECT_TRUE(run({"languages", "Germn", "English"}));
    EXPECT_TRUE(run({"export", file}));
    // French went with its texts. German has none yet, so its cell at the end of the row is
    // dropped.
    EXPECT_EQ(read_file(file), "\uFEFFWordId;English;German\na;b\n");
    EXPECT_EQ(LocalizeManager::Instance().defaultLanguage, German);
    EXPECT_EQ(LocalizeManager::Instance().SupportedLanguages, std::vector({German, English}));
}

TEST_F(LocalizeResourcesTest, TheCommandTellsWhichTextsGoAndGuessesOnlySlips) {
    store({{"a", {{English, "b"}, {French, "c"}, {German, ""}}}, {"d", {{French, "e"}}}});
    // Too far from any language to be a slip, so the command throws and doesn't guess.
    EXPECT_THROW(run({"languages", "English", "Klingon"}), std::runtime_error);
    testing::internal::CaptureStdout();
    EXPECT_TRUE(run({"languages", "ENGLISH", "Englsh", "German"}));
    // Both spellings of English count once. The two French texts go. Both words lack one
    // afterwards: a has only an empty German text, and d has neither language.
    EXPECT_EQ(testing::internal::GetCapturedStdout(),
              "texts that are gone: 2\nEnglish\nGerman\n2 of 2 words lack a text\n");
}

}  // namespace
}  // namespace Fenwarp
