#include "program/game_files.h"

#include <filesystem>

#include "engine/clips.h"
#include "engine/files.h"
#include "engine/scene_files.h"
#include "engine/skins.h"
#include "engine/words.h"
#include "heroes/hero_records.h"

static std::vector<std::filesystem::path> content(const std::filesystem::path& folder) {
    if (!exists(folder)) return {};
    return {std::filesystem::directory_iterator(folder), {}};
}

void read_game_files() {
    const std::filesystem::path data = game_folder() / "data";
    for (auto& file : content(data / "clips")) read_clips(file);
    read_signs(data / "signs.json");
    const std::string chosen = language();
    for (auto& folder : content(data / "words")) set_language(folder.filename());
    set_language(chosen);
    hero_records();
    read_scene_files();
    check_scene_files();
}
