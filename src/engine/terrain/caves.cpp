// Caves under the earth, seen from above, and the light that is carried into them.
#include "engine/terrain/shapes.h"

#include <numbers>

// What nobody has dug into yet. Repeats itself without a seam.
void paint_rock(Easel& easel, const Terrain& t) {
    const auto& [light, dark, _, __] = t.colours;
    easel.fill([&](Vec2 p) {
        const Vec2 share{p.x / t.size.x, p.y / t.size.y};
        const float high = grain({share.x * 2, share.y * 2}),
                    beside = grain({share.x * 2 + 0.02f, share.y * 2 - 0.02f});
        // The difference to the grain just right and below acts as a slope: level rock of grain
        // 0.5 mixes at 0.5, and a fall of 0.1 that way adds 0.24.
        return mix(dark, light, std::clamp(0.4f + 0.2f * high + (high - beside) * 2.4f, 0.f, 1.f));
    });
}

// Slabs of rock: each picture of a row is broken in its own way.
void paint_cave_floor(Easel& easel, const Terrain& t) {
    const auto& [light, dark, ore, _] = t.colours;
    std::array<Vec2, 7> slabs;
    // Chances 0 to 13 place the slabs, 20 to 26 tone them and those from 30 on set the ore, so
    // that none of these follows another.
    for (int i = 0; i < 7; ++i) slabs[i] = {(t.chance(i) - 0.5f) * 2.2f, (t.chance(i + 7) - 0.5f) * 2.2f};
    easel.fill([&](Vec2 p) {
        // Shifting the point by grain makes the straight borders between slabs crooked. The second
        // sample lies elsewhere, or both shifts would be equal and run along one diagonal.
        const Vec2 bent = p + Vec2{t.grain_at(p, 0.7f) - 0.5f, t.grain_at(p + Vec2{3, 1}, 0.7f) - 0.5f} * 0.22f;
        float nearest = 9, next = 9;
        int slab = 0;
        for (int i = 0; i < 7; ++i) {
            const float away = std::hypot(bent.x - slabs[i].x, bent.y - slabs[i].y);
            // A beaten nearest moves down to next: distances of 0.5, 0.3 and 0.4 leave 0.3 and
            // 0.4.
            if (away < nearest)
                next = std::exchange(nearest, away), slab = i;
            else
                next = std::min(next, away);
        }
        const float rough = t.grain_at(p, 0.8f), beside = t.grain_at(p + Vec2{0.03f, -0.03f}, 0.8f);
        Colour c = mix(dark, light,
                       std::clamp(0.35f + 0.3f * t.chance(slab + 20) + 0.25f * (rough - 0.5f) + (rough - beside) * 1.6f,
                                  0.f, 1.f));
        // Where two slabs are equally far the crack is darkest; it is gone once the distances
        // differ by 1/16.
        c = mix(c, ink, 0.5f * smooth_step(1 - (next - nearest) * 16));
        const float side = 0.5f - std::max(std::abs(p.x), std::abs(p.y));
        c = mix(c, ink, 0.3f * smooth_step(1 - side * 24));
        c.a = 1;
        return c;
    });
    for (int i = 0; i < 3 && ore.a > 0; ++i) {  // it glitters
        // With chances from 0 to 1 a middle stays within 0.42, and the highest tip, 0.045 * 1.7
        // above it, ends just short of the border at 0.5.
        const Vec2 at{0.84f * (t.chance(i + 30) - 0.5f), 0.84f * (t.chance(i + 40) - 0.5f)};
        const float size = 0.015f + 0.03f * t.chance(i + 50);
        const Vec2 shard[] = {at - Vec2{0, size * 1.5f}, at + Vec2{size, 0}, at + Vec2{size * 0.3f, size * 1.7f},
                              at - Vec2{size, -size * 0.2f}};
        easel.shadow(at - Vec2{0, size}, {size * 2.2f, size * 1.6f}, 0.6f);
        easel.patch(shard, mix(ore, white, 0.4f), ore);
    }
}

// A ridge of stones, along its longer side.
void paint_cave_wall(Easel& easel, const Terrain& t) {
    const auto& [light, dark, _, __] = t.colours;
    const Vec2 half = t.size * 0.5f;
    const bool lies = half.x > half.y;
    easel.fill([&](Vec2 p) {
        // Joints lie where `along` is whole, so the wall's middle is the middle of a stone.
        // `across` goes from -1 to 1 and lightens a lying wall upwards, a standing one to the
        // left.
        const float along = (lies ? p.x : p.y) * 4.5f + 0.5f, across = lies ? p.y / half.y : -p.x / half.x;
        const float gap = std::abs(along - std::round(along)) / 4.5f, rough = t.grain_at(p, 1.2f);
        Colour c = mix(dark, light, std::clamp(0.5f + 0.4f * across + 0.5f * (rough - 0.5f), 0.f, 1.f));
        c = mix(ink, c, smooth_step(gap * 34));
        // At a grain of 0.5 the ridge ends at 0.72 of its half width beside a joint, and at 0.92
        // from a gap of 0.04 on: the stones bulge.
        const float border = std::abs(across) - 0.92f + 0.25f * (rough - 0.5f) - std::min(gap * 5, 0.2f) + 0.2f;
        c.a = easel.covered(border * std::min(half.x, half.y));
        return c;
    });
}

// From its left side on it fades.
void paint_edge(Easel& easel, const Terrain& t) {
    easel.fill([&](Vec2 p) {
        Colour c = t.colours[0];
        const float left = 0.5f - p.x / t.size.x;
        c.a *= left * left;
        return c;
    });
}

