// The word table: for each word its texts in several languages.
#pragma once

#include <nlohmann/json.hpp>

#include "localization/supported_language.h"

namespace Fenwarp {

struct Word {
    SupportedLanguage supportedLanguage{};
    std::optional<std::string> translatedWord = {};  // none: still to be translated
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
    bool IsAnyEmpty() const;
    // Makes room for the selected languages and drops all others.
    void Execute(const std::vector<LanguageType>& languageTypes);
};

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
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Word, supportedLanguage, translatedWord)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(LanguageType, supportedLanguage, selected)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(LocalizeData, WordId, WordContainer)
}  // namespace Fenwarp
