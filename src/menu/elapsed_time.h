// How long ago something was, in the largest unit that fits: "59m", "23h", "7d".
#pragma once

#include <cstdint>
#include <string>

std::string elapsed_time(std::int64_t seconds);
std::string recent_time(std::int64_t seconds);  // the same, but "> 7d" from eight days on
