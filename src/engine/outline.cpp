/*
 * Finds how far an outline can move before it touches another. An outline is a set of corners with
 * a skin of some thickness around their hull. Obstacle subtracts the mover's corners from the
 * other's, which shrinks the mover to a single point that starts at the origin; gap() measures
 * from that point to the hull, and first_touch() steps along the way by such gaps.
 */
#include "engine/outline.h"

static float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

// Corners must agree in order too: the same shape begun at another corner counts as different.
bool Outline::operator==(const Outline& other) const {
    const auto same = [](Vec2 a, Vec2 b) { return a.x == b.x && a.y == b.y; };
    return skin == other.skin && std::ranges::equal(corners, other.corners, same);
}

void Bounds::add(const Outline& outline) {
    for (Vec2 corner : outline.corners) {
        low = {std::min(low.x, corner.x - outline.skin), std::min(low.y, corner.y - outline.skin)};
        high = {std::max(high.x, corner.x + outline.skin), std::max(high.y, corner.y + outline.skin)};
    }
}

bool Bounds::overlaps(const Bounds& other) const {
    return low.x <= other.high.x && other.low.x <= high.x && low.y <= other.high.y && other.low.y <= high.y;
}

Bounds around(const Outline& outline) {
    constexpr float far = std::numeric_limits<float>::infinity();
    // Inside out, so that the first corner sets all four sides.
    Bounds bounds{{far, far}, {-far, -far}};
    bounds.add(outline);
    return bounds;
}

// Builds the hull counterclockwise, with y up: the lower half from left to right, then the upper
// half back. gap() relies on that direction.
static std::vector<Vec2> hull_of(std::vector<Vec2> points) {
    if (points.size() < 2) return points;
    std::sort(points.begin(), points.end(), [](Vec2 a, Vec2 b) { return a.x != b.x ? a.x < b.x : a.y < b.y; });
    std::vector<Vec2> hull;
    hull.reserve(2 * points.size());
    for (int half = 0; half < 2; ++half) {
        const std::size_t begin = hull.size();
        const auto turns_inwards = [&](Vec2 next) {
            const Vec2 last = hull.back();
            // 0 also drops points on a straight side and repeated ones.
            return cross(last - hull[hull.size() - 2], next - last) <= 0;
        };
        for (Vec2 point : points) {
            while (hull.size() >= begin + 2 && turns_inwards(point)) hull.pop_back();
            hull.push_back(point);
        }
        hull.pop_back();  // the other half begins with it
        std::ranges::reverse(points);
    }
    return hull;
}

Obstacle::Obstacle(const Outline& mover, const Outline& other) : skin_(mover.skin + other.skin) {
    std::vector<Vec2> differences;
    differences.reserve(other.corners.size() * mover.corners.size());
    for (Vec2 theirs : other.corners)
        for (Vec2 own : mover.corners) differences.push_back(theirs - own);
    hull_ = hull_of(std::move(differences));
}

Obstacle::Gap Obstacle::gap(Vec2 gone) const {
    // The side that lies nearest in front of the point or, inside, behind it.
    Gap side{-std::numeric_limits<float>::infinity(), {}};
    bool beside = false;
    for (std::size_t i = 0; i < hull_.size(); ++i) {
        const Vec2 along = hull_[(i + 1) % hull_.size()] - hull_[i], to = gone - hull_[i];
        const float length = std::hypot(along.x, along.y);
        // If all points coincide, the hull holds the same point twice, and such a side has no
        // direction.
        if (length == 0) continue;
        // Points outwards: a bottom side running right, (1, 0), gives (0, -1).
        const Vec2 out{along.y / length, -along.x / length};
        if (dot(to, out) <= side.width) continue;
        side = {dot(to, out), out};
        const float place = dot(to, along);
        // True when the point lies squarely before the side and not past one of its ends, where a
        // corner is nearer.
        beside = place >= 0 && place <= length * length;
    }
    // Two corners make a line, which has no inside: a point on its extension has width 0 and may
    // still be far off.
    const bool inside = side.width <= 0 && hull_.size() > 2;
    if (beside || inside) return {side.width - skin_, side.out};

    Gap corner{std::numeric_limits<float>::infinity(), {0, 1}};
    for (Vec2 at : hull_) {
        const Vec2 to = gone - at;
        const float distance = std::hypot(to.x, to.y);
        if (distance < corner.width) corner = {distance, distance > 0 ? to * (1 / distance) : Vec2{0, 1}};
    }
    // Taking the skin off the distance rounds the corners. A negative width means overlap.
    return {corner.width - skin_, corner.out};
}

// No point of a convex obstacle lies before its nearest side: up to there the way is free.
float Obstacle::first_touch(Vec2 way) const {
    constexpr float never = 2;
    constexpr int most_looks = 20;  // each is far nearer than the last
    float share = 0;
    for (int look = 0; look < most_looks && share <= 1; ++look) {
        // With a side 10 away straight ahead and a way of 20, the share leaps from 0 to 0.5, and
        // the next look measures from there.
        const Gap left = gap(way * share);
        if (left.width <= touch) return share;
        const float towards = -dot(way, left.out);
        // Moving along or away from the nearest side can't lead into a convex shape.
        if (towards <= 0) return never;
        share += left.width / towards;
    }
    // More than 1 means that the whole way is free.
    return share;
}
