/*
 * Checks how the manager finds a word in the current language, and how texts and the language list
 * follow a change. The fixture writes words, supported languages and the default language to
 * files. They're read on the first call of Instance, so a test that wants other files must change
 * them before that call. Texts are added hidden and then shown, which sets them in the current
 * language.
 */
#include "localization/localize_manager.h"

#include "localization/components.h"
#include "localization/word_files.h"

namespace Fenwarp {
namespace {

using enum SupportedLanguage;

struct LocalizeManagerTest : WordFiles {
    Scene& scene = add_scene();

    LocalizeManagerTest() {
        // One word with four cases: a text, an empty text in French, no text in Thai and no entry
        // at all in Greek. The second "play" has Greek, to show that only the first of two equal
        // ids is used.
        store(
            {{"play", {{English, "Play"}, {German, "Spielen"}, {French, ""}, {Thai}}}, {"play", {{Greek, "Second"}}}});
        // The flag tells whether the language is offered in the list, so French is left out there.
        LocalizeResources::SaveDataEditor(std::vector<LanguageType>{{German, true}, {French, false}, {English, true}},
                                          LocalizePaths::SupportedLanguage());
        LocalizeResources::SaveDataEditor(German, LocalizePaths::DefaultLanguage());
    }

    Ref<UILocalize> add_text(const std::string& wordId) {
        Node* node = scene.add_root();
        // Hidden until the id is set, since the component looks for its word on being shown.
        node->hide();
        node->text = "designed";
        auto* text = node->add<UILocalize>();
        text->wordId = wordId;
        node->show();
        return text;
    }
};

TEST_F(LocalizeManagerTest, WordsAreTheFirstOnesInTheCurrentLanguage) {
    auto& manager = LocalizeManager::Instance();
    EXPECT_EQ(manager.Convert("play"), "Spielen");
    // Ids are case-sensitive, and an unknown one comes back as it is.
    EXPECT_EQ(manager.Convert("Play"), "Play");
    manager.ChangeLanguage(French);
    // An empty text and no text at all are different results: the first is "", the second nullopt.
    // Without an entry for the language, as in Greek, the id comes back.
    EXPECT_EQ(manager.Convert("play"), "");
    manager.ChangeLanguage(Thai);
    EXPECT_EQ(manager.Convert("play"), std::nullopt);
    manager.ChangeLanguage(Greek);
    EXPECT_EQ(manager.Convert("play"), "play");
}

TEST_F(LocalizeManagerTest, OnlyTheFirstUseReadsTheFiles) {
    const auto* manager = &LocalizeManager::Instance();
    // Empties the stored words after the first use. The manager has to keep its own, even when
    // another scene is loaded.
    store({});
    load_scene("");
    advance(0);
    EXPECT_EQ(&LocalizeManager::Instance(), manager);
    EXPECT_EQ(manager->Convert("play"), "Spielen");
}

TEST_F(LocalizeManagerTest, WithoutFilesThereAreNoWords) {
    // Has to happen before the first use, which then finds nothing and falls back to English.
    std::filesystem::remove_all(folder.path);
    auto& manager = LocalizeManager::Instance();
    EXPECT_EQ(manager.defaultLanguage, English);
    EXPECT_TRUE(manager.SupportedLanguages.empty());
    EXPECT_EQ(manager.Convert("play"), "play");
}

TEST_F(LocalizeManagerTest, AFileThatMakesNoSenseIsToldOnce) {
    LocalizeResources::SaveDataEditor("Klingon", LocalizePaths::DefaultLanguage());
    // Only the first use throws. The next one gets a manager without words, so one bad file
    // doesn't stop every text.
    EXPECT_THROW(LocalizeManager::Instance(), std::runtime_error);
    EXPECT_EQ(LocalizeManager::Instance().Convert("play"), "play");
}

TEST_F(LocalizeManagerTest, TextsFollowTheLanguageAlsoWhileTheyAreHidden) {
    const auto text = add_text("play"), hidden = add_text("play"), unknown = add_text("unknown");
    EXPECT_EQ(text->node()->text, "Spielen");
    EXPECT_EQ(unknown->node()->text, "unknown");
    hidden->node()->hide();
    // The third text is hidden now, and it must have the new language by the time it's shown
    // again.
    LocalizeManager::Instance().ChangeLanguage(English);
    EXPECT_EQ(text->node()->text, "Play");
    hidden->node()->show();
    EXPECT_EQ(hidden->node()->text, "Play");
}

TEST_F(LocalizeManagerTest, AnEmptyTextKeepsTheDesignedOneAndAMissingOneClearsIt) {
    LocalizeManager::Instance().ChangeLanguage(French);
    const auto text = add_text("play");
    // The French text is empty, so the text already on the node stays. In Thai there's no text,
    // and the node is cleared.
    EXPECT_EQ(text->node()->text, "designed");
    LocalizeManager::Instance().ChangeLanguage(Thai);
    EXPECT_EQ(text->node()->text, "");
}

TEST_F(LocalizeManagerTest, ATapOnALanguageChoosesIt) {
    const auto text = add_text("play");
    Node* list = scene.add_root();
    // The list needs a child before the component is added, as the entries are made from it.
    list->add_child();
    auto* choice = list->add<UIFillDropdown>();
    std::vector<std::string> offered;
    for (Node* entry : list->children())
        if (entry->shown()) offered.push_back(entry->text);
    EXPECT_EQ(offered, std::vector<std::string>({"German", "English"}));
    list->children().back()->tap();
    EXPECT_EQ(text->node()->text, "Play");
    // The index counts the offered languages, so 0 is German.
    choice->SelectLanguageFromDropdown(0);
    EXPECT_EQ(text->node()->text, "Spielen");
}

}  // namespace
}  // namespace Fenwarp
