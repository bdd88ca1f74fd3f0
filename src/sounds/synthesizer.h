// Plays a score into samples.
#pragma once

#include <cstdint>
#include <vector>

#include "sounds/score.h"

// Left and right in turn. All music is equally loud, and so are all sounds but for what their scores say.
std::vector<std::int16_t> synthesize(const Score& score);
