// What begins anew with the server's day: limits, daily rewards, quests and offers.
#pragma once

#include "engine/task.h"

struct NewDay {
    int seconds_left = 0;  // until the next one
    int days_passed = 0;   // since the one before
    std::string arena_reward;
    std::string frame_owner;      // whose avatar frame the champion's is
    std::array<int, 52> zones{};  // of the labyrinth: blessings, and curses below 0
    struct Skin {
        int type = 0, grade = 0, number = 0;
    };
    std::array<Skin, 3> skins{};  // on sale
};

Task<> begin_new_day(NewDay day);
