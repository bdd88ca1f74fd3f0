// The languages that a word table can have.
#pragma once

#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>

namespace Fenwarp {

enum class SupportedLanguage : std::int32_t {
#define LANGUAGE(name, code) name,
#include "localization/languages.inc"
#undef LANGUAGE
};

extern const int language_count;

std::string name_of(SupportedLanguage language);
std::optional<SupportedLanguage> language_named(std::string_view name);  // in small or capital letters

struct LanguageCodes {
    static std::string GetLanguageCode(SupportedLanguage language);
};

// The language whose name is nearest to what somebody typed, and how many letters differ.
SupportedLanguage TryParse(std::string_view input);
int EditDistance(std::string_view a, std::string_view b);

void to_json(nlohmann::json& name, SupportedLanguage language);
void from_json(const nlohmann::json& name, SupportedLanguage& language);

}  // namespace Fenwarp
