/*
 * Places the children of a node anew in each step, from their number and the time passed. No child
 * has a state of its own: the same time gives the same picture.
 */
#include "engine/drift.h"

#include "engine/clock.h"
#include "engine/view.h"

COMPONENTS(Drift)
MEMBERS(Drift, way, sway, turn, flicker)

// 0 to 1, evenly for all numbers. Two such rows fill an area without rows of their own to be seen.
static double spread(std::size_t number, double step) { return std::fmod(double(number) * step, 1); }

// Scales the brightest channel to 1 and keeps the hue: 0.2, 0.1, 0 becomes 1, 0.5, 0. The lower
// limit avoids dividing by zero for black.
static Colour lit(Colour c) {
    const float most = std::max({c.r, c.g, c.b, 0.01f});
    return {c.r / most, c.g / most, c.b / most, c.a};
}

void Drift::step() {
    time_ += game_clock.delta;
    const Vec2 size = node()->size(), moved = Map ? view_of(*Map).middle : Vec2{};
    // Wraps a place into the room around the middle: with a room of 100, 130 becomes 30 and 60
    // becomes -40.
    const auto wrapped = [](double place, float room) { return float(place - std::floor(place / room + 0.5) * room); };
    for (std::size_t i = 0; i < node()->children().size(); ++i) {
        Node& flake = *node()->children()[i];
        // From 0.5, far away, to 1; it sets both size and speed.
        const double near = 0.5 + spread(i, 0.6180340) / 2, time = time_ * near, phase = double(i) * 2.4;
        const float x = wrapped(size.x * spread(i, 0.7548777) + way.x * time + moved.x, size.x);
        const float y = wrapped(size.y * spread(i, 0.5698403) + way.y * time + moved.y, size.y);
        const float from_border = std::min(0.5f - std::abs(x / size.x), 0.5f - std::abs(y / size.y));
        const double light = 1 - flicker * (0.5 + 0.5 * std::sin(5 * time + phase));
        flake.position = {x + sway * float(std::sin(time + phase)), y};
        if (turn != 0) flake.rotation.z = float(std::fmod(turn * time + 60 * phase, 360));
        flake.scale = {float(near), float(near)};
        if (node()->particles) flake.colour = lit(node()->particles->colour);
        // Full light from a twelfth of the size inwards, nothing at the border, which hides the
        // jump to the other side.
        flake.opacity = float(light) * std::min(1.f, 12 * from_border);
    }
}
