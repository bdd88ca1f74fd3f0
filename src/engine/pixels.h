// Painting into surfaces, pixel by pixel.
#pragma once

#include "engine/surface.h"

inline constexpr Colour nothing{0, 0, 0, 0};

constexpr Colour rgb(std::uint32_t hex, float opacity = 1) {
    return {float(hex >> 16 & 255) / 255, float(hex >> 8 & 255) / 255, float(hex & 255) / 255, opacity};
}

inline Colour mix(Colour a, Colour b, float share) {
    auto part = [&](float x, float y) { return x + (y - x) * share; };
    return {part(a.r, b.r), part(a.g, b.g), part(a.b, b.b), part(a.a, b.a)};
}

// Lays one colour over another.
inline Colour over(Colour above, Colour below, float coverage = 1) {
    const float a = above.a * coverage, all = a + below.a * (1 - a);
    if (all <= 0) return nothing;
    auto part = [&](float x, float y) { return (x * a + y * below.a * (1 - a)) / all; };
    return {part(above.r, below.r), part(above.g, below.g), part(above.b, below.b), all};
}

inline SDL_Color* row_of(SDL_Surface& surface, int y) {
    return reinterpret_cast<SDL_Color*>(static_cast<std::uint8_t*>(surface.pixels) + y * surface.pitch);
}

inline Colour colour_of(SDL_Color p) { return {p.r / 255.f, p.g / 255.f, p.b / 255.f, p.a / 255.f}; }

// In no order, and side by side where there are many pixels: a player notices the time that a whole screen takes.
void each_row(const SDL_Rect& place, const std::function<void(int y)>& paint);

// Gives every pixel the colour that `shade(x, y)` has at its middle, over what is there.
template <class Shade>
void paint_over(SDL_Surface& surface, SDL_Rect place, Shade shade) {
    const SDL_Rect whole{0, 0, surface.w, surface.h};
    if (!SDL_IntersectRect(&place, &whole, &place)) return;
    each_row(place, [&](int y) {
        SDL_Color* row = row_of(surface, y);
        for (int x = place.x; x < place.x + place.w; ++x)
            if (const Colour above = shade(x + 0.5f, y + 0.5f); above.a > 0)
                row[x] = pixel(over(above, colour_of(row[x])));
    });
}

// While pictures are laid on each other or stretched, colours are summed up by their share: a pixel that can be seen
// through is darker by what it lets through. In the end each gets its own colour back.
void begin_sums(SDL_Surface& surface);
enum class Seen { nothing, partly, solid };  // what such a picture shows
Seen finish_sums(SDL_Surface& surface);

// Around a point; what reaches over the border is left out.
void lay_over(SDL_Surface& below, SDL_Surface* above, Vec2 middle, Colour tint = white);

// Without the empty rows and columns around it; none when nothing is on it.
Surface cut_to_ink(Surface surface);

// How far a point is outside a box with round corners; below zero it is inside.
inline float outside(Vec2 point, Vec2 half, float radius) {
    const float x = std::abs(point.x) - half.x + radius, y = std::abs(point.y) - half.y + radius;
    return std::hypot(std::max(x, 0.f), std::max(y, 0.f)) + std::min(std::max(x, y), 0.f) - radius;
}

inline void make_grey(SDL_Surface& surface) {
    for (int y = 0; y < surface.h; ++y) {
        auto* pixel = static_cast<std::uint8_t*>(surface.pixels) + y * surface.pitch;
        for (int x = 0; x < surface.w; ++x, pixel += 4)
            pixel[0] = pixel[1] = pixel[2] = std::uint8_t((pixel[0] * 3 + pixel[1] * 6 + pixel[2]) / 10);
    }
}
