// The developer's side of the word table: ./play --words ...
#pragma once

#include <span>

namespace Fenwarp {

bool run_word_command(std::span<char*> words);  // false: it isn't one

}  // namespace Fenwarp
