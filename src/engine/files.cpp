/*
 * Reads, replaces, locks and sets aside whole files. Most failures come back as a value, so that
 * the caller decides what they mean.
 */
#include "engine/files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

namespace {

// To be called right after the failure, before another call changes errno.
std::error_code last_error() { return {errno, std::generic_category()}; }

// write() may take only a part, or be interrupted by a signal; both go on with what is left. The
// fsync() puts the bytes on the disk before the caller renames the file.
bool write_all(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) bytes.remove_prefix(written);
    }
    return fsync(file) == 0;
}

std::filesystem::path user_data() {
    const char* set = std::getenv("XDG_DATA_HOME");
    // An empty variable counts as unset.
    if (set && *set) return set;
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share";
}

}  // namespace

std::map<std::string, std::filesystem::path> files_by_name(const std::filesystem::path& folder,
                                                           const std::string& extension) {
    std::map<std::string, std::filesystem::path> found;
    std::error_code missing;
    for (auto& entry : std::filesystem::recursive_directory_iterator(folder, missing))
        if (entry.path().extension() == extension) found.emplace(entry.path().stem().string(), entry.path());
    return found;
}

std::filesystem::path game_folder() { return GAME_FOLDER; }

std::filesystem::path data_folder() {
    auto folder = user_data() / "brimvaulter";
    std::error_code ignored;  // whoever writes there hears of it
    // True only if the folder was made just now, so the permissions of an existing one are left
    // alone.
    if (std::filesystem::create_directories(folder, ignored))
        std::filesystem::permissions(folder, std::filesystem::perms::owner_all, ignored);
    return folder;
}

bool lock_folder(const std::filesystem::path& folder) {
    // Stays open on purpose, for closing it would give up the lock. O_CLOEXEC keeps programs
    // started from here from holding it on.
    const int file = open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    return flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;  // where nothing can be locked, one can play
}

std::optional<std::string> read_file(const std::filesystem::path& file) {
    std::error_code error;
    auto size = std::filesystem::file_size(file, error);
    if (error) return std::nullopt;
    std::string bytes(size, '\0');
    // A file that has become shorter since it was measured counts as unreadable.
    if (!std::ifstream(file, std::ios::binary).read(bytes.data(), size)) return std::nullopt;
    return bytes;
}

std::filesystem::path set_aside(const std::filesystem::path& file) {
    std::filesystem::path aside;
    std::error_code error;
    for (int n = 1; aside.empty() || std::filesystem::exists(aside, error); ++n)
        aside = file.string() + ".unreadable-" + std::to_string(n);
    std::filesystem::rename(file, aside, error);
    // If it couldn't be moved, it is listed under its old name.
    unreadable_files.push_back(error ? file : aside);
    return error ? std::filesystem::path() : aside;
}

std::string place_in(const std::filesystem::path& file, std::string_view text, std::size_t offset) {
    auto lines_before = std::ranges::count(text.substr(0, offset), '\n');
    return file.string() + ":" + std::to_string(1 + lines_before) + ": ";
}

std::error_code replace_file(const std::filesystem::path& file, std::string_view bytes) {
    // In the same folder, because a rename replaces a file in one step only within one file
    // system.
    std::string fresh = file.string().append(fresh_ending);
    int opened = mkstemp(fresh.data());  // readable by its user only
    if (opened < 0) return last_error();
    std::error_code error;
    // Taken before close(), which may set errno itself.
    if (!write_all(opened, bytes)) error = last_error();
    close(opened);
    if (!error) std::filesystem::rename(fresh, file, error);
    if (error) unlink(fresh.c_str());
    return error;
}

void remove_leftovers(const std::filesystem::path& file, std::string_view ending) {
    // The ending without its X: for "a.txt" this looks for "a.txt.new-" and exactly six more
    // characters.
    const std::string name = file.filename().string().append(ending),
                      start = name.substr(0, name.find_last_not_of('X') + 1);
    std::error_code error;  // what can't be removed is no reason not to play
    for (auto& other : std::filesystem::directory_iterator(file.parent_path(), error))
        if (const std::string found = other.path().filename(); found.size() == name.size() && found.starts_with(start))
            std::filesystem::remove(other, error);
}
