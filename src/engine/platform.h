// What the game stands on. Tests put scripted ones in their place: platform.network = std::make_unique<...>().
#pragma once

#include <filesystem>
#include <functional>
#include <memory>

#include "engine/http.h"
#include "engine/settings.h"

struct Platform {
    std::filesystem::path data;  // the player's own folder
    Settings settings;
    std::unique_ptr<Network> network = open_network();  // never none; its answers arrive inside the frame
    std::function<void(const std::string& address)> open_page = [](auto&) {};  // in the player's browser
    std::function<void(const std::string& text)> copy_text = [](auto&) {};     // to the clipboard
    std::function<std::string()> copied_text = [] { return std::string(); };   // what lies there
};

// Outlives everything else, so that what ends with the program can still store a setting.
extern Platform& platform;
