// Where a node's own points lie on the screen. Drawing and fingers see the same.
#pragma once

#include "engine/node.h"
#include "engine/screen_size.h"

struct View {
    Vec2 across{1, 0}, up{0, 1}, middle;

    Vec2 out(Vec2 p) const { return middle + across * p.x + up * p.y; }
    Vec2 in(Vec2 p) const;  // 0 along an axis that is scaled to nothing
    float area() const { return across.x * up.y - across.y * up.x; }
    bool flat() const { return std::abs(area()) < 1e-6f; }  // scaled to nothing, or turned edge-on

    View inside(const Node& node) const;
};

View view_of(const Node& node);  // on the whole screen

inline bool covers(const Node& node, Vec2 own_point) {
    return std::abs(own_point.x) * 2 <= node.size().x && std::abs(own_point.y) * 2 <= node.size().y;
}

// The middle of a slider's knob goes from -reach to reach.
inline float slider_reach(const Node& node) { return std::max(node.size().x - node.size().y, 1.f) / 2; }
