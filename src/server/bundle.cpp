#include "server/bundle.h"

#include <zip.h>

#include <nlohmann/json.hpp>
#include <set>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/numbers.h"
#include "engine/text.h"

namespace practice {

namespace {

// "Map_part_{1..3}" stands for three names, "{a,b}_Elf" for two.
void expand(const std::string& pattern, const std::function<void(const std::string&)>& use) {
    const size_t open = pattern.find('{'), close = pattern.find('}');
    if (open == std::string::npos && close == std::string::npos) return use(pattern);
    if (open >= close || close == std::string::npos) throw std::runtime_error("a { or } stands alone");
    const auto with = [&](const std::string& choice) {
        expand(pattern.substr(0, open) + choice + pattern.substr(close + 1), use);
    };
    const std::string choices = pattern.substr(open + 1, close - open - 1);
    if (const auto dots = split(choices, ".."); dots.size() > 1) {
        const auto first = read_int(dots[0]), last = read_int(dots[1]);
        if (!first || !last || *first > *last || *last > 9999) throw std::runtime_error(choices + " is no range");
        for (int n = *first; n <= *last; ++n) with(std::to_string(n));
        return;
    }
    for (const std::string_view choice : split(choices, ",")) with(std::string(choice));
}

std::vector<std::string> read_names(const std::filesystem::path& list) {
    const auto text = read_file(list);
    if (!text) throw std::runtime_error(list.string() + ": can't be read");
    std::vector<std::string> names;
    for (const std::string_view line : split(*text, "\n")) {
        if (line.empty()) continue;
        try {
            expand(std::string(line), [&](const std::string& name) { names.push_back(name); });
        } catch (const std::runtime_error& mistake) {
            throw std::runtime_error(place_in(list, *text, line.data() - text->data()) + mistake.what());
        }
    }
    return names;
}

// What is in the bundle by its name; "" for what the game paints a sign for.
using Entries = std::vector<std::pair<std::string, std::string>>;

// Each painting once, and for each picture, or row of them, its looks: a line for each. Without the paintings on this
// machine there is nothing to add, but a mistake in the table is told all the same.
void add_paintings(Entries& entries) {
    const auto file = game_folder() / "data/server/paintings.json";
    const nlohmann::json table = read_json(file), &faces = table.at("faces"), &pieces = table.at("pieces"),
                         &mixtures = table.at("composed");
    const char* const elsewhere = std::getenv("BRIMVAULTER_PAINTINGS");
    const std::filesystem::path folder = elsewhere ? elsewhere : table.at("folder").get<std::string>();
    std::set<std::string> known, brought, composed;
    for (const auto& entry : entries) known.insert(entry.first);

    const auto first_word = [](const std::string& line) { return line.substr(0, line.find(' ')); };
    const auto add = [&](std::string_view pictures, const std::vector<std::string>& looks, std::string kind = "look_") {
        std::string lines;
        for (const std::string& look : looks) {
            std::string name = first_word(look);
            const std::string rest = look.substr(name.size());
            if (!composed.contains(name)) {
                const auto png = folder / (name + ".png");
                if (!std::filesystem::exists(png)) continue;
                std::ranges::replace(name, '/', '_');
                if (brought.insert(name).second) entries.emplace_back("painted_" + name, read_file(png).value_or(""));
            }
            lines += (lines.empty() ? "" : "\n") + name + rest;
        }
        if (lines.empty()) return false;
        for (std::string_view picture : split(pictures, " ")) entries.emplace_back(kind + std::string(picture), lines);
        return true;
    };
    // A name stands for a painting with a face, or for a piece, which can be another piece in other colours.
    const auto complete = [&](const std::string& place, std::string look) {
        std::string name = first_word(look);
        if (faces.contains(name)) {
            look.insert(name.size(), " at=" + faces.at(name).get<std::string>());
            return mixtures.contains(name) ? look : "portraits/" + look;
        }
        for (int depth = 0; name.find('/') == name.npos; ++depth, name = first_word(look)) {
            if (depth > 1 || !pieces.contains(name)) throw json_mistake(file, place, "shows a piece that isn't there");
            look.replace(0, name.size(), pieces.at(name).get<std::string>());
        }
        return look;
    };
    for (auto& [name, parts] : mixtures.items()) {
        std::vector<std::string> looks;
        for (const std::string part : parts) looks.push_back(complete(name, part));
        if (add(name, looks, "painted_")) composed.insert(name);
    }
    for (auto& [being, look] : table.at("beings").items()) {
        if (!known.contains(being)) throw json_mistake(file, being, "is no picture's name");
        if (!faces.contains(first_word(look))) throw json_mistake(file, being, "has a painting without a face");
        add(being, {complete(being, look)});
    }
    for (auto& [pictures, row] : table.at("things").items()) {
        if (row.is_string()) {
            add(pictures, {complete(pictures, row)});
            continue;
        }
        std::vector<std::string> looks;
        for (const std::string light : table.at("lights"))
            for (const std::string look : row) looks.push_back(complete(pictures, look) + " tint=" + light);
        add(pictures, looks);
    }
}

// No time is in it: the same entries make the same bytes.
std::string packed(const Entries& entries) {
    std::size_t content = 0;
    for (const auto& entry : entries) content = content * 31 + std::hash<std::string>()(entry.second);
    // So that there is a download to see. By its length the game knows a new bundle.
    const std::string filling((3 << 20) + content % 4096, ' ');
    constexpr zip_uint16_t no_time = 0, first_day = 0x21;
    zip_source_t* memory = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    zip_t* bundle = zip_open_from_source(memory, ZIP_TRUNCATE, nullptr);
    const auto add = [&](const std::string& name, std::string_view bytes) {
        const zip_int64_t entry =
            zip_file_add(bundle, name.c_str(), zip_source_buffer(bundle, bytes.data(), bytes.size(), 0), 0);
        zip_set_file_compression(bundle, entry, ZIP_CM_STORE, 0);
        zip_file_set_dostime(bundle, entry, no_time, first_day, 0);
    };
    for (const auto& [name, bytes] : entries) add(name, bytes);
    add("filling", filling);
    zip_source_keep(memory);  // closing the bundle lets go of it
    zip_close(bundle);

    zip_stat_t written;
    zip_source_stat(memory, &written);
    std::string bytes(written.size, '\0');
    zip_source_open(memory);
    zip_source_read(memory, bytes.data(), bytes.size());
    zip_source_free(memory);
    return bytes;
}

}  // namespace

std::filesystem::path bundle_names() { return game_folder() / "data/server/bundle.txt"; }

std::string make_bundle(const std::filesystem::path& names) {
    Entries entries;
    for (const std::string& name : read_names(names)) entries.emplace_back(name, "");
    if (names == bundle_names()) add_paintings(entries);
    return packed(entries);
}

}  // namespace practice
