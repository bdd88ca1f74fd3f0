/*
 * Opens a ZIP file on another thread and hands out its items by name. load() starts the work,
 * loading() collects the result once it is ready, and until then the bundle finds nothing. The
 * archive is kept only if it opened and holds something; otherwise just the problem remains.
 */
#include "engine/bundle.h"

#include <zip.h>

namespace {

constexpr zip_uint64_t largest_item = 64 << 20;

}  // namespace

struct Bundle::Archive {
    // Discarding closes the archive without writing anything back.
    std::unique_ptr<zip_t, decltype(&zip_discard)> zip{nullptr, zip_discard};
    std::unordered_map<std::string, zip_uint64_t> items;
    std::string problem;

    explicit Archive(const std::filesystem::path& file) {
        int code = 0;
        zip.reset(zip_open(file.c_str(), ZIP_RDONLY, &code));
        if (!zip) {
            zip_error_t error;
            zip_error_init_with_code(&error, code);
            problem = file.string() + ": " + zip_error_strerror(&error);
            // The message belongs to the error, so it is copied into the problem before this frees
            // it.
            zip_error_fini(&error);
            return;
        }
        // Folders and extensions are dropped from the names, and of two items with the same stem
        // the first is kept.
        for (zip_int64_t i = 0; i < zip_get_num_entries(zip.get(), 0); ++i)
            if (const char* path = zip_get_name(zip.get(), i, 0)) items.emplace(std::filesystem::path(path).stem(), i);
        items.erase("");  // folders
        if (items.empty()) problem = file.string() + ": holds nothing";
    }

    std::optional<std::string> read(zip_uint64_t item) const {
        zip_stat_t told;
        // An item of unknown or too large a size is refused before any memory is taken for it.
        if (zip_stat_index(zip.get(), item, 0, &told) || !(told.valid & ZIP_STAT_SIZE) || told.size > largest_item)
            return {};
        std::unique_ptr<zip_file_t, decltype(&zip_fclose)> opened(zip_fopen_index(zip.get(), item, 0), zip_fclose);
        if (!opened) return {};
        // Room for one byte more: only reading on to the true end finds a wrong size or checksum.
        std::string bytes(told.size + 1, '\0');
        std::size_t got = 0;
        while (got < bytes.size()) {
            auto more = zip_fread(opened.get(), bytes.data() + got, bytes.size() - got);
            if (more < 0) return {};
            if (more == 0) break;
            got += more;
        }
        if (got != told.size) return {};
        bytes.pop_back();
        return bytes;
    }
};

void Bundle::load(const std::filesystem::path& file) {
    unload();
    // The path is copied, so the caller's may be gone before the thread reads it.
    coming = std::async(std::launch::async, [file] { return std::make_shared<Archive>(file); });
}

bool Bundle::loading() {
    if (!coming.valid()) return false;
    // Waiting for no time only asks, so a frame is never held up here.
    if (coming.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return true;
    // Taking the result empties the future, so later calls return false at once.
    auto opened = coming.get();
    problem = opened->problem;
    if (problem.empty()) archive = std::move(opened);
    return false;
}

bool Bundle::has(const std::string& name) const { return archive && archive->items.contains(name); }

std::optional<std::string> Bundle::bytes(const std::string& name) const {
    if (!has(name)) return std::nullopt;
    return archive->read(archive->items.at(name));
}

void Bundle::unload() {
    archive.reset();
    // Dropping a future of std::async waits for its thread, so this can block while a file is
    // still being opened.
    coming = {};
    problem.clear();
}
