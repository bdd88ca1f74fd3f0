// The last three forms of a hero type each have a skin that victories earn, and two that are bought.
#pragma once

#include <array>
#include <vector>

struct FormSkins;

// One more victory of these heroes, told by type and grade; type 0 is nobody.
void count_skin_wins(const std::vector<std::array<int, 2>>& heroes);

// The player owns a skin (0 to 2) from now on: its avatar is his, too, and it strengthens all heroes in the form.
void own_skin(int type, const FormSkins& skins, int skin);
