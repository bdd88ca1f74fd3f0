// For painting ground and what stands on it: shapes, strokes and grain, measured in widths of a cell.
#pragma once

#include "engine/pixels.h"

// From 0 to 1, and the same again after every whole step along either axis.
float grain(Vec2 at);

inline float smooth_step(float share) {
    share = std::clamp(share, 0.f, 1.f);
    return share * share * (3 - 2 * share);
}

class Easel {
public:
    // Its middle is at 0 0, and y goes up.
    Easel(SDL_Surface& surface, Vec2 size) : size(size), detail(surface.w / size.x), surface_(surface) {}

    const Vec2 size;
    const float detail;  // pixels to a cell's width

    template <class Shade>
    void fill(Shade shade) {
        fill({}, size * 0.5f, shade);
    }
    template <class Shade>
    void fill(Vec2 middle, Vec2 half, Shade shade) {
        const Vec2 left_top = pixel_at({middle.x - half.x, middle.y + half.y});
        const SDL_Rect place{int(left_top.x) - 1, int(left_top.y) - 1, int(2 * half.x * detail) + 3,
                             int(2 * half.y * detail) + 3};
        paint_over(surface_, place, [&](float x, float y) {
            return shade(Vec2{x / detail - size.x / 2, size.y / 2 - y / detail});
        });
    }
    // How much of a pixel is covered, by how far it lies outside of an edge.
    float covered(float outside) const { return std::clamp(0.5f - outside * detail, 0.f, 1.f); }

    // Lit from the upper left: its colours are those of the lit and of the dark side.
    void ball(Vec2 middle, Vec2 half, Colour lit, Colour dark);
    void stroke(Vec2 from, Vec2 to, float from_width, float to_width, Colour colour);
    void patch(std::span<const Vec2> corners, Colour top, Colour low);  // a shape without hollows, against the clock
    void shadow(Vec2 middle, Vec2 half, float strength);

private:
    Vec2 pixel_at(Vec2 p) const { return {(p.x + size.x / 2) * detail, (size.y / 2 - p.y) * detail}; }

    SDL_Surface& surface_;
};
