/*
 * Turns languages into names and codes and back. The table here and the enum are made from the
 * same list, so a language's number is its index, on which the lookups in both directions rely.
 * JSON holds the name, so stored files don't depend on the order of the list. For misspelt input
 * TryParse takes the name with the smallest EditDistance.
 */
#include "localization/supported_language.h"

#include <nlohmann/json.hpp>

#include "engine/text.h"

namespace Fenwarp {

constexpr struct {
    const char *name, *code;
} languages[] = {
#define LANGUAGE(name, code) {#name, code},
#include "localization/languages.inc"
#undef LANGUAGE
};

const int language_count = std::size(languages);

std::string name_of(SupportedLanguage language) { return languages[int(language)].name; }

std::optional<SupportedLanguage> language_named(std::string_view name) {
    for (auto& language : languages)
        if (upper(language.name) == upper(name)) return SupportedLanguage(&language - languages);
    return {};
}

std::string LanguageCodes::GetLanguageCode(SupportedLanguage language) {
    // A negative number becomes huge as size_t, so it gives auto as well.
    return std::size_t(language) < std::size(languages) ? languages[int(language)].code : "auto";
}

SupportedLanguage TryParse(std::string_view input) {
    auto distance = [&](auto& language) { return EditDistance(input, language.name); };
    // Gives a language however poor the match is, and the first in the list on a tie.
    return SupportedLanguage(std::ranges::min_element(languages, {}, distance) - languages);
}

// By the fewest letters to add, drop or change between the beginnings of both texts.
int EditDistance(std::string_view a, std::string_view b) {
    // changes[i][j] compares the first i letters of a with the first j of b. For ab and b,
    // dropping the a makes changes[1][0] 1, and the equal b adds nothing, so changes[2][1] is 1.
    // Small and capital letters differ.
    std::vector changes(a.size() + 1, std::vector<int>(b.size() + 1));
    for (std::size_t i = 0; i <= a.size(); ++i)
        for (std::size_t j = 0; j <= b.size(); ++j)
            changes[i][j] = !i || !j ? int(i + j)
                                     : std::min({changes[i - 1][j] + 1, changes[i][j - 1] + 1,
                                                 changes[i - 1][j - 1] + (a[i - 1] != b[j - 1])});
    return changes.back().back();
}

void to_json(nlohmann::json& name, SupportedLanguage language) { name = name_of(language); }

void from_json(const nlohmann::json& name, SupportedLanguage& language) {
    const auto named = language_named(name.get<std::string>());
    if (!named) throw std::runtime_error("there is no language " + name.dump());
    language = *named;
}

}  // namespace Fenwarp
