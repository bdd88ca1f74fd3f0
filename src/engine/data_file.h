// Reads a file of the game's own data whole:
//
//     static const auto prices = read_data<HeroPrices>("heroes/prices.json");
#pragma once

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"

// `check` throws what can't be right, as JSON's own exceptions do. Either is told with file and line.
template <class Data>
Data read_data(
    const char* name, void (*check)(const Data&) = [](const Data&) {}) {
    Data data;
    read_json(game_folder() / "data" / name, [&](const nlohmann::json& file) {
        file.get_to(data);
        check(data);
    });
    return data;
}
