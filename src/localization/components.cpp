#include "localization/components.h"

namespace Fenwarp {

void UILocalize::UpdateLocalize() {
    const std::optional<std::string> text = LocalizeManager::Instance().Convert(wordId);
    if (text != "") node()->text = text.value_or("");  // an empty text keeps what the scene wrote
}

void UIFillDropdown::wake() {
    for (SupportedLanguage language : LocalizeManager::Instance().SupportedLanguages)
        LanguageNames.push_back(name_of(language));
    for (Node* designed : node()->children()) designed->hide();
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

COMPONENTS(UILocalize, UIFillDropdown)

}  // namespace Fenwarp
