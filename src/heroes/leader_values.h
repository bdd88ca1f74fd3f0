// What hero types give their side as leaders, from data/heroes/leaders.json.
#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

struct LeaderValues {
    int passive = 0;                            // whose name and picture the skill has
    std::vector<int> left_out = {};             // up to three hero types that get nothing
    std::array<std::string, 12> by_grade = {};  // what its text tells, with "/" between; empty where a form is missing
};

// By type; who isn't there has no skill yet. A mistake in the file throws with file, line and type.
const std::map<int, LeaderValues>& leader_values();
