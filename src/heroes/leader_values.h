// What leaders give their side: by hero type from data/heroes/leaders.json, and gold ones by their stars.
#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

// A gold leader raises his side's health, damage, defence and speed by so many percent.
constexpr int gold_bonus(int stars) { return stars >= 1 && stars <= 5 ? 5 * stars : 0; }

struct LeaderValues {
    int passive = 0;                            // whose name and picture the skill has
    std::vector<int> left_out = {};             // up to three hero types that get nothing
    std::array<std::string, 12> by_grade = {};  // what its text tells, with "/" between; empty where a form is missing
};

// By type; who isn't there has no skill yet. A mistake in the file throws with file, line and type.
const std::map<int, LeaderValues>& leader_values();
