/*
 * Reads a JSON object of plain values into a map and writes the whole map back after a change.
 * Reading tries the text as a whole first and line by line after that. If neither gives an object,
 * the file is moved aside and the map starts empty. An empty path switches storing off, which
 * copies rely on too.
 */
#include "engine/settings.h"

#include <iostream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/text.h"

namespace {

using nlohmann::json;
using Values = std::map<std::string, Settings::Value>;

std::optional<Settings::Value> value_of(const json& stored) {
    if (stored.is_boolean()) return stored.get<bool>();
    if (stored.is_string()) return stored.get<std::string>();
    if (stored.is_number_float()) return stored.get<float>();
    // A number beyond int comes back changed and no longer compares equal: 3000000000 would turn
    // into -1294967296.
    if (stored.is_number_integer() && stored == stored.get<int>()) return stored.get<int>();
    return std::nullopt;
}

json parse(const std::string& text) {
    constexpr bool throws = false, may_hold_comments = true;
    return json::parse(text, nullptr, throws, may_hold_comments);
}

// A number too large, or a letter in another encoding, makes the whole text no JSON: its other lines still hold good.
json parse_lines(std::string_view text, const std::filesystem::path& file) {
    text = trim(text);
    if (text.size() < 2 || text.front() != '{' || text.back() != '}') return {};
    json stored = json::object();
    const auto lines = split(text.substr(1, text.size() - 2), "\n");
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const std::string begun = "{" + std::string(lines[i]);
        // The line break before the brace ends a comment that may stand at the end of the line.
        json entry = parse(begun + "\n}");
        // After a comma another entry has to follow. The one added here is null, which read_values
        // skips.
        if (entry.is_discarded()) entry = parse(begun + "\n\"\": null}");  // it ends with a comma
        if (entry.is_discarded())
            std::cerr << file << ": line " << i + 1 << " can't be read; the game goes on without it.\n";
        else
            stored.update(entry);
    }
    // Null is no object, so read_values reports failure when not a single entry was saved.
    return stored.empty() ? json() : stored;
}

std::optional<Values> read_values(const std::filesystem::path& file) {
    const auto text = read_file(file);
    json stored = text ? parse(*text) : json();
    // Only parse gives a discarded value, and it runs only when there is a text, so the text can
    // be used here.
    if (stored.is_discarded()) stored = parse_lines(*text, file);
    if (!stored.is_object()) return std::nullopt;
    Values values;
    for (auto& [key, each] : stored.items()) {
        if (each.is_null()) continue;  // how a float that is no number was stored
        if (auto value = value_of(each)) {
            values[key] = *value;
        } else {
            std::cerr << file << ": what stands for \"" << key << "\" can't be read; the game goes on without it.\n";
        }
    }
    return values;
}

}  // namespace

Settings::Settings(std::filesystem::path stored_in) : file(std::move(stored_in)) {
    remove_leftovers(file);
    std::error_code error;
    // A link that points nowhere still counts as a file, since the link itself is asked about.
    // Only when nothing is there does the game start without a message.
    if (std::filesystem::symlink_status(file, error).type() == std::filesystem::file_type::not_found) return;
    if (auto stored = read_values(file)) {
        values = std::move(*stored);
        return;
    }
    auto aside = set_aside(file);
    std::cerr << "The settings in " << file << " can't be read; the game starts with its defaults. ";
    if (aside.empty()) {
        std::cerr << "The file can't be moved away either, so nothing is stored in this run.\n";
        // With the path empty, save returns at once and the unreadable file is not overwritten.
        file.clear();
    } else {
        std::cerr << "The old file is now " << aside << ".\n";
    }
}

Settings Settings::copy_of(const std::filesystem::path& file) {
    Settings copy;
    if (auto stored = read_values(file)) copy.values = std::move(*stored);
    return copy;
}

void Settings::set(const std::string& key, Value value) {
    auto found = values.find(key);
    // Values of different types differ: a float 1 replaces an int 1 and is written.
    if (found != values.end() && found->second == value) return;
    values[key] = std::move(value);
    save();
}

void Settings::remove(const std::string& key) {
    if (values.erase(key)) save();
}

void Settings::clear() {
    values.clear();
    save();
}

void Settings::save() {
    if (file.empty()) return;
    json stored = json::object();
    // Each value keeps its own type in the text, 1 or 1.0, so that reading it gives the same type
    // again.
    for (auto& [key, value] : values) std::visit([&](auto& plain) { stored[key] = plain; }, value);
    // Bytes that are no text, which a player can't type but a server can send, must not end the game.
    auto text = stored.dump(4, ' ', false, json::error_handler_t::replace);
    if (auto error = replace_file(file, text))
        std::cerr << "Can't store settings in " << file << ": " << error.message() << "\n";
}
