// Several answers tell what a day makes of each zone.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

// None when there are fewer, or one can't be read.
std::optional<std::vector<int>> read_numbers(std::string_view told, std::size_t count);
