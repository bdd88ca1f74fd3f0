#include "skills/passive_text.h"

#include "engine/numbers.h"
#include "engine/text.h"

static Passive read_passive(std::string_view text) {
    constexpr std::size_t most_values = 5;
    const Fields numbers = split(text, "_");
    Passive passive{read_int(numbers[0]).value_or(0)};
    for (std::size_t i = 1; i < std::min(numbers.size(), most_values + 1); ++i)
        passive.values.push_back(read_int(numbers[i]).value_or(0));
    return passive;
}

std::vector<Passive> read_passives(std::string_view text) {
    std::vector<Passive> passives;
    for (std::string_view entry : split(text, "/")) passives.push_back(read_passive(entry));
    return passives;
}
