#include "server/bundle.h"

#include <zip.h>

#include <fstream>

#include "engine/files.h"

namespace practice {

namespace {

// "Map_part_{1..3}" stands for three names, "{a,b}_Elf" for two.
void expand(const std::string& pattern, const std::function<void(const std::string&)>& use) {
    const size_t open = pattern.find('{'), close = pattern.find('}');
    if (open == std::string::npos) return use(pattern);
    const auto with = [&](const std::string& choice) {
        expand(pattern.substr(0, open) + choice + pattern.substr(close + 1), use);
    };
    std::string choices = pattern.substr(open + 1, close - open - 1) + ",";
    if (const size_t dots = choices.find(".."); dots != std::string::npos) {
        const int last = std::stoi(choices.substr(dots + 2));
        for (int n = std::stoi(choices); n <= last; ++n) with(std::to_string(n));
        return;
    }
    for (size_t comma; (comma = choices.find(',')) != std::string::npos; choices.erase(0, comma + 1))
        with(choices.substr(0, comma));
}

}  // namespace

void make_bundle(const std::string& file) {
    static const std::string filling(3 << 20, ' ');  // so that there is a download to see
    zip_t* bundle = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    const auto add = [&](const std::string& name, std::string_view bytes) {
        const zip_int64_t entry =
            zip_file_add(bundle, name.c_str(), zip_source_buffer(bundle, bytes.data(), bytes.size(), 0), 0);
        zip_set_file_compression(bundle, entry, ZIP_CM_STORE, 0);
    };
    std::ifstream names(game_folder() / "data/server/bundle.txt");
    for (std::string pattern; bundle && std::getline(names, pattern);)
        expand(pattern, [&](const std::string& name) { add(name, ""); });
    if (bundle) add("filling", filling);
    if (!names.eof() || !bundle || zip_close(bundle) != 0) throw std::runtime_error(file + ": can't be written");
}

}  // namespace practice
