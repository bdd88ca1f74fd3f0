/*
 * Paints a landscape from back to front onto one surface: sky, sun and stars, then four rows of
 * hills with signs standing on the middle two, and darkened edges over it all. One Chance, seeded
 * by the view's name, is handed from step to step and supplies the random numbers, so a draw added
 * or left out changes what is drawn after it. ridge() gives heights as shares, which paint_hills()
 * turns into pixel rows, counted downwards.
 */
#include "engine/landscape.h"

#include <numbers>
#include <random>

#include "engine/pixels.h"
#include "engine/signs.h"

namespace {

constexpr int rows = 4;  // hills behind each other

class Chance {
public:
    explicit Chance(const std::string& name) : random_(std::uint32_t(std::hash<std::string>()(name))) {}
    // Both ends can come up: the 16 bits give a share from 0 to 1 inclusive.
    float between(float low, float high) { return low + (high - low) * float(random_() & 0xFFFF) / 0xFFFF; }

private:
    std::mt19937 random_;
};

float smooth(float share) {
    share = std::clamp(share, 0.f, 1.f);
    return share * share * (3 - 2 * share);
}

// The heights of one row of hills from left to right, from 0 to about 1.
std::vector<float> ridge(Landscape::Shape shape, int width, float nearness, Chance& chance) {
    constexpr float turn = 2 * std::numbers::pi_v<float>;
    struct Wave {
        // `length` counts the waves across the whole width, so a larger one gives narrower hills;
        // `start` is a share of one wave.
        float length, start, height;
    };
    std::vector<Wave> waves;
    const int count = shape == Landscape::peaks || shape == Landscape::cave ? 6 : 3;
    for (int i = 0; i < count; ++i)
        waves.push_back({(1.1f + 0.5f * nearness) * float(std::pow(1.85, i)) * chance.between(0.85f, 1.15f),
                         chance.between(0, 1), float(std::pow(0.52, i))});
    std::vector<float> heights(width);
    for (int x = 0; x < width; ++x) {
        float height = 0;
        for (const Wave& wave : waves) {
            const float at = wave.length * x / width + wave.start, swing = std::sin(turn * at);
            if (count > 3) {
                // Goes from -1 where `at` is whole up to 1 halfway between.
                height += wave.height * (1 - 2 * std::abs(2 * (at - std::floor(at)) - 1));  // straight slopes
            } else if (shape == Landscape::dunes) {
                height += wave.height * std::sin(turn * at + 0.9f * swing);  // steeper to one side
            } else {
                height += wave.height * swing;
            }
        }
        // Three waves add up to 1.79 at most, times 0.28 about 0.5, which gives 0 to 1. Six reach
        // 2.04 and can go past either end by 0.07.
        heights[x] = 0.5f + height * 0.28f;
    }
    return heights;
}

struct Sun {
    Vec2 place;
    // The reach of the glow in pixels. The disc is full up to 0.075 of it and ends at 0.1: with a
    // picture 720 high, at 33 and 45 pixels.
    float size;
};

void paint_sky(SDL_Surface& all, const Landscape& view, const Sun& sun, Chance& chance) {
    const float horizon = all.h * 0.62f;
    const Colour disc = mix(view.light, white, 0.6f * view.light.r);
    // Red up to a third gives no disc, from two thirds on a full one.
    const float bright = smooth(view.light.r * 3 - 1);  // a dim light has no sun
    paint_over(all, {0, 0, all.w, all.h}, [&](float x, float y) {
        Colour c = mix(view.sky, view.light, 0.5f * smooth(y / horizon));
        const float away = std::hypot(x - sun.place.x, y - sun.place.y) / sun.size;
        c = mix(c, view.light, 0.85f * std::exp(-2.2f * away));
        return mix(c, disc, bright * smooth((0.1f - away) * 40));
    });
    if (view.sky.r + view.sky.g + view.sky.b > 0.75f) return;
    constexpr int too_low = 200;  // such a view is shown larger than it is, and stars would be snowflakes
    for (int i = 0; i < 70; ++i) {
        const Vec2 at{chance.between(0, float(all.w)), chance.between(0, horizon * 0.7f)};
        const float size = chance.between(0.4f, 1.5f);
        // Skipped after the draws, not before, so that the hills of a small picture get the same
        // random numbers as those of a large one.
        if (all.h <= too_low) continue;
        paint_over(all, {int(at.x) - 3, int(at.y) - 3, 7, 7}, [&](float x, float y) {
            return Colour{1, 1, 1, 0.7f * std::clamp(size - std::hypot(x - at.x, y - at.y) + 0.3f, 0.f, 1.f)};
        });
    }
}

// Small ones far away, larger ones in front.
void set_signs(SDL_Surface& all, const Landscape& view, const std::vector<float>& tops, float nearness, Colour colour,
               Chance& chance) {
    const std::vector<std::string> signs = each_sign(view.signs);
    if (signs.empty()) return;
    const float size = all.h * (0.05f + 0.11f * nearness);
    for (float x = chance.between(0.2f, 2) * size; x < all.w - size; x += size * chance.between(0.8f, 4.5f)) {
        // The 0.01 keeps the index inside: with three signs the highest draw is 2.99, which gives
        // 2.
        const std::string& sign = signs[int(chance.between(0, signs.size() - 0.01f))];
        const float side = size * chance.between(0.75f, 1.2f);
        const Surface shape = draw_sign(sign, {side, side}, white, white);
        if (!shape) continue;
        lay_over(all, silhouette(*shape, colour).get(), {x, tops[int(x)] + side * 0.08f - shape->h / 2.f});
    }
}

void paint_hills(SDL_Surface& all, const Landscape& view, const Sun& sun, Chance& chance) {
    // Indexed by the shape's number, so the order has to follow Landscape::Shape.
    const float steepness[] = {0.26f, 0.42f, 0.2f, 0.07f, 0.34f};
    for (int row = 0; row < rows; ++row) {
        const float nearness = row / (rows - 1.f);
        std::vector<float> tops = ridge(view.shape, all.w, nearness, chance);
        const float base = all.h * (0.63f + 0.27f * nearness), most = all.h * steepness[view.shape];
        // Subtracted, as rows count downwards. The front row rises to 55 percent of what the
        // farthest does.
        for (float& top : tops) top = base - top * most * (1 - 0.45f * nearness);
        Colour colour = mix(view.far, view.near, nearness);
        colour = mix(colour, view.light, 0.3f * (1 - nearness) * (1 - nearness));  // the air between
        // Set before the row's own hill is painted, which then covers their lower edge.
        if (row == 1 || row == 2) set_signs(all, view, tops, nearness, mix(colour, view.near, 0.55f), chance);
        // The smallest row is the highest point; one more above it leaves room for the soft edge.
        const int highest = int(*std::ranges::min_element(tops));
        paint_over(all, {0, highest - 1, all.w, all.h}, [&](float x, float y) {
            const float below = y - tops[int(x)], edge = below / (all.h * 0.05f);
            if (below < -1) return nothing;
            Colour c = mix(colour, view.near, 0.55f * smooth(below / (all.h * 0.3f)));
            if (edge < 2) {  // the upper edge is lit, most near the sun
                const float away = (x - sun.place.x) / (all.w * 0.3f);
                // The light fades out over a tenth of the picture's height, and is halved at 0.3
                // of the width from the sun.
                c = mix(c, view.light, (0.4f - 0.25f * nearness) * (1 - edge / 2) * (1 - edge / 2) / (1 + away * away));
            }
            // Spreads the edge over one pixel: half covered at the ridge itself, full from half a
            // pixel below.
            c.a = std::clamp(below + 0.5f, 0.f, 1.f);
            return c;
        });
    }
}

void darken_edges(SDL_Surface& all) {
    paint_over(all, {0, 0, all.w, all.h}, [&](float x, float y) {
        const float away = std::hypot((x / all.w - 0.5f) * 1.5f, (y / all.h - 0.48f) * 1.6f);
        // Begins at 0.42 from the centre and would be full at 1.17; a lower corner, at 1.12, gets
        // 0.71 of the 0.72.
        return Colour{0.02f, 0.01f, 0.05f, 0.72f * smooth((away - 0.42f) / 0.75f)};
    });
}

}  // namespace

Landscape by_moonlight(Landscape view) {
    for (Colour* colour : {&view.sky, &view.far, &view.near}) *colour = mix(*colour, rgb(0x0c1030), 0.68f);
    // Three quarters of the new light bring red to between 0.42 and 0.67, enough for paint_sky()
    // to show a disc.
    view.light = mix(view.light, rgb(0x8fa4e8), 0.75f);
    return view;
}

Surface paint_landscape(const Landscape& view, int width, int height) {
    Surface all = make_surface(width, height);
    if (!all) return all;
    Chance chance(view.name);
    // The first draws, taken from left to right as braces guarantee. The place is a share of the
    // size, so it fits pictures of any size.
    const Sun sun{{width * chance.between(0.3f, 0.7f), height * chance.between(0.36f, 0.5f)}, height * 0.62f};
    paint_sky(*all, view, sun, chance);
    paint_hills(*all, view, sun, chance);
    darken_edges(*all);
    return all;
}
