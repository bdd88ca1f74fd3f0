#include "localization/localize_data.h"

namespace Fenwarp {

const Word* LocalizeData::find(SupportedLanguage language) const {
    const auto word = std::ranges::find(WordContainer, language, &Word::supportedLanguage);
    return word == WordContainer.end() ? nullptr : &*word;
}

bool LocalizeData::IsAnyEmpty() const {
    return std::ranges::any_of(WordContainer, [](auto& word) { return word.translatedWord.value_or("").empty(); });
}

void LocalizeData::Execute(const std::vector<LanguageType>& languageTypes) {
    for (auto& [language, selected] : languageTypes)
        if (selected && !find(language)) WordContainer.push_back({language});
    std::erase_if(WordContainer, [&](auto& word) {
        return !std::ranges::count(languageTypes, LanguageType{word.supportedLanguage, true});
    });
}

}  // namespace Fenwarp
