// The word table: for each word its texts in several languages.
#pragma once

#include <nlohmann/json.hpp>

#include "localization/supported_language.h"

namespace Fenwarp {

struct Word {
    SupportedLanguage supportedLanguage{};
    std::optional<std::string> translatedWord = {};  // none: still to be translated
    bool by_machine = false;                         // and nobody has read it yet

    void Write(const std::string& message) { *this = {supportedLanguage, message}; }
    bool empty() const { return translatedWord.value_or("").empty(); }
};

struct LanguageType {
    SupportedLanguage supportedLanguage{};
    bool selected = false;
    bool operator==(const LanguageType&) const = default;
};

struct LocalizeData {
    std::string WordId;
    std::vector<Word> WordContainer = {};

    const Word* find(SupportedLanguage language) const;
    Word* find(SupportedLanguage language) { return const_cast<Word*>(std::as_const(*this).find(language)); }
    bool IsAnyEmpty() const;
    // Makes room for the selected languages and drops all others.
    void Execute(const std::vector<LanguageType>& languageTypes);
};

// How many texts have none in the newer table, by which it is to be replaced.
int count_lost_texts(const std::vector<LocalizeData>& table, const std::vector<LocalizeData>& newer);

}  // namespace Fenwarp

template <>
struct nlohmann::adl_serializer<std::optional<std::string>> {
    static void to_json(json& stored, const std::optional<std::string>& text) { stored = text ? json(*text) : json(); }
    static void from_json(const json& stored, std::optional<std::string>& text) {
        text.reset();
        if (!stored.is_null()) text = stored.get<std::string>();
    }
};

namespace Fenwarp {
void to_json(nlohmann::json& stored, const Word& word);
void from_json(const nlohmann::json& stored, Word& word);
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(LanguageType, supportedLanguage, selected)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(LocalizeData, WordId, WordContainer)
}  // namespace Fenwarp
