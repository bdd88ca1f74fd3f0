// What lacks a text gets one from the translator in the web, one after the other. Somebody should read them then.
#include "engine/words.h"
#include "localization/word_window.h"
#include "net/translator.h"

namespace Fenwarp {

namespace {

using Gap = WordWindow::Gap;

// A language whose code is auto names no target for the translator, so its gaps stay open.
bool can_fill(const EditedWords& table, const LocalizeData& entry, const Word& word) {
    return word.empty() && table.original(entry) && LanguageCodes::GetLanguageCode(word.supportedLanguage) != "auto";
}

// Holds ids instead of pointers, as the table can change while a translation is awaited.
std::vector<Gap> find_gaps(const EditedWords& table) {
    std::vector<Gap> gaps;
    for (auto& entry : table.words)
        for (auto& word : entry.WordContainer)
            if (can_fill(table, entry, word)) gaps.push_back({entry.WordId, word.supportedLanguage});
    return gaps;
}

}  // namespace

OPERATIONS(WordWindow, TranslateMissing)

void WordWindow::TranslateMissing() {
    // A second call during a run stops it; the texts filled until then stay in the table.
    if (translation.running()) {
        translation.stop();
        return tell(localized("words_stopped"));
    }
    translation = start(translate_missing());
}

Task<> WordWindow::translate_missing() {
    struct Underway {
        WordWindow& window;
        // As a destructor this runs at the end, at the early co_return and on an exception alike.
        ~Underway() {
            window.Progress->hide();
            window.Text_translate->text = localized("words_translate");
        }
    };
    const Underway underway{*this};
    Progress->show();
    const std::vector<Gap> gaps = find_gaps(table);
    int filled = 0;
    for (std::size_t i = 0; i < gaps.size(); ++i) {
        const auto& [WordId, language] = gaps[i];
        // Counts the gaps that are done: at the third of four the bar is at 0.5 while the label
        // has 3.
        Progress->fill = float(i) / gaps.size();
        Text_translate->text = localized("words_translating", i + 1, gaps.size());
        // Looked up anew for each gap, so a text corrected during the run is translated as it is
        // now.
        const Word* original = table.find(WordId) ? table.original(*table.find(WordId)) : nullptr;
        if (!original) continue;  // somebody has deleted it meanwhile
        const auto text = co_await translate(*original->translatedWord, LanguageCodes::GetLanguageCode(language));
        if (!text) {
            // What was filled before stays, and the next run finds only the gaps that are left.
            tell_failure(localized("words_no_translation", filled));
            co_return;
        }
        filled += fill_gap(gaps[i], *text);
    }
    tell(localized("words_translated", filled));
}

// False: somebody was faster, or doesn't want it any more.
bool WordWindow::fill_gap(const Gap& gap, const std::string& text) {
    LocalizeData* entry = table.find(gap.WordId);
    // Null too if the language was taken out of the table during the wait.
    Word* word = entry ? entry->find(gap.language) : nullptr;
    if (!word || !word->empty()) return false;
    word->Write(text);
    // Has to follow Write, which sets by_machine back to false.
    word->by_machine = true;
    table.unstored = true;
    show_in_list(*entry);
    if (chosen == gap.WordId) show_texts();
    return true;
}

}  // namespace Fenwarp
