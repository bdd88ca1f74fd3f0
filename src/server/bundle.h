#pragma once

namespace practice {

// Makes a resource bundle that holds, by name, an empty entry for each picture and sound of data/server/bundle.txt: the
// game draws a placeholder for them.
void make_bundle(const std::string& file);

}  // namespace practice
