// What the game stands on. Tests put scripted ones in their place: platform.network = std::make_unique<...>().
#pragma once

#include <filesystem>
#include <memory>

#include "engine/bundle.h"
#include "engine/http.h"
#include "engine/settings.h"

struct Platform {
    std::filesystem::path data;  // the player's own folder
    Settings settings;
    Bundle bundle;
    std::unique_ptr<Network> network = open_network();  // never none; its answers arrive inside the frame
};

// Outlives everything else, so that what ends with the program can still store a setting.
extern Platform& platform;
