// Ground under the open sky, and what grows and lies on it.
#include "engine/terrain/shapes.h"

#include <numbers>

namespace {

// 1 along the border of a cell.
float cell_ring(Vec2 p) { return std::abs(p.x) * 2 + std::abs(p.y) * 4; }

// Beyond its cell it fades into its neighbours.
float over_border(const Terrain& t, Vec2 p) {
    // With a grain of 0.5 the ground is solid up to a ring of about 1.19 and gone at 1.5, so it
    // laps over the border at 1. Other grain values move this edge and make it ragged.
    return smooth_step((1.5f + 0.5f * (t.grain_at(p, 0.9f) - 0.5f) - cell_ring(p)) * 3.2f);
}

}  // namespace

void paint_turf(Easel& easel, const Terrain& t) {
    const auto& [light, dark, blades, _] = t.colours;
    easel.fill([&](Vec2 p) {
        Colour c = mix(dark, light, 0.2f + 0.6f * t.grain_at(p, 0.35f) + 0.12f * (t.chance(0) - 0.5f));
        // Blades stand upright.
        const float blade = t.grain_at({p.x * 3, p.y * 1.1f}, 1);
        c = mix(c, blades, 0.35f * smooth_step((blade - 0.58f) * 6));
        // Between 0.4 and 0.58 neither this nor the line above acts, which leaves plain ground.
        c = mix(c, dark, 0.3f * smooth_step((0.4f - blade) * 6));
        c.a = over_border(t, p);
        return c;
    });
}

// Plates that have cooled over what still glows.
void paint_crust(Easel& easel, const Terrain& t) {
    const auto& [light, dark, glow, _] = t.colours;
    easel.fill([&](Vec2 p) {
        // Doubling y squeezes the pattern to half its height, in keeping with a cell twice as wide
        // as high.
        const Vec2 flat{p.x, p.y * 2};
        // Where the grain crosses 0.5, its distance from 0.5 falls to zero; these contour lines
        // become the cracks between the plates.
        const float rough = t.grain_at(flat, 0.6f), crack = std::abs(t.grain_at(flat, 0.2f) - 0.5f);
        const float heat = smooth_step((t.grain_at(flat, 0.11f) - 0.36f) * 5);
        Colour c = mix(mix(dark, light, 0.15f + 0.7f * rough), dark, 0.6f * smooth_step(1 - crack * 14));
        // Two glows share a crack: a faint one out to a distance of 0.11 and a strong one within
        // 0.03. Both are multiplied by heat, so cold cracks stay dark.
        c = mix(c, glow, heat * (0.3f * smooth_step(1 - crack * 9) + 0.7f * smooth_step(1 - crack * 34)));
        c = mix(c, white, 0.4f * heat * smooth_step(1 - crack * 90));
        c.a = over_border(t, p);
        return c;
    });
}

// Repeats itself without a seam: every wave fits into it a whole number of times.
void paint_sea(Easel& easel, const Terrain& t) {
    const auto& [light, dark, foam, _] = t.colours;
    const auto wave = [](float turns) { return std::sin(turns * 2 * std::numbers::pi_v<float>); };
    easel.fill([&](Vec2 p) {
        const float x = p.x / t.size.x, y = p.y / t.size.y, deep = grain({x, y});
        const float bent = 0.35f * wave(2 * x + y) + 0.25f * wave(3 * x - 2 * y) + deep;
        // The factors of x and y must stay whole: 14.5 crests would leave a step where the picture
        // meets itself. Deep may be added to the turns because it repeats over the same span.
        const float crest = wave(14 * y + bent), broken = wave(5 * x + 3 * y + 0.6f * wave(4 * y) + deep);
        const Colour c = mix(dark, light, 0.2f + 0.5f * deep + 0.12f * crest);
        return mix(c, foam, 0.6f * smooth_step((crest - 0.9f) * 12) * smooth_step((broken - 0.35f) * 3));
    });
}

