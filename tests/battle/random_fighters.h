// Fighters by chance, with any skills there are.
#pragma once

#include "fight.h"

// The six four-digit numbers lie outside the run from 1 to 253, so none comes twice: 259 in all.
// random_passives draws different skills only because of this.
inline std::vector<int> every_skill() {
    std::vector<int> skills = {1210, 1440, 1500, 2010, 2011, 2200};
    for (int skill = 1; skill <= 253; ++skill) skills.push_back(skill);
    return skills;
}

// Needs a list with something in it, and a random_int that leaves out its upper bound: the size
// itself would be one past the last index.
inline int one_of(const std::vector<int>& numbers) { return numbers[random_int(0, static_cast<int>(numbers.size()))]; }

inline const std::vector<int> usual_values = {0, 1, 2, 3, 5, 10, 20, 30, 50, 100};

// As many different ones as asked for, each with values of its own.
inline std::string random_passives(std::vector<int> skills, int count, const std::vector<int>& values = usual_values) {
    shuffle(skills);
    // The count must not exceed the list, as resize would then add skills numbered 0.
    skills.resize(count);
    std::string text;
    for (int skill : skills) {
        text += std::to_string(skill);
        // Five values follow the number, so a skill reads like "22_0_5_1_100_3/".
        for (int value = 0; value < 5; ++value) text += "_" + std::to_string(one_of(values));
        text += "/";
    }
    return text;
}

// A side of them. The skills are told by texts, which have to stay.
inline std::vector<FighterStats> random_side(int size, std::deque<std::string>& passives,
                                             const std::vector<int>& values = usual_values) {
    std::vector<FighterStats> side;
    // A deque growing at its end leaves its earlier strings where they are, so the pointers from
    // c_str() stay good while more fighters are added.
    while (std::ssize(side) < size)
        side.push_back({.Type = random_int(1, 67),
                        .Grade = random_int(0, 12),
                        .Star = random_int(1, 6),
                        .Class = random_int(0, 6),
                        .Max_HP = random_int(500, 8000),
                        .Damage = random_int(100, 1500),
                        .Defense = random_int(0, 1000),
                        .Speed = random_int(80, 160),
                        .Accuracy = random_float(60, 120),
                        .Evasion = random_float(0, 30),
                        .Crit_Chance = random_float(0, 40),
                        .passives = passives.emplace_back(random_passives(every_skill(), 5, values)).c_str()});
    return side;
}
