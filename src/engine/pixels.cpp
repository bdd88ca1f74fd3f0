#include "engine/pixels.h"

void lay_over(SDL_Surface& below, SDL_Surface* above, Vec2 middle, Colour tint) {
    if (!above) return;
    const int left = int(std::lround(middle.x - above->w / 2.f)), top = int(std::lround(middle.y - above->h / 2.f));
    paint_over(below, {left, top, above->w, above->h}, [&](float x, float y) {
        const Colour c = colour_of(row_of(*above, int(y) - top)[int(x) - left]);
        return Colour{c.r * tint.r, c.g * tint.g, c.b * tint.b, c.a * tint.a};
    });
}

Surface cut_to_ink(Surface surface) {
    if (!surface) return nullptr;
    int left = surface->w, right = -1, top = surface->h, bottom = -1;
    for (int y = 0; y < surface->h; ++y)
        for (int x = 0; x < surface->w; ++x) {
            constexpr int visible = 24;
            if (row_of(*surface, y)[x].a < visible) continue;
            left = std::min(left, x), right = std::max(right, x);
            top = std::min(top, y), bottom = std::max(bottom, y);
        }
    if (right < 0) return nullptr;
    SDL_Rect ink{left, top, right - left + 1, bottom - top + 1};
    Surface cut = make_surface(ink.w, ink.h);
    SDL_SetSurfaceBlendMode(surface.get(), SDL_BLENDMODE_NONE);
    SDL_BlitSurface(surface.get(), &ink, cut.get(), nullptr);
    return cut;
}
