// Countdowns as the player reads them: "08:05:09". Whole days are left out; those given are added as hours.
#pragma once

#include <string>

std::string clock_text(double seconds, int days = 0);
