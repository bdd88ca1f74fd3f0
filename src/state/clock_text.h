// Countdowns as the player reads them: "08:05:09". Whole days count as hours.
#pragma once

#include <string>

std::string clock_text(double seconds);
