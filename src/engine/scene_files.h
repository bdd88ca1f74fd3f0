// Scenes as XML files under scenes/. A file holds one <scene> or <pieces>, named trees that scenes and other pieces
// put in their place with <use piece="Hero_card"/>. scenes/README.md tells the elements and their attributes.
#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>

#include "engine/files.h"
#include "engine/scene.h"

// Says the file, the line and the name.
struct SceneMistake : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Indexes the folder's files and lets load_scene build from them.
void read_scene_files(const std::filesystem::path& folder = game_folder() / "scenes");
// Builds every scene and piece once, for the mistakes in them; the first one is thrown.
void check_scene_files();

// A new copy under the parent; none when there is no such piece.
Node* add_piece(const std::string& name, Ref<Node> parent);