// Together they lie evenly over the sea.
void paint_shallows(Easel& easel, const Terrain& t) {
    const auto& [light, dark, _, __] = t.colours;
    const auto share = [](float way) {
        // Squared cosines one step apart add up to 1, since the cosine turns into a sine: at 0.25
        // and 0.75 they give 0.85 and 0.15. From 1 onwards the share stays zero.
        const float c = std::cos(std::min(std::abs(way), 1.f) * std::numbers::pi_v<float> / 2);
        return c * c;
    };
    easel.fill([&](Vec2 p) {
        Colour c = mix(dark, light, t.grain_at(p, 0.4f));
        // A step to a neighbour, half a cell aside and a quarter up, changes one of the two sums
        // by 1 and leaves the other. So the overlapping shares add up to 1 before the factor 0.6.
        c.a = 0.6f * share(2 * p.y + p.x) * share(2 * p.y - p.x);
        return c;
    });
}

// Longer on the side that the light doesn't reach.
void paint_shade(Easel& easel, const Terrain& t) {
    easel.fill([&](Vec2 p) {
        // Distances on the left are stretched by 1.25, so the shade ends sooner there. It is gone
        // where away reaches 0.92.
        const float aside = p.x - 0.12f,
                    away = (std::abs(aside) * (aside > 0 ? 1 : 1.25f) + std::abs(p.y) * 2) / (t.size.x / 2);
        Colour c = t.colours[0];
        c.a *= smooth_step((0.92f - away) * 1.6f);
        return c;
    });
}

// Repeats itself, as the sea does.
void paint_fog(Easel& easel, const Terrain& t) {
    const auto& [light, dark, _, __] = t.colours;
    easel.fill([&](Vec2 p) {
        const Vec2 share{p.x / t.size.x, p.y / t.size.y};
        const float bent = grain(share);
        // The whole factors 2 and 3 keep the repeat; bent may shift the place because it has the
        // same period.
        Colour c = mix(dark, light, smooth_step(grain({share.x * 2 + bent * 0.2f, share.y * 3 + bent * 0.3f})));
        c.a = 1;
        return c;
    });
}

// A block of masonry, as wide as its picture, whose top is overgrown or snowed in.
void paint_wall(Easel& easel, const Terrain& t) {
    const auto& [stone, joint, cap, glow] = t.colours;
    // The top is a diamond half as high as it is wide, and the wall takes the rest: a size of 1 by
    // 1.5 gives half 0.5, high 1 and foot -0.5. High is a divisor, so the picture must be taller
    // than half its width.
    const float half = t.size.x / 2, high = t.size.y - half, foot = half / 2 - t.size.y / 2;
    easel.fill([&](Vec2 p) {
        const Vec2 from{p.x, p.y - foot};  // from the middle of its foot
        const float aside = std::abs(from.x) / half, rough = t.grain_at(from, 0.8f);
        // Edge is the lower border of the foot in this column, from -half / 2 in the middle to 0
        // at the sides. Measured from it, height runs from 0 to 1 up both slanted faces.
        const float edge = (aside - 1) * half / 2, height = (from.y - edge) / high;  // above the foot
        const float on_top = (1 - aside - std::abs(from.y - high) / (half / 2)) * half / 2.2f;
        const bool lit = from.x < 0;
        Colour c;
        if (on_top > 0) {
            const float rim = smooth_step(1 - on_top * 9), patch = rough + 0.25f * rim;
            c = mix(mix(stone, white, 0.22f), joint, 0.3f * rough);
            // The alpha of cap sets how much is covered: at 1 the cover begins where patch passes
            // 0.05, at 0.5 where it passes 0.55. The rim raises patch, so cover gathers along the
            // edges.
            c = mix(c, mix(cap, joint, 0.3f * (1 - rough) * (1 - rim)), smooth_step((patch - 1.05f + cap.a) * 3.5f));
            c = mix(c, white, 0.22f * smooth_step(1 - on_top * 26));
        } else {
            // Two rows of stones, the upper ones half aside.
            const float row = height * 2, upper = row > 1 ? 0.5f : 0, place = aside + upper + 0.04f * (rough - 0.5f);
            const float gap =
                std::min(std::abs(place - std::round(place)) * half, std::abs(row - std::round(row)) * high / 2);
            const float shade = t.chance(int(std::floor(place)) + (lit ? 3 : 9) + (upper > 0 ? 5 : 0));
            c = mix(stone, joint, 0.1f + 0.3f * rough + 0.25f * shade);
            c = mix(joint, c, smooth_step((gap - 0.005f) * 38));
            c = mix(c, ink, (lit ? 0.08f : 0.4f) + 0.32f * smooth_step(1 - height * 2));
            // Reading the grain at a fixed y makes the fringe depend on the column alone: it hangs
            // down 0.04 at a grain of 0.45 and 0.14 at 0.95.
            const float hangs = high * (1 - height) - 0.04f - 0.2f * (t.grain_at({from.x, 1}, 0.9f) - 0.45f);
            c = mix(c, mix(cap, ink, lit ? 0.1f : 0.34f), float(cap.a > 0) * easel.covered(hangs));
            c = mix(c, glow,
                    glow.a * smooth_step(1 - std::abs(rough - 0.52f) * 26) * smooth_step(1.3f - height * 1.6f));
        }
        // The largest of three distances decides: past the sides, below the front edge of the
        // foot, or above the back edge of the top.
        const float outside = std::max({aside - 1, (edge - from.y) / half, (from.y - high + edge) / half}) * half;
        c.a = easel.covered(outside);
        return c;
    });
}

