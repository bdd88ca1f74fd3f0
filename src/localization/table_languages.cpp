// Which languages the word table has.
#include "engine/words.h"
#include "localization/components.h"
#include "localization/word_window.h"

namespace Fenwarp {

OPERATIONS(WordWindow, SwitchLanguage, MakeDefault)

void WordWindow::show_languages() {
    auto& manager = LocalizeManager::Instance();
    manager.SupportedLanguages = table.languages;
    Shown_language->fill();
    for (Node* button : List_languages->children()) {
        // wake adds the buttons in the order of the enum, so a button's place is its language.
        const auto language = SupportedLanguage(button->sibling_index());
        button->find("Galka")->show(std::ranges::count(table.languages, language));
        button->find("Default")->show(std::ranges::count(table.languages, language));
        button->find("Default")->opacity = language == table.languages[0] ? 1 : 0.3f;
    }
    // The current language may just have been taken out; then the first one takes over.
    if (!std::ranges::count(table.languages, manager.defaultLanguage)) manager.ChangeLanguage(table.languages[0]);
}

Task<> WordWindow::SwitchLanguage(Ref<Node> button) {
    const auto language = SupportedLanguage(button->sibling_index());
    auto wanted = table.languages;
    if (std::erase(wanted, language) == 0) wanted.push_back(language);
    // show_languages reads languages[0], so the last language has to stay.
    if (wanted.empty()) {
        tell_failure(localized("words_last_language"));
        co_return;
    }
    // Tried on a copy, to count the texts that would go before the table itself changes. If none
    // would, nothing is asked.
    EditedWords changed = table;
    changed.use_languages(wanted);
    if (const int lost = count_lost_texts(table.words, changed.words)) {
        const int reply = co_await ask(localized("words_language_question", name_of(language), lost), "words_delete");
        if (!reply) co_return;
    }
    // Applied to the table itself instead of taking over the copy, which would lack texts written
    // while the question was open.
    table.use_languages(wanted);
    show_all();
}

void WordWindow::MakeDefault(Ref<Node> star) {
    const auto language = SupportedLanguage(star->parent()->sibling_index());
    // The default is the first language, and the others keep their order: from English, German,
    // French, a press on French makes French, English, German.
    std::ranges::stable_partition(table.languages, [&](auto one) { return one == language; });
    table.unstored = true;
    show_all();
}

}  // namespace Fenwarp
