// Leaders as the server's answers list them.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

struct LeaderRecord {
    int type = 0, grade = 0;  // type 0 is none
    bool gold = false;
};

// None when a number can't be read. An empty type or "0" stands for no leader, whatever follows it.
std::optional<std::vector<LeaderRecord>> read_leaders(std::string_view text);
