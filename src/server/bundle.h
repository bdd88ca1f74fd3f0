#pragma once

#include <filesystem>

namespace practice {

// The designer's list of all pictures and sounds.
std::filesystem::path bundle_names();

// The bytes of a resource bundle that holds, by name, an empty entry for each of them: the game draws a placeholder. A
// mistake in the list throws with its line.
std::string make_bundle(const std::filesystem::path& names = bundle_names());

}  // namespace practice
