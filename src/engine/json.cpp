/*
 * Reads JSON from files and texts, and turns mistakes into messages that begin with a place in the
 * file. The read_json with a callback parses through the other one and catches what the callback
 * throws. A parsed table keeps no positions, so the file is then read again and place_of scans its
 * raw text for the wrong value. json_text throws nothing for bad JSON and gives no value instead.
 */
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

// Where the value begins that a pointer like "/heroes/0/level" leads to.
static std::size_t place_of(std::string_view text, std::string_view pointer) {
    struct Level {
        bool list;
        std::string name = {};
        int index = 0;
    };
    std::vector<Level> levels;
    std::string_view word;
    for (std::size_t at = 0; at < text.size(); ++at) {
        const char sign = text[at];
        if (sign == '/') at = std::min(text.find('\n', at), text.size());  // a comment
        if (sign == '"') {
            const std::size_t begin = at + 1;
            // Steps over the sign behind a backslash, so that an escaped quote doesn't end the
            // string.
            for (++at; at < text.size() && text[at] != '"'; ++at) at += text[at] == '\\';
            word = text.substr(begin, at - begin);
        }
        if (sign == '[' || sign == '{') levels.push_back({sign == '['});
        if ((sign == ']' || sign == '}') && !levels.empty()) levels.pop_back();
        // A value begins behind these signs. For "/heroes/0/level" the path is "/heroes" at the
        // colon, "/heroes/0" at the bracket and complete at the inner colon; a comma in the list
        // would make it "/heroes/1".
        if (levels.empty() || std::string_view("[:,").find(sign) == std::string_view::npos) continue;
        if (sign == ':') levels.back().name = word;
        if (sign == ',') ++levels.back().index;
        std::string reached;
        for (auto& [list, name, index] : levels) reached += "/" + (list ? std::to_string(index) : name);
        if (reached == pointer) return text.find_first_not_of(" \r\n\t", at + 1);
    }
    return 0;
}

void read_json(const std::filesystem::path& file, const std::function<void(const json&)>& take) {
    const json table = read_json(file);
    try {
        take(table);
    } catch (const std::exception& mistake) {
        // "[json.exception.type_error.302] (/heroes/0/level) type must be number, but is string"
        const std::string text = read_file(file).value_or("");
        std::string what = mistake.what(), pointer;
        if (what.starts_with("[json")) what.erase(0, what.find("] ") + 2);
        if (what.starts_with("(/")) {
            // In the example ") " is found at 16, so the pointer is the 15 signs from 1 on, and 18
            // are replaced.
            pointer = what.substr(1, what.find(") ") - 1);
            what.replace(0, pointer.size() + 3, pointer + ": ");
        }
        throw std::runtime_error(place_in(file, text, place_of(text, pointer)) + what);
    }
}

std::runtime_error json_mistake(const std::filesystem::path& file, const std::string& name, const std::string& what) {
    std::string text = read_file(file).value_or("");
    // Dumped as JSON the name has its quotes, so that "level" isn't found inside "levels".
    return std::runtime_error(place_in(file, text, text.find(json(name).dump())) + name + ": " + what);
}

std::optional<std::string> json_text(std::string_view text, const std::string& place) {
    // Broken JSON gives a discarded value, for which contains() is false. `place` must be empty or
    // begin with a slash, or the pointer's constructor throws.
    auto parsed = json::parse(text, nullptr, false);
    json::json_pointer pointer(place);
    if (!parsed.contains(pointer) || !parsed[pointer].is_string()) return std::nullopt;
    return parsed[pointer].get<std::string>();
}
