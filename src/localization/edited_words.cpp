/*
 * Holds the words and languages in memory between load and store. Changes to either go through
 * use_languages, add or remove, which mark the table as unstored and give entries their places for
 * the languages in use. Both load and store remember what the files contained, and files_changed
 * compares that with the files as they are now.
 */
#include "localization/edited_words.h"

#include "localization/localize_resources.h"

namespace Fenwarp {

static std::vector<std::optional<std::string>> read_word_files() {
    return {read_file(LocalizePaths::Localize()), read_file(LocalizePaths::SupportedLanguage()),
            read_file(LocalizePaths::DefaultLanguage())};
}

void EditedWords::load() {
    // Taken before the files are parsed: if somebody writes them meanwhile, files_changed will
    // tell, instead of the change passing unnoticed.
    auto files = read_word_files();
    auto table = LocalizeResources::LoadDataEditor<std::vector<LocalizeData>>(LocalizePaths::Localize());
    auto types = LocalizeResources::LoadDataEditor<std::vector<LanguageType>>(LocalizePaths::SupportedLanguage());
    const auto first = LocalizeResources::LoadDataEditor<SupportedLanguage>(LocalizePaths::DefaultLanguage());
    // Brings the default language to the front and keeps the order of the rest: with German as
    // default, English, French, German becomes German, English, French.
    std::ranges::stable_partition(types, [&](auto& type) { return type.supportedLanguage == first; });
    // The members change only from here on, after the reading that may throw.
    languages.clear();
    for (auto& [language, selected] : types)
        if (selected) languages.push_back(language);
    if (languages.empty()) languages = {first};
    replace_words(std::move(table));
    known_files = std::move(files);
    // Must come after replace_words, which marks the table as changed.
    unstored = false;
}

void EditedWords::store() {
    LocalizeResources::SaveDataEditor(words, LocalizePaths::Localize());
    store_languages(languages);
    // Read back after writing, so that our own changes aren't taken for somebody else's.
    known_files = read_word_files();
    unstored = false;
}

bool EditedWords::files_changed() const { return read_word_files() != known_files; }

LocalizeData* EditedWords::find(const std::string& WordId) {
    const auto entry = std::ranges::find(words, WordId, &LocalizeData::WordId);
    return entry == words.end() ? nullptr : &*entry;
}

// Doesn't look for an entry of the same name; the caller does that first, with find.
void EditedWords::add(const std::string& WordId) {
    words.push_back({WordId});
    words.back().Execute(all_selected(languages));
    unstored = true;
}

void EditedWords::remove(const std::string& WordId) {
    const auto entry = std::ranges::find(words, WordId, &LocalizeData::WordId);
    if (entry != words.end()) words.erase(entry);
    unstored = true;
}

void EditedWords::use_languages(const std::vector<SupportedLanguage>& wanted) {
    languages = wanted;
    for (auto& entry : words) entry.Execute(all_selected(languages));
    unstored = true;
}

void EditedWords::replace_words(std::vector<LocalizeData> table) {
    words = std::move(table);
    // Languages in use keep their order and so their default; new ones follow as they are met.
    // English in use and German in the table give English, German.
    auto all = languages;
    for (auto& entry : words)
        for (auto& word : entry.WordContainer)
            if (!std::ranges::count(all, word.supportedLanguage)) all.push_back(word.supportedLanguage);
    use_languages(all);
}

const Word* EditedWords::original(const LocalizeData& entry) const {
    // Goes by the order of languages, so the default one is tried first.
    for (SupportedLanguage language : languages)
        if (const Word* word = entry.find(language); word && !word->empty() && !word->by_machine) return word;
    return nullptr;
}

// Translators' tables have no quotes: it would come back as another word.
std::string why_no_word(const std::string& WordId) {
    if (WordId.empty()) return "words_need_name";
    return WordId.find(';') != WordId.npos || WordId.ends_with('/') ? "words_unfit_name" : "";
}

std::vector<LanguageType> all_selected(const std::vector<SupportedLanguage>& languages) {
    std::vector<LanguageType> types;
    for (SupportedLanguage language : languages) types.push_back({language, true});
    return types;
}

// Needs at least one language, since at(0) throws on an empty list.
void store_languages(const std::vector<SupportedLanguage>& languages) {
    LocalizeResources::SaveDataEditor(all_selected(languages), LocalizePaths::SupportedLanguage());
    LocalizeResources::SaveDataEditor(languages.at(0), LocalizePaths::DefaultLanguage());
}

}  // namespace Fenwarp
