// The room around the players: what comes back from its walls.
#pragma once

#include <array>
#include <cstddef>
#include <utility>
#include <vector>

class Room {
public:
    explicit Room(float seconds);                // until it is quiet again
    std::pair<float, float> hear(float sample);  // left and right

private:
    // The way to a wall and back.
    struct Way {
        std::vector<float> air;
        std::size_t place = 0;
        float loss = 0, dull = 0;
    };
    std::array<Way, 8> ways_;
    std::array<Way, 4> first_;  // scatter a sharp sound before it sets out
    float low_ = 0;
};
