#include "localization/word_command.h"

#include <iostream>

#include "localization/localize_resources.h"

namespace Fenwarp {

using WordTable = std::vector<LocalizeData>;

static WordTable stored_words() { return LocalizeResources::LoadDataEditor<WordTable>(LocalizePaths::Localize()); }

static void choose_languages(std::span<char*> names) {
    std::vector<LanguageType> chosen;
    for (const char* name : names) chosen.push_back({TryParse(name), true});
    WordTable table = stored_words();
    for (auto& entry : table) entry.Execute(chosen);
    LocalizeResources::SaveDataEditor(table, LocalizePaths::Localize());
    LocalizeResources::SaveDataEditor(chosen, LocalizePaths::SupportedLanguage());
    LocalizeResources::SaveDataEditor(chosen[0].supportedLanguage, LocalizePaths::DefaultLanguage());

    for (auto& type : chosen) std::cout << name_of(type.supportedLanguage) << "\n";  // a name may have been guessed
    std::cout << std::ranges::count_if(table, &LocalizeData::IsAnyEmpty) << " of " << table.size()
              << " words lack a text\n";
}

bool run_word_command(std::span<char*> words) {
    const std::string action = words.empty() ? "" : words[0];
    if (action == "export" && words.size() == 2) {
        LocalizeResources::SaveCsv(stored_words(), words[1]);
    } else if (action == "import" && words.size() == 2) {
        LocalizeResources::SaveDataEditor(LocalizeResources::LoadCsv(words[1]), LocalizePaths::Localize());
    } else if (action == "languages" && words.size() > 1) {
        choose_languages(words.subspan(1));
    } else {
        return false;
    }
    return true;
}

}  // namespace Fenwarp
