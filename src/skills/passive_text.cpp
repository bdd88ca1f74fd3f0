/*
 * Turns the written form of passives into numbers and lays them into a fighter's five skills.
 * Parsing and laying are separate steps, so that a text can replace the skills or go over those
 * already there.
 */
#include "skills/passive_text.h"

#include "engine/numbers.h"
#include "engine/text.h"

static WrittenPassive read_passive(std::string_view text) {
    constexpr std::size_t most_values = 5;
    const Fields numbers = split(text, "_");
    WrittenPassive passive{read_int(numbers[0]).value_or(0)};
    // Field 0 is the type, so values start at 1: "7_1_2_3_4_5_6" keeps 1 to 5 and drops the 6. The
    // template take_passives relies on this limit, as it indexes an array of five.
    for (std::size_t i = 1; i < std::min(numbers.size(), most_values + 1); ++i)
        passive.values.push_back(read_int(numbers[i]).value_or(0));
    return passive;
}

std::vector<WrittenPassive> read_passives(std::string_view text) {
    std::vector<WrittenPassive> passives;
    for (std::string_view entry : split(text, "/")) passives.push_back(read_passive(entry));
    return passives;
}

void lay_passives(std::array<Passive, 5>& skills, const std::vector<WrittenPassive>& written) {
    for (std::size_t place = 0; place < std::min(written.size(), skills.size()); ++place) {
        const auto& [type, values] = written[place];
        if (type == 0) continue;
        skills[place].type = type;
        // i counts from 0 and FiveValues from 1. Values beyond those written keep what they had.
        for (std::size_t i = 0; i < values.size(); ++i) skills[place].value[static_cast<int>(i) + 1] = values[i];
    }
}

// Emptied first, since laying alone would keep old skills.
void take_passives(std::array<Passive, 5>& skills, std::string_view text) {
    skills = {};
    lay_passives(skills, read_passives(text));
}
