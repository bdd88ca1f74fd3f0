// Reads passive skills from texts such as "12_30_2/5_10": passive 12 with the values 30 and 2, and passive 5.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "skills/passive.h"

struct WrittenPassive {
    int type = 0;                  // 0 is none
    std::vector<int> values = {};  // up to five
};

// By place: an empty entry keeps its own.
std::vector<WrittenPassive> read_passives(std::string_view text);

// Into Pas_type and Pas_value_1 to 5 of a hero, a place of an evolution tree or a fighter. Values that the text doesn't
// name stay as they were.
template <class Holder>
void take_passives(Holder& holder, std::string_view text) {
    const std::array values = {&holder.Pas_value_1, &holder.Pas_value_2, &holder.Pas_value_3, &holder.Pas_value_4,
                               &holder.Pas_value_5};
    std::ranges::fill(holder.Pas_type, 0);
    const std::vector<WrittenPassive> passives = read_passives(text);
    for (std::size_t place = 0; place < std::min(passives.size(), holder.Pas_type.size()); ++place) {
        holder.Pas_type[place] = passives[place].type;
        for (std::size_t i = 0; i < passives[place].values.size(); ++i) (*values[i])[place] = passives[place].values[i];
    }
}

// Into the skills of a fighter, who begins with none.
void take_passives(std::array<Passive, 5>& skills, std::string_view text);
// Over those that he has: what isn't written stays.
void lay_passives(std::array<Passive, 5>& skills, const std::vector<WrittenPassive>& written);
