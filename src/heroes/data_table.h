// Reads a table of data/heroes, whose rows have numbers:
//
//     static const std::map<int, HeroRecord> creatures = read_table("creatures.json", read_creature);
#pragma once

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"

// What can't be read throws with file, line and number.
template <class Row>
std::map<int, Row> read_table(const char* name, Row (*read)(const nlohmann::json&)) {
    const std::filesystem::path file = game_folder() / "data/heroes" / name;
    const nlohmann::json rows = read_json(file);
    std::map<int, Row> table;
    for (const auto& [number, row] : rows.items()) {
        try {
            table[std::stoi(number)] = read(row);
        } catch (const std::exception& mistake) { throw json_mistake(file, number, mistake.what()); }
    }
    return table;
}
