/*
 * Drives the word table's window through its real scene, with a scripted network in the
 * translator's place and a table in a temporary folder. The fixture stores three words and two
 * languages before a test loads the scene, because the window takes them from there. A test then
 * taps, types and lets frames pass, and compares the window's texts with what has reached the
 * disk. What is typed stays in the window until Button_store, or an answer to the question about a
 * conflict, writes it.
 */
#include "localization/word_window.h"

#include "engine/screen.h"
#include "localization/components.h"
#include "localization/word_files.h"
#include "program/addresses.h"
#include "program/game_files.h"
#include "scripted_network.h"

namespace Fenwarp {
namespace {

using enum SupportedLanguage;
using Words = std::vector<LocalizeData>;

struct WordWindowTest : WordFiles {
    ScriptedNetwork& network = new_device();
    WordWindow* window = nullptr;

    WordWindowTest() {
        read_game_files();
        // Two texts can be translated: German for "play", whose text is empty, and English for
        // "stop", which has no entry for it. "new" has no text to start from, so it isn't counted
        // in "1 of 2".
        store({{"play", {{English, "Play"}, {German, ""}}}, {"stop", {{German, "Halt"}}}, {"new"}});
        store_languages({English, German});
        addresses.translator = "http://translator";
        // What follows the last '=' of the address comes back in angle brackets: a request that
        // ends in "=Play" is answered with [[["<Play>"]]].
        network.reply = [](auto& url, auto&) { return "[[[\"<" + url.substr(url.rfind('=') + 1) + ">\"]]]"; };
    }

    void open() {
        load_scene("Word_Table");
        frames(2);
        window = find_component<WordWindow>();
    }
    void frames(int count) {
        while (count-- > 0) advance(0.1f);
    }
    void tap(const std::string& name) {
        frames(1);
        window->node()->find(name)->tap();
        frames(4);
    }
    // The row has to be in the list already; an unknown word taps nothing, and the test goes on
    // with the word chosen before.
    void choose(const std::string& WordId) {
        for (Node* row : window->List_words->children())
            if (row->find("WordId")->text == WordId) row->tap();
    }
    // The index follows the order given to store_languages: 0 is English, 1 is German.
    void write(int language, const std::string& text) {
        window->List_texts->child(language)->find("Input_text")->write(text);
    }
    std::string outcome() const { return window->Text_outcome->text; }

