#include "server/bundle.h"

#include <zip.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/log.h"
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

std::filesystem::path paintings_table() { return game_folder() / "data/server/paintings.json"; }

bool can_be_read(const std::filesystem::path& file) { return std::ifstream(file).good(); }

struct Entry {
    std::string name, bytes = {};     // none: the game paints a sign for it
    std::filesystem::path file = {};  // which holds the bytes in their place
};
using Entries = std::vector<Entry>;

// Each painting once, and for each picture, or row of them, its looks: a line for each. Without the paintings on this
// machine there is nothing to add, but a mistake in the table is told all the same.
void add_paintings(Entries& entries, const std::filesystem::path& folder) {
    const auto file = paintings_table();
    const nlohmann::json table = read_json(file), &faces = table.at("faces"), &pieces = table.at("pieces"),
                         &mixtures = table.at("composed");
    std::set<std::string> known, brought, composed;
    std::map<std::string, std::string> missing;  // paintings, each with a picture that it would show
    for (const Entry& entry : entries) known.insert(entry.name);

    const auto first_word = [](const std::string& line) { return line.substr(0, line.find(' ')); };
    const auto add = [&](std::string_view pictures, const std::vector<std::string>& looks, std::string kind = "look_") {
        std::string lines;
        for (const std::string& look : looks) {
            std::string name = first_word(look);
            const std::string rest = look.substr(name.size());
            if (!composed.contains(name)) {
                auto painting = folder / (name + ".png");
                if (!can_be_read(painting)) painting.replace_extension(".webp");  // in newer packages
                if (!can_be_read(painting)) {
                    missing.emplace(name, pictures);
                    continue;
                }
                std::ranges::replace(name, '/', '_');
                if (brought.insert(name).second) entries.push_back({.name = "painted_" + name, .file = painting});
            }
            lines += (lines.empty() ? "" : "\n") + name + rest;
        }
        if (lines.empty()) return false;
        for (std::string_view picture : split(pictures, " ")) entries.push_back({kind + std::string(picture), lines});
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
            if (depth > 1 || !pieces.contains(name)) throw json_mistake(file, place, "there is no piece " + name);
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
        if (const std::string painting = first_word(look); !faces.contains(painting))
            throw json_mistake(file, being, "there is no face for " + painting);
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
    // Where most paintings are, one that isn't is misspelt, or a newer package has none of that name.
    if (missing.size() < brought.size())
        for (auto& [painting, pictures] : missing)
            report(json_mistake(file, pictures, "there is no painting " + painting).what());
}

// Another one with every change of what is in the bundle.
std::string version_of(const Entries& entries) {
    std::error_code ignored;  // what can't be read is found out in packing
    std::size_t sum = 0;
    const auto add = [&](const std::string& part) { sum = sum * 31 + std::hash<std::string>()(part); };
    for (auto& [name, bytes, file] : entries) {
        add(name);
        add(bytes);
        if (file.empty()) continue;
        add(std::to_string(std::filesystem::file_size(file, ignored)));
        add(std::to_string(std::filesystem::last_write_time(file, ignored).time_since_epoch().count()));
    }
    return std::to_string(sum);
}

// A file tells its version, so that no start writes the same again.
bool holds(const std::filesystem::path& file, const std::string& version) {
    zip_t* bundle = zip_open(file.c_str(), ZIP_RDONLY, nullptr);
    const char* comment = bundle ? zip_get_archive_comment(bundle, nullptr, 0) : nullptr;
    const bool same = comment && comment == version;
    zip_discard(bundle);
    return same;
}

// Gives the version; empty: it can't be written.
std::string pack(const Entries& entries, const std::filesystem::path& file) {
    const std::string version = version_of(entries);
    if (holds(file, version)) return version;
    static const std::string filling(3 << 20, ' ');  // so that there is a download to see
    std::error_code ignored;
    std::filesystem::remove(file, ignored);  // there may be no room for both
    zip_t* bundle = zip_open(file.c_str(), ZIP_CREATE, nullptr);
    if (!bundle) return "";
    const auto add = [&](const std::string& name, zip_source_t* source) {
        constexpr zip_uint16_t no_time = 0, first_day = 0x21;  // the same entries make the same bytes
        const zip_int64_t entry = zip_file_add(bundle, name.c_str(), source, 0);
        zip_set_file_compression(bundle, entry, ZIP_CM_STORE, 0);
        zip_file_set_dostime(bundle, entry, no_time, first_day, 0);
    };
    const auto held = [&](const std::string& bytes) {
        return zip_source_buffer(bundle, bytes.data(), bytes.size(), 0);
    };
    for (const Entry& entry : entries)
        add(entry.name, entry.file.empty() ? held(entry.bytes) : zip_source_file(bundle, entry.file.c_str(), 0, -1));
    add("filling", held(filling));
    zip_set_archive_comment(bundle, version.data(), zip_uint16_t(version.size()));
    if (zip_close(bundle) == 0) return version;
    zip_discard(bundle);
    return "";
}

}  // namespace

std::filesystem::path bundle_names() { return game_folder() / "data/server/bundle.txt"; }

std::filesystem::path installed_paintings() {
    std::filesystem::path newest;
    std::error_code missing;
    const std::string packages = read_json(paintings_table()).at("packages");
    for (auto& version : std::filesystem::directory_iterator(packages, missing))
        if (const auto images = version.path() / "data/core/images"; exists(images / "portraits", missing))
            newest = std::max(newest, images);
    return newest;
}

std::string write_bundle(const std::filesystem::path& file, const std::filesystem::path& paintings,
                         const std::filesystem::path& names) {
    Entries entries;
    for (const std::string& name : read_names(names)) entries.push_back({name});
    const std::size_t signs = entries.size();
    if (names == bundle_names()) add_paintings(entries, paintings);
    remove_leftovers(file, ".XXXXXX");  // as zip_close() calls them
    const std::string version = pack(entries, file);
    if (!version.empty()) return version;
    entries.resize(signs);  // they fit on a disk without room for the paintings
    return pack(entries, file);
}

}  // namespace practice
