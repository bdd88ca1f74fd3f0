// The list of the word table, in which words are sought, added and deleted.
#include "engine/keyboard.h"
#include "engine/replace_all.h"
#include "engine/scene_files.h"
#include "engine/signs.h"
#include "engine/text.h"
#include "engine/words.h"
#include "localization/localize_resources.h"
#include "localization/word_window.h"

namespace Fenwarp {

OPERATIONS(WordWindow, Search, SwitchUntranslated, OpenLanguageChoices, ChooseWord, AddWord, DeleteWord)

// As much as a row has room for.
static std::string in_one_line(std::string text) {
    // Counted in signs and not in bytes, so a letter of several bytes is never cut in two. The
    // dots come on top of the 38.
    constexpr std::size_t most = 38;
    replace_all(text, "\n", " ");
    const std::vector<std::string> signs = each_sign(text);
    if (signs.size() <= most) return text;
    std::string beginning;
    for (std::size_t i = 0; i < most; ++i) beginning += signs[i];
    return std::string(trim(beginning)) + " ...";
}

// The wanted text must already be in capitals, as show_words passes it. An empty one is found in
// every name, so an empty search lists all words.
static bool mentions(const LocalizeData& entry, const std::string& wanted) {
    return upper(entry.WordId).find(wanted) != wanted.npos || std::ranges::any_of(entry.WordContainer, [&](auto& word) {
               return upper(word.translatedWord.value_or("")).find(wanted) != wanted.npos;
           });
}

void WordWindow::Search() {
    // A new search starts from this position again; show_words alone leaves the scroll where it
    // is, as when a word is chosen.
    List_words->parent()->scroll->position = {0, 1};
    show_words();
}

void WordWindow::show_words() {
    const std::string wanted = upper(trim(Input_search->text));
    int shown = 0;
    for (auto& entry : table.words) {
        if ((only_untranslated && !entry.IsAnyEmpty()) || !mentions(entry, wanted)) continue;
        // Rows are used again from the first on, and one is added only when they run out. With
        // three rows and five matches two are added; with two matches the third row is hidden
        // below, not destroyed.
        Node* row = List_words->child(shown++);
        show_in_row(row ? *row : *add_piece("Word_row", List_words), entry);
    }
    for (int i = shown; Node* spare = List_words->child(i); ++i) spare->hide();
}

void WordWindow::show_in_row(Node& row, const LocalizeData& entry) const {
    // The language now chosen in the manager, which need not be the table's default.
    const Word* word = entry.find(LocalizeManager::Instance().defaultLanguage);
    row.find("WordId")->text = entry.WordId;
    row.find("Translated")->text = in_one_line(word ? word->translatedWord.value_or("") : "");
    row.find("Untranslated")->show(entry.IsAnyEmpty());
    row.find("By_machine")->show(std::ranges::any_of(entry.WordContainer, &Word::by_machine));
    row.outline = entry.WordId == chosen;
    row.show();
}

// Refreshes the row without filtering again: a word that has just got its last translation stays
// in view until the list is next drawn.
void WordWindow::show_in_list(const LocalizeData& entry) {
    for (Node* row : List_words->children())
        if (row->shown() && row->find("WordId")->text == entry.WordId) show_in_row(*row, entry);
}

void WordWindow::SwitchUntranslated() {
    only_untranslated = !only_untranslated;
    Galka_untranslated->show(only_untranslated);
    Search();
}

void WordWindow::OpenLanguageChoices(bool open) { Language_choices->show(open); }

void WordWindow::UpdateLocalize() {
    const SupportedLanguage language = LocalizeManager::Instance().defaultLanguage;
    Text_shown_language->text = name_of(language);
    show_words();
    // Open choices mean that the language was picked in this window, so they are closed and the
    // pick is stored. Otherwise the texts are only drawn anew.
    if (!Language_choices->shown()) return;
    OpenLanguageChoices(false);
    LocalizeResources::SaveDataEditor(language, LocalizePaths::PreferLanguage());
}

void WordWindow::ChooseWord(Ref<Node> row) { choose(row->find("WordId")->text); }

void WordWindow::choose(const std::string& WordId) {
    // Set before the rows are drawn, because show_in_row outlines the row whose name equals it.
    chosen = WordId;
    show_words();
    show_texts();
}

void WordWindow::AddWord() {
    const std::string WordId(trim(Input_search->text));
    // A taken name is reported, but the existing word is then chosen as a new one would be. An
    // unfit name ends here and leaves the choice as it was.
    if (table.find(WordId)) {
        tell_failure(localized("words_name_taken", WordId));
    } else if (const std::string why = why_no_word(WordId); !why.empty()) {
        return tell_failure(localized(why));
    } else {
        table.add(WordId);
        tell(localized("words_added", WordId));
    }
    choose(WordId);
    keyboard.write_in(List_texts->child(0)->find("Input_text"));
}

Task<> WordWindow::DeleteWord() {
    // Copied, because another word may be chosen while the question waits for its reply.
    const std::string WordId = chosen;
    const int reply = co_await ask(localized("words_delete_question", WordId), "words_delete");
    // A reply of 0 leaves the table unchanged.
    if (!reply) co_return;
    table.remove(WordId);
    show_words();
    show_texts();
    tell(localized("words_deleted", WordId));
}

}  // namespace Fenwarp
