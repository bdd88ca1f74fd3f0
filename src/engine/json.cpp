#include "engine/json.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"

using nlohmann::json;

json read_json(const std::filesystem::path& file) {
    auto text = read_file(file);
    if (!text) throw std::runtime_error(file.string() + ": can't be read");
    try {
        return json::parse(*text, nullptr, true, true);
    } catch (const json::parse_error& error) {
        std::string what = error.what();  // "[number] parse error at line 2, column 3: the mistake"
        throw std::runtime_error(place_in(file, *text, error.byte) + what.substr(what.find(": ") + 2));
    }
}

std::runtime_error json_mistake(const std::filesystem::path& file, const std::string& name, const std::string& what) {
    std::string text = read_file(file).value_or("");
    return std::runtime_error(place_in(file, text, text.find(json(name).dump())) + name + ": " + what);
}

std::optional<std::string> json_text(std::string_view text, const std::string& place) {
    auto parsed = json::parse(text, nullptr, false);
    json::json_pointer pointer(place);
    if (!parsed.contains(pointer) || !parsed[pointer].is_string()) return std::nullopt;
    return parsed[pointer].get<std::string>();
}
