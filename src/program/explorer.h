// Walks through the labyrinth's maze, as a player does who heeds its traps. For scripts and tests.
#pragma once

#include "engine/node.h"

class Explorer {
public:
    Explorer(Node& goal, float frame_length);

    static bool can_walk();
    bool arrived() const;  // or was stopped on the way
    void push_stick();     // for the next frame
    void let_go();

private:
    void plan();
    Vec2 planned(float time) const;

    Ref<Node> goal_;
    float frame_length_;
    std::vector<Vec2> way_;  // where he is after each step of time
    float time_ = 0;         // since he set out
    bool holds_ = false;
};