void paint_tuft(Easel& easel, const Terrain& t) {
    const int blades = 5 + int(t.chance(1) * 4);
    easel.shadow({0.02f, -0.1f}, {0.2f, 0.07f}, 0.3f);
    for (int i = 0; i < blades; ++i) {
        const float place = (i + 0.5f) / blades - 0.5f, high = 0.12f + 0.16f * t.chance(i + 2);
        const Vec2 foot{place * 0.24f, -0.1f + 0.03f * t.chance(i)};
        // The tip leans out further than the foot stands, on the same side, so the blades fan out
        // from the middle.
        easel.stroke(foot, foot + Vec2{place * 0.22f, high}, 0.035f, 0.008f,
                     mix(t.colours[1], t.colours[0], t.chance(i + 9)));
    }
}

void paint_flowers(Easel& easel, const Terrain& t) {
    paint_tuft(easel, t);
    for (int i = 0; i < 4; ++i) {
        const Vec2 at{0.34f * (t.chance(i) - 0.5f), 0.02f + 0.2f * (t.chance(i + 4) - 0.4f)};
        for (int leaf = 0; leaf < 5; ++leaf) {
            const float turn = leaf * 2 * std::numbers::pi_v<float> / 5;
            easel.ball(at + Vec2{std::cos(turn), std::sin(turn) * 0.7f} * 0.03f, {0.024f, 0.02f}, t.colours[2],
                       mix(t.colours[2], ink, 0.2f));
        }
        easel.ball(at, {0.018f, 0.015f}, t.colours[3], t.colours[3]);
    }
}

void paint_stones(Easel& easel, const Terrain& t) {
    const auto& [light, dark, cap, _] = t.colours;
    easel.shadow({0.06f, -0.09f}, {0.34f, 0.13f}, 0.45f);
    for (int i = 0; i < 3; ++i) {
        const float size = i == 0 ? 0.19f : 0.08f + 0.05f * t.chance(i);
        // The two small stones lie lower and are painted later, so they stand in front of the big
        // one.
        const Vec2 at = i == 0 ? Vec2{-0.03f, 0} : Vec2{i == 1 ? 0.2f : -0.22f, -0.06f - 0.03f * t.chance(i + 3)};
        easel.ball(at, {size, size * 0.72f}, light, dark);
        if (cap.a > 0)
            easel.ball(at + Vec2{-size * 0.12f, size * 0.3f}, {size * 0.72f, size * 0.36f}, cap, mix(cap, dark, 0.35f));
    }
}

void paint_mushrooms(Easel& easel, const Terrain& t) {
    easel.shadow({0.03f, -0.1f}, {0.24f, 0.08f}, 0.4f);
    for (int i = 0; i < 3; ++i) {
        const float size = i == 0 ? 0.12f : 0.07f;
        const Vec2 foot{i == 0   ? 0
                        : i == 1 ? 0.15f
                                 : -0.14f,
                        i == 0 ? -0.08f : -0.1f},
            hat = foot + Vec2{0, size * 1.7f};
        easel.stroke(foot, hat, size * 0.5f, size * 0.4f, t.colours[1]);
        easel.ball(hat, {size, size * 0.62f}, t.colours[0], mix(t.colours[0], ink, 0.5f));
        // Spots further out sit lower, 0.25 of size up at 0.1 but 0.05 at 0.5, following the round
        // of the hat.
        for (float spot : {-0.45f, 0.1f, 0.5f})
            easel.ball(hat + Vec2{spot * size, (0.3f - std::abs(spot) * 0.5f) * size}, {size * 0.13f, size * 0.1f},
                       t.colours[2], t.colours[2]);
    }
}

