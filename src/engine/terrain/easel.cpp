/*
 * Paints soft-edged shapes onto a surface and supplies the noise that roughens ground. The shapes
 * share one path: they hand fill a box and a shade function, which turns a point into a colour
 * whose alpha fades out at the outline. The noise is a square table, built on the first call of
 * grain and kept from then on, so later calls just blend four neighbouring entries. Its seed is
 * fixed, so the noise is the same in every run.
 */
#include "engine/terrain/easel.h"

namespace {

constexpr int side = 128;
using Grain = std::vector<float>;

float read(const Grain& grain, Vec2 at) {
    // Dropping the whole part makes the table repeat, below zero too: -0.25 becomes 0.75, which is
    // column 96. The remainders below wrap neighbours past 127 to 0.
    const float x = (at.x - std::floor(at.x)) * side, y = (at.y - std::floor(at.y)) * side;
    const int left = int(x), low = int(y);
    const float right = x - left, high = y - low;
    const auto value = [&](int i, int j) { return grain[(low + j) % side * side + (left + i) % side]; };
    return (value(0, 0) * (1 - right) + value(1, 0) * right) * (1 - high) +
           (value(0, 1) * (1 - right) + value(1, 1) * right) * high;
}

// Layers of chance, each finer and fainter than the last.
Grain make_layers() {
    Grain all(side * side);
    std::uint32_t chance = 7;
    // Unsigned overflow wraps by definition; the upper 24 bits fit a float exactly.
    const auto next = [&] { return float((chance = chance * 1664525 + 1013904223) >> 8) / float(1 << 24); };
    float total = 0;
    for (int points = 4, layer = 0; layer < 5; points *= 2, ++layer) {
        const float strength = std::pow(0.6f, float(layer));
        Grain values(points * points);
        for (float& value : values) value = next();
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x) {
                const float px = float(x * points) / side, py = float(y * points) / side;
                const int left = int(px), low = int(py);
                const float right = smooth_step(px - left), high = smooth_step(py - low);
                const auto value = [&](int i, int j) {
                    // Wrapping by points joins the last column of values to the first, without a
                    // seam.
                    return values[(low + j) % points * points + (left + i) % points];
                };
                all[y * side + x] += strength * ((value(0, 0) * (1 - right) + value(1, 0) * right) * (1 - high) +
                                                 (value(0, 1) * (1 - right) + value(1, 1) * right) * high);
            }
        total += strength;
    }
    // Summed layers crowd around a half. This spreads them: 0.7 becomes 0.86, and 0.2 is cut off
    // at 0.
    for (float& value : all) value = std::clamp((value / total - 0.5f) * 1.8f + 0.5f, 0.f, 1.f);
    return all;
}

// Bent by itself, so that nobody sees its rows and columns.
Grain make_grain() {
    const Grain straight = make_layers();
    Grain bent;
    for (int i = 0; i < side * side; ++i) {
        const Vec2 at{float(i % side) / side, float(i / side) / side};
        const float right = read(straight, at + Vec2{0.31f, 0.17f}), up = read(straight, at + Vec2{0.71f, 0.53f});
        // Shifts by up to 0.15 along an axis, and repeats as the table does.
        bent.push_back(read(straight, at + Vec2{right - 0.5f, up - 0.5f} * 0.3f));
    }
    return bent;
}

}  // namespace

float grain(Vec2 at) {
    static const Grain table = make_grain();
    return read(table, at);
}

void Easel::ball(Vec2 middle, Vec2 half, Colour lit, Colour dark) {
    fill(middle, half, [&](Vec2 p) {
        const Vec2 from{(p.x - middle.x) / half.x, (p.y - middle.y) / half.y};
        const float away = std::hypot(from.x, from.y);
        Colour c = mix(lit, dark, smooth_step(0.5f + 0.45f * (from.x - from.y) * 0.9f));
        // Away counts in radii; the shorter half turns it into a length. Neither half may be zero.
        c.a *= covered((away - 1) * std::min(half.x, half.y));
        return c;
    });
}

void Easel::stroke(Vec2 from, Vec2 to, float from_width, float to_width, Colour colour) {
    const Vec2 way = to - from, middle = (from + to) * 0.5f;
    // The lower limit lets a stroke without length become a round dot instead of dividing by zero.
    const float square = std::max(way.x * way.x + way.y * way.y, 1e-9f), widest = std::max(from_width, to_width) / 2;
    fill(middle, {std::abs(way.x) / 2 + widest, std::abs(way.y) / 2 + widest}, [&](Vec2 p) {
        const Vec2 off = p - from;
        const float along = std::clamp((off.x * way.x + off.y * way.y) / square, 0.f, 1.f);
        const Vec2 aside = off - way * along;
        Colour c = colour;
        c.a *= covered(std::hypot(aside.x, aside.y) - (from_width + (to_width - from_width) * along) / 2);
        return c;
    });
}

void Easel::patch(std::span<const Vec2> corners, Colour top, Colour low) {
    Vec2 least = corners[0], most = corners[0];
    for (Vec2 c : corners) {
        least = {std::min(least.x, c.x), std::min(least.y, c.y)};
        most = {std::max(most.x, c.x), std::max(most.y, c.y)};
    }
    fill((least + most) * 0.5f, (most - least) * 0.5f, [&](Vec2 p) {
        float outside = -1e9f;
        for (std::size_t i = 0; i < corners.size(); ++i) {
            const Vec2 a = corners[i], side = corners[(i + 1) % corners.size()] - a, to = p - a;
            // Positive to the right of a side, which is outside when going against the clock. The
            // largest distance decides, so a point inside must be left of every side.
            outside = std::max(outside, (to.x * side.y - to.y * side.x) / std::hypot(side.x, side.y));
        }
        Colour c = mix(low, top, (p.y - least.y) / std::max(most.y - least.y, 1e-6f));
        c.a *= covered(outside);
        return c;
    });
}

void Easel::shadow(Vec2 middle, Vec2 half, float strength) {
    fill(middle, half, [&](Vec2 p) {
        const float away = std::hypot((p.x - middle.x) / half.x, (p.y - middle.y) / half.y);
        // Full strength up to 0.375 of the way out, then fading to nothing at the rim.
        return Colour{0.02f, 0.03f, 0.06f, strength * smooth_step((1 - away) * 1.6f)};
    });
}
