// Lines that tell all that special artefacts give somebody: 36, in five groups, with a separator before each but the
// first.
#pragma once

#include "engine/engine.h"
#include "items/special_stats.h"

void show_special_stats(const SpecialStats& stats, const Nodes& lines, const Nodes& values, const Nodes& separators);