void paint_log(Easel& easel, const Terrain& t) {
    easel.shadow({0.03f, -0.1f}, {0.4f, 0.12f}, 0.45f);
    const Vec2 from{-0.26f, -0.09f}, to{0.24f, 0.08f};
    easel.stroke(from, to, 0.19f, 0.17f, t.colours[1]);
    easel.stroke(from + Vec2{0, 0.04f}, to + Vec2{0, 0.04f}, 0.08f, 0.07f, t.colours[0]);
    // The cut face lies over the start of both strokes, so it must come after them.
    easel.ball(from, {0.075f, 0.095f}, mix(t.colours[0], white, 0.45f), t.colours[0]);
    easel.ball(from, {0.035f, 0.05f}, t.colours[1], t.colours[1]);
    if (t.colours[2].a > 0) easel.ball({0.06f, 0.08f}, {0.17f, 0.05f}, t.colours[2], mix(t.colours[2], ink, 0.3f));
}

void paint_crystals(Easel& easel, const Terrain& t) {
    const auto& [light, dark, _, __] = t.colours;
    easel.shadow({0.04f, -0.1f}, {0.3f, 0.1f}, 0.35f);
    for (int i = 0; i < 4; ++i) {
        const float lean = (i - 1.5f) * 0.13f, high = i == 1 || i == 2 ? 0.34f : 0.2f, wide = 0.055f;
        const Vec2 foot{lean * 0.9f, -0.09f}, tip = foot + Vec2{lean * 0.9f, high * (0.8f + 0.4f * t.chance(i))};
        // Both faces share the ridge from foot to tip and list their corners against the clock, as
        // patch needs to tell inside from outside.
        const Vec2 bright[] = {foot - Vec2{wide, 0}, foot, tip, tip - Vec2{wide * 0.8f, high * 0.28f}};
        const Vec2 shaded[] = {foot, foot + Vec2{wide, 0}, tip + Vec2{wide * 0.8f, -high * 0.28f}, tip};
        easel.patch(bright, mix(light, white, 0.4f), light);
        easel.patch(shaded, light, dark);
    }
}

void paint_bones(Easel& easel, const Terrain& t) {
    const auto& [bone, shade, _, __] = t.colours;
    easel.shadow({0.03f, -0.08f}, {0.3f, 0.1f}, 0.4f);
    easel.stroke({-0.24f, -0.1f}, {0.22f, -0.02f}, 0.04f, 0.04f, shade);
    easel.stroke({-0.2f, 0}, {0.24f, -0.12f}, 0.04f, 0.04f, bone);
    // Covers the place where the two bones cross.
    easel.ball({0, 0.03f}, {0.12f, 0.11f}, bone, shade);
    easel.stroke({-0.02f, -0.05f}, {0.03f, -0.05f}, 0.09f, 0.09f, bone);
    for (float eye : {-0.045f, 0.045f}) easel.ball({eye, 0.01f}, {0.03f, 0.032f}, ink, ink);
}

void paint_embers(Easel& easel, const Terrain& t) {
    const auto& [hot, ash, _, __] = t.colours;
    easel.fill([&](Vec2 p) {
        const float away = cell_ring(p) / t.size.x;
        return Colour{hot.r, hot.g * 0.7f, hot.b * 0.5f, 0.42f * smooth_step(1 - away) * smooth_step(1 - away)};
    });
    for (int i = 0; i < 9; ++i) {
        // Blocks of nine numbers, starting at 0, 9, 18 and 27, keep place, size and colour apart;
        // with more than nine embers they would overlap.
        const Vec2 at{0.5f * (t.chance(i) - 0.5f), 0.24f * (t.chance(i + 9) - 0.5f)};
        const float size = 0.035f + 0.04f * t.chance(i + 18);
        easel.ball(at, {size, size * 0.7f}, mix(ash, hot, 0.35f * t.chance(i + 27)), ash);
        easel.ball(at + Vec2{0, -size * 0.35f}, {size * 0.8f, size * 0.28f}, mix(hot, white, 0.3f), hot);
    }
}

