// Traps on open land.
#include "engine/terrain/shapes.h"

#include <numbers>

namespace {

constexpr Colour iron_light = rgb(0xe4ecf4), iron = rgb(0x8d9bb0), iron_dark = rgb(0x3a4358), hole = rgb(0x0c0d14);

// Rows of spikes, from the back to the front, on a plate two cells wide that lies at the picture's lower edge.
template <class Call>
void for_each_spike(const Terrain& t, Call call) {
    constexpr int rows = 3;
    // The plate is half as high as wide, so its middle lies a quarter of the width above the lower
    // edge: for a picture of 2 by 1.5, at 0.5 - 0.75 = -0.25.
    const float middle = t.size.x / 4 - t.size.y / 2;
    for (int row = 0; row < rows; ++row)
        for (int place = 0; place < rows; ++place) {
            // Both run through 1/3, 0 and -1/3. Their difference goes sideways and their sum
            // upwards, which lays the square grid on its corner.
            const float a = (rows - row - 0.5f) / rows - 0.5f, b = (rows - place - 0.5f) / rows - 0.5f;
            call(Vec2{(a - b) * t.size.x * 0.4f, middle + (a + b) * t.size.x * 0.2f});
        }
}

}  // namespace

void paint_spike_holes(Easel& easel, const Terrain& t) {
    const auto& [light, dark, _, __] = t.colours;
    const float half = t.size.x / 2, middle = half / 2 - t.size.y / 2;
    easel.fill([&](Vec2 p) {
        // 0 on the rim of the slanted plate, -1 in its middle, more than 0 outside. The middle is
        // the same as in for_each_spike, so holes and spikes meet.
        const float away = std::abs(p.x) / half + std::abs(p.y - middle) / (half / 2) - 1;
        Colour c = mix(light, dark, 0.3f + 0.5f * t.grain_at(p, 0.6f));
        c = mix(c, hole, 0.6f * smooth_step(1 - std::abs(away + 0.1f) * 22));
        c = mix(c, white, 0.2f * smooth_step(1 - std::abs(away + 0.05f) * 30));
        // `away` climbs by √5 / half for each unit straight across the rim, so half / 2.2 turns it
        // back into about a true distance.
        c.a = easel.covered(away * half / 2.2f);
        return c;
    });
    for_each_spike(t, [&](Vec2 foot) { easel.ball(foot, {0.11f, 0.06f}, hole, mix(hole, dark, 0.4f)); });
}

void paint_spikes(Easel& easel, const Terrain& t) {
    // What the picture has left above the plate: 0.5 for 2 by 1.5. It has to be higher than half
    // its width for the spikes to point up.
    const float high = t.size.y - t.size.x / 2;
    for_each_spike(t, [&](Vec2 foot) {
        const Vec2 tip = foot + Vec2{0, high * 0.95f}, left = foot - Vec2{0.1f, 0}, right = foot + Vec2{0.1f, 0};
        easel.shadow(foot + Vec2{0.05f, -0.01f}, {0.14f, 0.06f}, 0.5f);
        // Two faces share the front edge, from just below the foot to the tip: the left one is
        // lit, the right one in the shade. They come after the shadow, to lie over it.
        const Vec2 bright[] = {left, foot - Vec2{0, 0.05f}, tip}, shaded[] = {foot - Vec2{0, 0.05f}, right, tip};
        easel.patch(bright, white, iron);
        easel.patch(shaded, iron, iron_dark);
    });
}

void paint_saw(Easel& easel, const Terrain& t) {
    constexpr float teeth = 14, turn = 2 * std::numbers::pi_v<float>;
    const float reach = t.size.x / 2 * 0.96f;
    easel.fill([&](Vec2 p) {
        const float away = std::hypot(p.x, p.y) / reach, round = std::atan2(p.y, p.x) / turn;
        // Climbs from 0 to 1 within each fourteenth of the turn, then drops, so the border slants
        // from 1 to 0.8 and jumps back. The floor keeps that true for negative angles: a quarter
        // turn back is -3.5 + 4 = 0.5, a border of 0.9.
        const float tooth = round * teeth - std::floor(round * teeth), border = 1 - 0.2f * tooth;
        Colour c = mix(iron, iron_light, 0.5f + 0.5f * std::cos(round * 2 * turn + 0.8f));
        c = mix(c, iron_dark, 0.75f * smooth_step(1 - std::abs(away - 0.62f) * 22));
        c = mix(c, white, smooth_step((away - border + 0.09f) * 14) * 0.8f);
        // The hub goes over the shine and the ring, and the hole over the hub, so these two stay
        // last and in this order.
        if (away < 0.3f) c = mix(iron_dark, iron, away * 2);
        if (away < 0.11f) c = hole;
        c.a = easel.covered((away - border) * reach);
        return c;
    });
}

void paint_saw_slit(Easel& easel, const Terrain& t) {
    const Vec2 half = t.size * 0.5f;
    easel.fill([&](Vec2 p) {
        const float away = outside(p, half, half.y);
        Colour c = mix(iron_dark, iron, smooth_step(0.5f + p.y / half.y));
        // The same distance, moved inwards by 0.45 of the half height, leaves a rim of iron around
        // the opening.
        c = mix(c, hole, easel.covered(away + half.y * 0.45f));
        c.a = easel.covered(away);
        return c;
    });
}

// A pillar with a mouth on each side.
void paint_launcher(Easel& easel, const Terrain& t) {
    const auto& [_, joint, __, glow] = t.colours;
    Terrain pillar = t;
    // The fourth colour is the glow of the mouths here, so the wall is painted from a copy that
    // lacks it.
    pillar.colours[3] = nothing;
    paint_wall(easel, pillar);
    const float half = t.size.x / 2, middle = half / 4 - 0.02f;
    for (float side : {-1.f, 1.f}) {
        const Vec2 at{side * half / 2, middle - t.size.y * 0.1f};
        easel.ball(at, {half * 0.28f, half * 0.36f}, mix(joint, hole, 0.4f), hole);
        easel.ball(at, {half * 0.13f, half * 0.18f}, mix(glow, white, 0.3f), glow);
    }
}

void paint_arrow(Easel& easel, const Terrain& t) {
    const float half = t.size.x / 2, wide = t.size.y / 2;
    easel.stroke({-half * 0.8f, 0}, {half * 0.7f, 0}, wide * 0.5f, wide * 0.5f, t.colours[0]);
    // The head begins at 0.5 and the shaft ends at 0.7, so the head covers its end and no gap
    // shows.
    const Vec2 head[] = {{half * 0.5f, -wide * 0.9f}, {half, 0}, {half * 0.5f, wide * 0.9f}};
    easel.patch(head, white, iron);
    for (float side : {-1.f, 1.f})
        for (float place : {-0.95f, -0.8f})
            easel.stroke({half * place, side * wide * 0.8f}, {half * (place + 0.16f), 0}, wide * 0.4f, wide * 0.4f,
                         t.colours[1]);
}
