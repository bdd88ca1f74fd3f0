// The last three forms of a hero type each have a skin that victories earn.
#pragma once

#include <array>
#include <vector>

// One more victory of these heroes, told by type and grade; type 0 is nobody.
void count_skin_wins(const std::vector<std::array<int, 2>>& heroes);