// Steps that lead up into the daylight, or into the night.
void paint_entrance(Easel& easel, const Terrain& t) {
    const auto& [sky, light, dark, _] = t.colours;
    constexpr int steps = 6;
    easel.fill([&](Vec2 p) {
        const float up = p.y + 0.5f, step = up * steps, rise = step - std::floor(step);
        // The stairs narrow by whole steps, from 0.4 to either side on the first to 0.3 on the
        // sixth. `aside` is negative on them and positive on the wall.
        const float half = 0.4f - 0.12f * std::floor(step) / steps, aside = std::abs(p.x) - half;
        const float rough = t.grain_at(p, 0.8f);
        Colour stair = mix(mix(dark, light, up), ink, 0.45f * smooth_step((0.3f - rise) * 6));
        stair = mix(stair, white, 0.12f * smooth_step((rise - 0.8f) * 8));
        stair = mix(stair, sky, smooth_step((up - 0.62f) * 3));
        Colour wall = mix(ink, dark, 0.5f + 0.9f * (rough - 0.3f));
        wall = mix(wall, sky, 0.35f * smooth_step(up - 0.35f) * smooth_step(1 - aside * 6));
        Colour c = mix(wall, stair, easel.covered(aside + 0.03f * (rough - 0.5f)));
        c.a = 1;
        return c;
    });
}

// The glow comes first and the lamp over it: shadow, barred glass, then brass. Halfway out the
// glow keeps 0.25 * 0.8, a fifth of its opacity, and at its reach nothing.
void paint_lamp(Easel& easel, const Terrain& t) {
    const auto& [glow, glass, brass, _] = t.colours;
    const float reach = t.size.x / 2;
    easel.fill([&](Vec2 p) {
        const float away = std::hypot(p.x, p.y) / reach, near = std::max(1 - away, 0.f);
        return Colour{glow.r, glow.g, glow.b, glow.a * near * near * (0.6f + 0.4f * near)};
    });
    easel.shadow({0.02f, -0.2f}, {0.19f, 0.07f}, 0.6f);
    const Colour dark = mix(brass, ink, 0.55f);
    easel.fill({0, 0}, {0.14f, 0.2f}, [&](Vec2 p) {
        const float away = outside(p, {0.115f, 0.15f}, 0.08f),
                    light = std::exp(-30 * (p.x * p.x + (p.y + 0.02f) * (p.y + 0.02f)));
        Colour c = mix(glass, white, light);
        c = mix(c, dark, 0.75f * smooth_step(1 - std::abs(std::abs(p.x) - 0.06f) * 90));
        c.a = easel.covered(away);
        return c;
    });
    easel.stroke({-0.09f, -0.165f}, {0.09f, -0.165f}, 0.05f, 0.05f, brass);
    easel.stroke({-0.08f, 0.155f}, {0.08f, 0.155f}, 0.05f, 0.05f, brass);
    easel.stroke({-0.04f, 0.195f}, {0.04f, 0.195f}, 0.04f, 0.04f, mix(brass, white, 0.3f));
}

// From the cell's middle over its borders: 1 up, 2 to the right, 4 down, 8 to the left.
void paint_cable(Easel& easel, const Terrain& t) {
    const auto& [copper, rubber, _, __] = t.colours;
    // Rubber is laid for all sides before any copper; otherwise a later side's rubber would cover
    // the copper where they meet.
    for (float width : {0.075f, 0.03f}) {
        const Colour colour = width > 0.05f ? rubber : copper;
        for (int side = 0; side < 4; ++side) {
            if (!(t.number & 1 << side)) continue;
            constexpr int pieces = 8;
            // The sides start together at (0, -0.1). Left and right both end at a height of -0.17,
            // up and down both at x = 0.028, so that cables of neighbouring cells join.
            const auto place = [&](int piece) {
                const float along = 0.5f * piece / pieces, hangs = 0.07f * std::sin(along * std::numbers::pi_v<float>);
                return side == 0   ? Vec2{hangs * 0.4f, along - 0.1f * (1 - along * 2)}
                       : side == 1 ? Vec2{along, -0.1f - hangs}
                       : side == 2 ? Vec2{hangs * 0.4f, -along - 0.1f * (1 - along * 2)}
                                   : Vec2{-along, -0.1f - hangs};
            };
            for (int piece = 0; piece < pieces; ++piece)
                easel.stroke(place(piece), place(piece + 1), width, width, colour);
        }
    }
}

// Here something can be set down.
void paint_dashes(Easel& easel, const Terrain& t) {
    const float half = 0.22f;
    easel.fill([&](Vec2 p) {
        const float ring = std::abs(outside(p, {half, half}, 0.08f)) - 0.012f;
        // Runs from -8 to 8 around the ring with gaps at whole numbers, which makes 16 dashes. The
        // jump of atan2 between 8 and -8 falls into a gap.
        const float along = std::atan2(p.y, p.x) / std::numbers::pi_v<float> * 8;
        Colour c = t.colours[0];
        c.a *= easel.covered(ring) * smooth_step((std::abs(along - std::round(along)) - 0.14f) * 20);
        return c;
    });
}

// A diamond in the cell's upper right, from 0.21 to 0.41 both ways, with a smaller bright facet on
// its upper left.
void paint_gem(Easel& easel, const Terrain& t) {
    const Vec2 middle{0.31f, 0.31f};
    const float half = 0.1f;
    easel.shadow(middle, {half * 1.7f, half * 1.7f}, 0.7f);
    const Vec2 all[] = {middle - Vec2{0, half}, middle + Vec2{half, 0}, middle + Vec2{0, half}, middle - Vec2{half, 0}};
    const Vec2 shine[] = {middle, middle + Vec2{0, half * 0.8f}, middle - Vec2{half * 0.8f, 0}};
    easel.patch(all, t.colours[0], mix(t.colours[0], ink, 0.35f));
    easel.patch(shine, white, t.colours[0]);
}
