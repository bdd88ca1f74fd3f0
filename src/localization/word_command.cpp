/*
 * Works on the stored word table from the command line: writes it to a translator's file, takes
 * one in, or changes its languages. Input is read and checked before anything is stored, so a bad
 * file or an unknown language throws and leaves the table as it was. Import and the choice of
 * languages both end in replace_words, which tells how many texts the new table lacks.
 */
#include "localization/word_command.h"

#include <iostream>

#include "localization/edited_words.h"
#include "localization/localize_resources.h"

namespace Fenwarp {

using WordTable = std::vector<LocalizeData>;

static WordTable stored_words() { return LocalizeResources::LoadDataEditor<WordTable>(LocalizePaths::Localize()); }

static void replace_words(const WordTable& table) {
    // Must come before the save, since it reads the file that is overwritten next.
    const int lost = count_lost_texts(stored_words(), table);
    LocalizeResources::SaveDataEditor(table, LocalizePaths::Localize());
    if (lost) std::cout << "texts that are gone: " << lost << "\n";
}

// A slip is forgiven. Whoever meant another language would lose all texts of the right one.
static SupportedLanguage read_language(const std::string& name) {
    constexpr int most_slips = 2;
    if (const auto exact = language_named(name)) return *exact;
    const SupportedLanguage nearest = TryParse(name);
    // A wrong capital counts as a slip here: germn is 2 away from German and passes, grmn is 3
    // away and doesn't.
    if (EditDistance(name, name_of(nearest)) <= most_slips) return nearest;
    throw std::runtime_error("there is no language " + name + "; the nearest is " + name_of(nearest));
}

static void choose_languages(std::span<char*> names) {
    std::vector<SupportedLanguage> chosen;
    for (const char* name : names)
        if (const auto language = read_language(name); !std::ranges::count(chosen, language))
            chosen.push_back(language);
    WordTable table = stored_words();
    // Makes a Word for each chosen language that an entry lacks; otherwise IsAnyEmpty below would
    // miss the new languages.
    for (auto& entry : table) entry.Execute(all_selected(chosen));
    replace_words(table);
    store_languages(chosen);

    for (SupportedLanguage language : chosen) std::cout << name_of(language) << "\n";  // a name may have been guessed
    std::cout << std::ranges::count_if(table, &LocalizeData::IsAnyEmpty) << " of " << table.size()
              << " words lack a text\n";
}

bool run_word_command(std::span<char*> words) {
    const std::string action = words.empty() ? "" : words[0];
    // A known action with a wrong number of words ends in false, like an unknown one.
    if (action == "export" && words.size() == 2) {
        LocalizeResources::SaveCsv(stored_words(), words[1]);
    } else if (action == "import" && words.size() == 2) {
        replace_words(LocalizeResources::LoadCsv(words[1]));
    } else if (action == "languages" && words.size() > 1) {
        choose_languages(words.subspan(1));
    } else {
        return false;
    }
    return true;
}

}  // namespace Fenwarp
