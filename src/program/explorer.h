// Finds the way through the labyrinth's maze, as a player does who heeds its traps. For scripts and tests.
#pragma once

#include "engine/ground.h"
#include "engine/node.h"

class Explorer {
public:
    explicit Explorer(Node& goal);

    static bool can_walk();
    bool arrived() const;  // or was stopped on the way
    void push_stick();     // for the next frame
    void let_go();

private:
    void measure();
    Cell next_after(Cell tile) const;
    bool near_saw(Cell tile) const;  // sooner or later
    bool on_spikes(Cell tile) const;
    template <class IsDangerous, class Call>
    void look_ahead(Cell here, IsDangerous is_dangerous, Call call) const;
    bool saw_comes(Cell here) const;
    bool spikes_rise(Cell here) const;

    Ref<Node> goal_;
    const Ground& ground_;
    std::unordered_map<Cell, float> left_;  // seconds from each tile to the goal
    bool holds_ = false;
    Cell last_;
    float waited_ = 0;  // on that tile
};
