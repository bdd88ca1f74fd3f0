// Countries on a map, and the road through them.
#include "engine/terrain/shapes.h"
#include "engine/terrain/terrain.h"

#include <numbers>

static void paint_peak(Easel& easel, Vec2 foot, float high, const Terrain& t) {
    const auto& [_, __, slope, top] = t.colours;
    const float half = high * 0.5f;
    const Vec2 tip = foot + Vec2{0, high}, edge = foot + Vec2{half * 0.2f, -half * 0.3f};
    const Vec2 lit[] = {foot - Vec2{half, 0}, edge, tip}, shaded[] = {edge, foot + Vec2{half, 0}, tip};
    easel.shadow(foot + Vec2{half * 0.5f, 0}, {half * 1.6f, half * 0.7f}, 0.4f);
    easel.patch(lit, top, slope);
    easel.patch(shaded, mix(top, slope, 0.5f), mix(slope, ink, 0.45f));
}

// Six-sided, with room in its middle. The higher its number, the more stands on it. Countries whose ground has
// different shades look different, and keep their looks as they grow.
void paint_land(Easel& easel, const Terrain& t) {
    const auto& [light, dark, _, __] = t.colours;
    const Vec2 half = t.size * 0.5f;
    easel.fill([&](Vec2 p) {
        const float aside = std::abs(p.x), slant = (half.y - std::abs(p.y) - aside / half.x * half.y / 2) * 0.94f;
        const float inside = std::min(half.x - aside, slant), rough = t.grain_at(p, 1.1f);
        Colour c = mix(dark, light, std::clamp(0.15f + 0.75f * rough + 0.3f * p.y / half.y, 0.f, 1.f));
        c = mix(c, ink, 0.5f * smooth_step(1 - inside * 12));
        c.a = easel.covered(0.012f - inside);
        return c;
    });
    const float own = 40 * (light.r + light.g + light.b);
    std::vector<Vec2> feet;
    for (int i = 0; i < 5 + t.number; ++i) {
        constexpr float golden_turn = 2.4f;
        const float away = 0.52f + 0.2f * std::fmod(i * 0.618f + own, 1.f), turn = golden_turn * i + own;
        feet.push_back({std::cos(turn) * away * half.x, std::sin(turn) * away * half.y - 0.05f});
    }
    std::ranges::sort(feet, std::greater(), &Vec2::y);  // the near ones stand before the far ones
    for (const Vec2 foot : feet) paint_peak(easel, foot, 0.1f + 0.14f * grain(foot + Vec2{own, 0}), t);
}

float road_height(int number, float along) {
    const float bends = 1.2f + 1.3f * std::fmod(number * 0.618f, 1.f), start = number * 0.382f;
    const float rise = smooth_step(5 * std::min(along, 1 - along));
    return rise * std::sin(2 * std::numbers::pi_v<float> * (bends * along + start));
}

// As wide as a cell.
void paint_road(Easel& easel, const Terrain& t) {
    const auto height = [&](float x) { return (t.size.y - 1) / 2 * road_height(t.number, x / t.size.x + 0.5f); };
    easel.fill([&](Vec2 p) {
        constexpr float a_bit = 0.1f;
        const float middle = height(p.x), slope = (height(p.x + a_bit) - middle) / a_bit;
        Colour c = t.colours[0];
        c.a = easel.covered(std::abs(p.y - middle) / std::hypot(1.f, slope) - 0.5f);
        return c;
    });
}
