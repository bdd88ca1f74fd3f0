/*
 * Finds out which of the recordings in the JSON table are there. Each listed file is tried in each
 * version's folder, and its path and three values go to every clip named in the key.
 */
#include "sounds/recordings.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/type.h"

std::map<std::string, Recording> find_recordings(const std::filesystem::path& packages) {
    std::map<std::string, Recording> found;
    read_json(game_folder() / "data/sounds/recordings.json", [&](const nlohmann::json& table) {
        // With this, a missing folder gives an empty result instead of an exception.
        std::error_code missing;
        for (auto& version : std::filesystem::directory_iterator(packages, missing))
            for (auto& [clips, part] : table.items()) {
                const auto file = version.path() / "data/core" / part.at(0).get<std::string>();
                if (!std::filesystem::exists(file, missing)) continue;
                for (const std::string& clip : types::words(clips))
                    found[clip] = {file, part.at(1), part.at(2), part.at(3)};
            }
    });
    return found;
}