// It stands on its lower edge. Sixteen pictures make a round.
void paint_flame(Easel& easel, const Terrain& t) {
    const auto& [hot, bright, faint, _] = t.colours;
    constexpr float turn = 2 * std::numbers::pi_v<float>;
    const float time = float(t.number) / 16;
    easel.fill([&](Vec2 p) {
        const float height = p.y / t.size.y + 0.5f, across = 2 * p.x / t.size.x;
        // Time enters as one and two whole turns here, and as one period of grain below, so
        // picture 16 would equal picture 0. Subtracting it makes the waves climb.
        const float sway =
            0.3f * std::sin(turn * (0.8f * height - time)) + 0.14f * std::sin(turn * (1.7f * height - 2 * time));
        const float tongues = grain({0.5f + across * 0.15f, height * 0.4f - time});
        // Opens to full over the lowest sixth, then narrows to the tip. The 0.01 keeps the divisor
        // below from reaching zero.
        const float wide = 0.75f * std::sqrt(std::min(height * 6, 1.f)) * std::pow(1 - height, 0.8f) + 0.01f;
        const float heat = 1 - std::abs(across - sway * height) / wide - 1.4f * height * (1 - tongues);
        Colour c = heat < 0.4f ? mix(faint, bright, heat / 0.4f) : mix(bright, hot, std::min((heat - 0.4f) * 2, 1.f));
        // Opaque from a heat of 0.4, and faded over the upper quarter so that the picture's edge
        // doesn't cut it off.
        c.a = smooth_step(heat * 2.5f) * smooth_step((1 - height) * 4);
        return c;
    });
}

// --- trees, with their foot a little above the lower edge ---

namespace {

// The 0.22 leaves room for the shadows of the trees, which reach 0.2 below the foot.
float foot_of(const Terrain& t) { return -t.size.y / 2 + 0.22f; }

void leaf_cloud(Easel& easel, const Terrain& t, Vec2 middle, Vec2 half, Colour lit, Colour dark) {
    // The box is larger than half because the grain moves the outline: leaves of 0.2 push it out
    // to 1.12.
    easel.fill(middle, half * 1.15f, [&](Vec2 p) {
        const Vec2 from{(p.x - middle.x) / half.x, (p.y - middle.y) / half.y};
        const float leaves = t.grain_at(p, 1.4f), away = std::hypot(from.x, from.y) + 0.4f * (leaves - 0.5f);
        Colour c = mix(lit, dark, smooth_step(0.5f + 0.5f * (from.x * 0.6f - from.y * 0.9f)));
        c = mix(c, leaves > 0.5f ? mix(lit, white, 0.15f) : dark, std::abs(leaves - 0.5f) * 1.1f);
        c.a *= easel.covered((away - 1) * half.y);
        return c;
    });
}

}  // namespace

void paint_pine(Easel& easel, const Terrain& t) {
    const auto& [lit, dark, bark, snow] = t.colours;
    const float foot = foot_of(t), high = t.size.y - 0.2f, half = t.size.x * 0.42f;
    easel.shadow({0.08f, foot}, {half * 1.1f, 0.2f}, 0.5f);
    easel.stroke({0, foot}, {0, foot + high * 0.3f}, 0.1f, 0.08f, bark);
    constexpr int tiers = 5;
    for (int tier = 0; tier < tiers; ++tier) {
        // Tiers go from below upwards, so that upper ones lap over lower ones: the first spans
        // 0.12 to 0.48 of high, and the next starts at 0.29.
        const float low = foot + high * (0.12f + 0.17f * tier), top = low + high * (0.36f - 0.02f * tier);
        const float wide = half * (1 - 0.17f * tier);
        // The extra 0.06 makes room for the hem, which hangs up to 0.05 under low in the middle.
        easel.fill({0, (low + top) / 2}, {wide, (top - low) / 2 + 0.06f}, [&](Vec2 p) {
            const float up = (p.y - low) / (top - low), needles = t.grain_at({p.x * 1.5f, p.y * 0.6f}, 1.3f);
            const float reach = wide * (1 - up) * (0.86f + 0.3f * needles),
                        hem = low + 0.1f * (std::abs(p.x) / wide) - 0.05f - p.y;
            Colour c = mix(lit, dark, smooth_step(0.45f + 0.62f * p.x / wide));
            c = mix(c, dark, 0.55f * smooth_step(1 - up * 3) + 0.25f * (needles - 0.5f));
            // Halfway up a tier, needles of 0.5 get the full snow on the middle line but none
            // halfway to the right.
            c = mix(c, snow, snow.a * smooth_step((up * 1.4f + needles - 0.95f - 0.6f * p.x / wide) * 4));
            c.a = easel.covered(std::max(std::abs(p.x) - reach, hem + 0.05f * needles));
            return c;
        });
    }
}

