/*
 * Looks up, completes and compares the texts of a word table, and turns single texts into JSON and
 * back. Execute fits an entry to a choice of languages; count_lost_texts tells what a changed or
 * new table would cost. Both use find, which gives null for a language that the entry lacks.
 */
#include "localization/localize_data.h"

namespace Fenwarp {

const Word* LocalizeData::find(SupportedLanguage language) const {
    const auto word = std::ranges::find(WordContainer, language, &Word::supportedLanguage);
    return word == WordContainer.end() ? nullptr : &*word;
}

// False for an entry without any Word: a missing language is noticed only once Execute has made
// room for it.
bool LocalizeData::IsAnyEmpty() const { return std::ranges::any_of(WordContainer, &Word::empty); }

void LocalizeData::Execute(const std::vector<LanguageType>& languageTypes) {
    for (auto& [language, selected] : languageTypes)
        if (selected && !find(language)) WordContainer.push_back({language});
    // A language that the list leaves out goes just like one listed with selected false.
    std::erase_if(WordContainer, [&](auto& word) {
        return !std::ranges::count(languageTypes, LanguageType{word.supportedLanguage, true});
    });
}

int count_lost_texts(const std::vector<LocalizeData>& table, const std::vector<LocalizeData>& newer) {
    int lost = 0;
    for (auto& entry : table) {
        const auto same = std::ranges::find(newer, entry.WordId, &LocalizeData::WordId);
        // If newer lacks the id, all filled texts of the entry count: English filled and German
        // empty adds 1.
        lost += std::ranges::count_if(entry.WordContainer, [&](auto& word) {
            const Word* left = same == newer.end() ? nullptr : same->find(word.supportedLanguage);
            return !word.empty() && (!left || left->empty());
        });
    }
    return lost;
}

void to_json(nlohmann::json& stored, const Word& word) {
    stored = {{"supportedLanguage", word.supportedLanguage}, {"translatedWord", word.translatedWord}};
    if (word.by_machine) stored["by_machine"] = true;
}

void from_json(const nlohmann::json& stored, Word& word) {
    stored.at("supportedLanguage").get_to(word.supportedLanguage);
    stored.at("translatedWord").get_to(word.translatedWord);
    word.by_machine = stored.value("by_machine", false);
}

}  // namespace Fenwarp
