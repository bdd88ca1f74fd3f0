#pragma once

#include <filesystem>

namespace practice {

// The designer's list of all pictures and sounds.
std::filesystem::path bundle_names();

// Where a package has put paintings on this machine, whichever version it is; empty: there is none.
std::filesystem::path installed_paintings();

// Writes a resource bundle that holds, by name, an empty entry for each of them, for which the game draws a
// placeholder, and the paintings of that folder that the designer has chosen. Gives its version, another one with every
// change; empty: it can't be written. A mistake in the list throws with its line.
std::string write_bundle(const std::filesystem::path& file, const std::filesystem::path& paintings = {},
                         const std::filesystem::path& names = bundle_names());

}  // namespace practice