void paint_leafy_tree(Easel& easel, const Terrain& t) {
    const auto& [lit, dark, bark, _] = t.colours;
    const float foot = foot_of(t), high = t.size.y - 0.2f, half = t.size.x * 0.4f;
    easel.shadow({0.08f, foot}, {half * 1.1f, 0.2f}, 0.5f);
    easel.stroke({0, foot}, {0, foot + high * 0.5f}, 0.15f, 0.1f, bark);
    easel.stroke({-0.035f, foot}, {-0.03f, foot + high * 0.5f}, 0.04f, 0.03f, mix(bark, white, 0.25f));
    const float crown = foot + high * 0.62f;
    // The side clouds come first and are duller, the right one more so, as light comes from the
    // left. The brightest goes over both.
    leaf_cloud(easel, t, {half * 0.42f, crown - high * 0.08f}, {half * 0.62f, high * 0.2f}, mix(lit, dark, 0.55f),
               dark);
    leaf_cloud(easel, t, {-half * 0.42f, crown - high * 0.06f}, {half * 0.62f, high * 0.21f}, mix(lit, dark, 0.3f),
               dark);
    leaf_cloud(easel, t, {0, crown + high * 0.08f}, {half * 0.78f, high * 0.27f}, lit, dark);
}

void paint_dead_tree(Easel& easel, const Terrain& t) {
    const auto& [light, bark, glow, _] = t.colours;
    const float foot = foot_of(t), high = t.size.y - 0.25f;
    easel.shadow({0.08f, foot}, {t.size.x * 0.4f, 0.2f}, 0.5f);
    // A std::function gives the lambda a name to call itself by. Left counts the forks still to
    // come: 3 makes 1 + 2 + 4 + 8 = 15 limbs.
    const std::function<void(Vec2, float, float, float, int)> grow = [&](Vec2 from, float turn, float length,
                                                                         float width, int left) {
        const Vec2 to = from + Vec2{std::sin(turn), std::cos(turn)} * length;
        easel.stroke(from, to, width, width * 0.65f, bark);
        easel.stroke(from - Vec2{width * 0.2f, 0}, to - Vec2{width * 0.15f, 0}, width * 0.3f, width * 0.15f, light);
        if (left == 0) return;
        const float bend = 0.35f + 0.4f * t.chance(left * 3 + int(turn * 5));
        grow(to, turn - bend, length * 0.66f, width * 0.62f, left - 1);
        grow(to, turn + bend * 0.9f, length * 0.6f, width * 0.58f, left - 1);
    };
    // Along the longer side the lengths add up to 0.42 * (1 + 0.66 + 0.44 + 0.29), about 1, so the
    // limbs stay within high; one more fork could outgrow it.
    grow({0, foot}, 0.1f * (t.chance(0) - 0.5f), high * 0.42f, 0.15f, 3);
    if (glow.a > 0)
        for (int i = 0; i < 5; ++i) {
            // The spots climb from 0.06 to 0.34 of high, below the trunk's end at 0.42.
            const Vec2 at{0.04f * (t.chance(i) - 0.5f), foot + high * (0.06f + 0.07f * i)};
            easel.ball(at, {0.02f, 0.03f}, glow, glow);
        }
}
