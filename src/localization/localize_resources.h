// The word table's files: those that the game reads, and the one that goes to translators and comes back.
#pragma once

#include "engine/files.h"
#include "engine/json.h"
#include "localization/localize_data.h"

namespace Fenwarp {

struct LocalizePaths {
    static inline std::filesystem::path data = game_folder() / "data";  // tests have their own

    static std::filesystem::path Localize() { return data / "Fenwarp/Resources/AILocalize.txt"; }
    static std::filesystem::path DefaultLanguage() { return data / "Fenwarp/Resources/DefaultLanguage.txt"; }
    static std::filesystem::path SupportedLanguage() { return data / "Fenwarp/Resources/SupportedLanguage.txt"; }
    // Of the window alone.
    static std::filesystem::path PreferLanguage() { return data / "PreferLanguage.txt"; }
    static std::filesystem::path PanelOptions() { return data / "PanelOptions.txt"; }
};

// What can't be read or written throws.
struct LocalizeResources {
    // A missing file gives the type's default.
    template <class Value>
    static Value LoadDataEditor(const std::filesystem::path& file) {
        Value value{};
        if (std::filesystem::exists(file)) read_json(file, [&](const nlohmann::json& stored) { stored.get_to(value); });
        return value;
    }
    static void SaveDataEditor(const nlohmann::json& value, const std::filesystem::path& file);

    // A line for each word, with a cell for each language that the first line names. There are no quotes: a semicolon
    // in a text is written {comma}, a line's end {newLine}.
    static std::vector<LocalizeData> LoadCsv(const std::filesystem::path& file);
    static void SaveCsv(const std::vector<LocalizeData>& table, const std::filesystem::path& file);
};

}  // namespace Fenwarp
