// One tone of a note, from its first moment until it can't be heard any more.
#pragma once

#include "sounds/score.h"

std::vector<float> play_tone(const Tone& tone, const Note& note, std::uint32_t chance);
