// Convex shapes on a plane, and how far it is from one to another.
#pragma once

#include <vector>

#include "engine/geometry.h"

inline float dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }

struct Outline {
    Vec2 middle;
    std::vector<Vec2> corners;
    float skin = 0;  // how far it reaches around them: a circle is one corner with a thick skin

    bool operator==(const Outline&) const;  // to the last bit: who creeps has moved
};

struct Bounds {
    Vec2 low, high;

    void add(const Outline& outline);
    bool overlaps(const Bounds& other) const;
};
Bounds around(const Outline& outline);

// Another shape as one that moves sees it: a single point that goes around a larger obstacle.
class Obstacle {
public:
    Obstacle(const Outline& mover, const Outline& other);

    struct Gap {
        float width;  // below 0 they overlap
        Vec2 out;     // the shortest way apart, 1 long
    };
    Gap gap(Vec2 gone = {}) const;  // when the mover has gone so far
    bool touches(Vec2 gone = {}) const { return gap(gone).width <= touch; }
    // The share of its way after which they touch; more than 1 when they don't.
    float first_touch(Vec2 way) const;

    static constexpr float touch = 0.01f;  // so near is no gap

private:
    std::vector<Vec2> hull_;  // against the clock
    float skin_;
};
