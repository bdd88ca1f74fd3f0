/*
 * Centres the picture between both points, turns it along the way and stretches its width to the
 * distance.
 */
#include "menu/line.h"

#include <numbers>

void join(Node& line, Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    line.position = from + way * 0.5f;
    line.rotation.z = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    if (line.size().x > 0) line.scale.x = std::hypot(way.x, way.y) / line.size().x;
}