    static Words stored() { return LocalizeResources::LoadDataEditor<Words>(LocalizePaths::Localize()); }
    // As "id English:text German:text*|", where * is by a machine.
    static std::string stored_texts() {
        std::string all;
        for (auto& entry : stored()) {
            all += entry.WordId;
            for (auto& word : entry.WordContainer)
                all += " " + name_of(word.supportedLanguage) + ":" + word.translatedWord.value_or("-") +
                       (word.by_machine ? "*" : "");
            all += "|";
        }
        return all;
    }
};

TEST_F(WordWindowTest, TranslatesWhatIsMissingOneAfterTheOther) {
    open();
    // The tap itself sends the first request; the second follows one frame later, when the first
    // has been answered.
    window->Button_translate->tap();
    EXPECT_EQ(network.sent.size(), 1u);
    EXPECT_EQ(window->Text_translate->text, "Stop (1 of 2)");
    frames(1);
    EXPECT_EQ(network.sent.size(), 2u);
    EXPECT_EQ(window->Text_translate->text, "Stop (2 of 2)");
    frames(2);
    EXPECT_FALSE(window->Progress->shown());
    tap("Button_store");
    // A new translation is added behind the texts a word already had, so "stop" has German before
    // English. Storing also gives "new" an entry without a value for both languages.
    EXPECT_EQ(stored_texts(),
              "play English:Play German:<Play>*|stop German:Halt English:<Halt>*|new English:- German:-|");
    open();
    choose("play");
    // There are two ways to lose the machine's mark: tapping it, which keeps the text, and writing
    // another text over it.
    window->List_texts->child(1)->find("By_machine")->tap();  // somebody has read it
    choose("stop");
    write(0, "Stop");
    tap("Button_store");
    EXPECT_EQ(stored_texts(), "play English:Play German:<Play>|stop German:Halt English:Stop|new English:- German:-|");
}

TEST_F(WordWindowTest, ATranslationNeverReplacesWhatSomebodyWroteMeanwhile) {
    open();
    network.held = true;
    window->Button_translate->tap();
    // "Spielen" is typed while the request for the same text is still out. It has to survive, and
    // the missing answer has to end the run: 0 texts are counted and "stop" stays without English.
    choose("play");
    write(1, "Spielen");
    network.held = false;
    network.queue(std::nullopt);
    frames(3);
    EXPECT_EQ(outcome(), "The translator doesn't answer. Translated texts: 0");
    EXPECT_FALSE(window->Progress->shown());
    tap("Button_store");
    EXPECT_EQ(stored_texts(), "play English:Play German:Spielen|stop German:Halt English:-|new English:- German:-|");
}

TEST_F(WordWindowTest, ATranslationCanBeStopped) {
    open();
    window->Button_translate->tap();
    // The same button stops the run, so the second text is not asked for although two were
    // missing.
    window->Button_translate->tap();
    frames(3);
    EXPECT_EQ(network.sent.size(), 1u);
    EXPECT_FALSE(window->Progress->shown());
}

TEST_F(WordWindowTest, WithoutATranslatorThereIsNoButtonForIt) {
    // The address has to go before the scene is loaded, as the fixture has already set one.
    addresses.translator.clear();
    open();
    EXPECT_FALSE(window->Button_translate->shown());
}

TEST_F(WordWindowTest, ATableThatSomebodyElseChangedIsOnlyReplacedWhenThatIsWanted) {
    open();
    choose("new");
    write(0, "New");
    EXPECT_FALSE(may_close_window());
    EXPECT_TRUE(window->Text_question->active());
    // Answer 0 goes back to the window and stores nothing. Answer 2 drops what was typed and reads
    // the other table, and answer 1 writes the window's table over it.
    window->Answer(0);
    frames(1);
    store({{"theirs", {{English, "Theirs"}}}});
    tap("Button_store");
    EXPECT_TRUE(window->Text_question->active());
    window->Answer(2);
    frames(2);
    EXPECT_EQ(stored_texts(), "theirs English:Theirs|");
    choose("theirs");
    write(0, "Mine");
    // The table on disk is now empty, which differs from what the window has read, so storing asks
    // again.
    store({});
    tap("Button_store");
    window->Answer(1);
    frames(2);
    EXPECT_EQ(stored_texts(), "theirs English:Mine German:-|");
    EXPECT_TRUE(may_close_window());
}

TEST_F(WordWindowTest, TheListIsReadInTheLanguageThatWasChosenLast) {
    open();
    tap("Shown_language");
    window->Shown_language->SelectLanguageFromDropdown(1);
    EXPECT_FALSE(window->Language_choices->shown());
    // The scene is loaded afresh, so the choice must have been kept outside the window.
    open();
    EXPECT_EQ(window->Text_shown_language->text, "German");
}

TEST_F(WordWindowTest, ATableThatMakesNoSenseIsToldAndKept) {
    // The text breaks off inside a list and can't be read as a table. Even with a word added,
    // Button_store just asks, and without an answer the file keeps its two characters.
    EXPECT_FALSE(replace_file(LocalizePaths::Localize(), "[{"));
    open();
    EXPECT_NE(outcome(), "");
    window->Input_search->write("first");
    tap("Add");
    tap("Button_store");
    EXPECT_TRUE(window->Text_question->active());
    EXPECT_EQ(read_file(LocalizePaths::Localize()), "[{");
}

}  // namespace
}  // namespace Fenwarp
