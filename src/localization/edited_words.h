// The word table while it is edited: its files stay as they are until it is stored.
#pragma once

#include "localization/localize_data.h"

namespace Fenwarp {

class EditedWords {
public:
    std::vector<LocalizeData> words;                                       // each with a place for every language
    std::vector<SupportedLanguage> languages{SupportedLanguage::English};  // the default one first
    bool unstored = false;                                                 // something has changed

    // What can't be read or written throws, and leaves the table as it was.
    void load();
    void store();
    bool files_changed() const;  // since then, by somebody else

    LocalizeData* find(const std::string& WordId);
    void add(const std::string& WordId);
    void remove(const std::string& WordId);
    // All others are dropped, with their texts.
    void use_languages(const std::vector<SupportedLanguage>& wanted);
    // With the languages that only this table has.
    void replace_words(std::vector<LocalizeData> table);

    // From which the others are translated: somebody wrote it, in the default language if possible. Or none.
    const Word* original(const LocalizeData& entry) const;

private:
    std::vector<std::optional<std::string>> known_files;
};

// Why there can't be a word of that name, by a key of the game's texts; empty: there can.
std::string why_no_word(const std::string& WordId);

// With languages that are all in use.
std::vector<LanguageType> all_selected(const std::vector<SupportedLanguage>& languages);

// Writes the languages' files: the first one is the default.
void store_languages(const std::vector<SupportedLanguage>& languages);

}  // namespace Fenwarp
