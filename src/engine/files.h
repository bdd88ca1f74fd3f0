// Whole files, and the place where the player's own are kept.
#pragma once

#include <filesystem>
#include <system_error>

// Where the game's scenes and data lie.
std::filesystem::path game_folder();

// Made if it is missing; its user alone can look inside.
std::filesystem::path data_folder();

// All files below a folder with that extension, by their names without it.
std::map<std::string, std::filesystem::path> files_by_name(const std::filesystem::path& folder,
                                                           const std::string& extension);

// Keeps the folder to this process until it ends, however it does. False: another process has it.
[[nodiscard]] bool lock_folder(const std::filesystem::path& folder);

std::optional<std::string> read_file(const std::filesystem::path& file);

// "FILE:LINE: ", for the message about a mistake in its text.
std::string place_in(const std::filesystem::path& file, std::string_view text, std::size_t offset);

// Puts a new file in the old one's place: after a crash there is either the old or the new one, whole. Only its user
// can read it.
[[nodiscard]] std::error_code replace_file(const std::filesystem::path& file, std::string_view bytes);
inline constexpr std::string_view fresh_ending = ".new-XXXXXX";  // mkstemp() writes over the X
// Of a file whose replacing was killed; they hold what it holds. To call before the first write.
void remove_leftovers(const std::filesystem::path& file, std::string_view ending = fresh_ending);

// Gives a file that makes no sense a new name, so that it is never overwritten: FILE.unreadable-1 or the next that is
// free. Empty: it can't be moved.
std::filesystem::path set_aside(const std::filesystem::path& file);
// Where what made no sense in this run lies now.
inline std::vector<std::filesystem::path> unreadable_files;
