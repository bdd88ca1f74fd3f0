/*
 * Works out a node's axes and middle on the screen, from the root down to the node, and turns
 * screen points back into the node's own.
 */
#include "engine/view.h"

#include <numbers>

View View::inside(const Node& node) const {
    constexpr float degree = std::numbers::pi_v<float> / 180;
    // Half a turn about a side axis is how pictures are mirrored.
    float width = node.scale.x * std::cos(node.rotation.y * degree);
    // A turn of 180 gives a cosine of -1, which flips the axis.
    float height = node.scale.y * std::cos(node.rotation.x * degree);
    float c = 1, s = 0;
    if (node.rotation.z != 0) {
        c = std::cos(node.rotation.z * degree);
        s = std::sin(node.rotation.z * degree);
    }
    return {(across * c + up * s) * width, (up * c - across * s) * height, out(node.position.flat())};
}

Vec2 View::in(Vec2 p) const {
    p = p - middle;
    // Solves p = across * x + up * y; a flat view has no such solution, so there p is projected on
    // each axis.
    if (!flat()) return {(p.x * up.y - p.y * up.x) / area(), (p.y * across.x - p.x * across.y) / area()};
    auto along = [&](Vec2 axis) {
        const float square = axis.x * axis.x + axis.y * axis.y;
        return square > 1e-12f ? (p.x * axis.x + p.y * axis.y) / square : 0;
    };
    return {along(across), along(up)};
}

View view_of(const Node& node) { return (node.parent() ? view_of(*node.parent()) : View()).inside(node); }
