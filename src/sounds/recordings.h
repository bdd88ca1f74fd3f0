// Music and sounds that somebody played: data/sounds/recordings.json names files of Debian's packages.
#pragma once

#include <filesystem>

#include "engine/sound_clip.h"

// By their clips' names, those whose files are there. The packages lie in a folder for each version.
std::map<std::string, Recording> find_recordings(const std::filesystem::path& packages = "/usr/share/games/wesnoth");
