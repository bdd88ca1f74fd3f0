/*
 * Puts texts of the word table on scene nodes and builds one tappable choice for each supported
 * language. A tap hands the choice's index back to the list of names, from which the manager's new
 * language is found.
 */
#include "localization/components.h"

#include "localization/word_window.h"

namespace Fenwarp {

void UILocalize::UpdateLocalize() {
    const std::optional<std::string> text = LocalizeManager::Instance().Convert(wordId);
    if (text != "") node()->text = text.value_or("");  // an empty text keeps what the scene wrote
}

void UIFillDropdown::fill() {
    LanguageNames.clear();
    for (SupportedLanguage language : LocalizeManager::Instance().SupportedLanguages)
        LanguageNames.push_back(name_of(language));
    for (Node* old : node()->children()) {
        old->hide();
        // The first child stays, though hidden, because each choice below is copied from it and
        // then shown.
        if (old != node()->child(0)) old->destroy();
    }
    for (std::size_t i = 0; i < LanguageNames.size(); ++i) {
        const Ref<Node> choice = copy(node()->child(0), node());
        choice->text = LanguageNames[i];
        choice->on_tap.emplace_back([this, i] { SelectLanguageFromDropdown(int(i)); });
        choice->show();
    }
}

void UIFillDropdown::SelectLanguageFromDropdown(int index) {
    const auto chosen = language_named(at(LanguageNames, index));
    LocalizeManager::Instance().ChangeLanguage(chosen.value_or(SupportedLanguage::English));
}

COMPONENTS(UILocalize, UIFillDropdown, WordWindow)

}  // namespace Fenwarp
