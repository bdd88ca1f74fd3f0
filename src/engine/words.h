// The game's texts in the player's language, by key. data/words/LANGUAGE holds them, in a file per feature.
// Several keys with spaces between them have the same text.
#pragma once

#include "engine/numbers.h"

// With its places {0} to {9} filled; an unknown key gives the key itself.
std::string localized(std::string_view key, std::initializer_list<TextArgument> arguments);
std::string localized(std::string_view key, const auto&... arguments) {
    return localized(key, {TextArgument(arguments)...});
}
bool has_words(std::string_view key);

const std::string& language();
// Reads the language's files anew and sets every label. Texts that a language lacks are shown in English.
void set_language(const std::string& language);
