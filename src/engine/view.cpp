#include "engine/view.h"

#include <numbers>

View View::inside(const Node& node) const {
    constexpr float degree = std::numbers::pi_v<float> / 180;
    // Half a turn about a side axis is how pictures are mirrored.
    float width = node.scale.x * std::cos(node.rotation.y * degree);
    float height = node.scale.y * std::cos(node.rotation.x * degree);
    float c = 1, s = 0;
    if (node.rotation.z != 0) {
        c = std::cos(node.rotation.z * degree);
        s = std::sin(node.rotation.z * degree);
    }
    return {(across * c + up * s) * width, (up * c - across * s) * height, out(node.position.flat())};
}

View view_of(const Node& node) { return (node.parent() ? view_of(*node.parent()) : View()).inside(node); }
