/*
 * Paints, crops and blends surfaces pixel by pixel, sharing the rows of large areas among threads.
 * Pictures to be summed go through begin_sums first and finish_sums last, which multiply the
 * colours by their alpha and divide them again.
 */
#include "engine/pixels.h"

#include <thread>

void each_row(const SDL_Rect& place, const std::function<void(int y)>& paint) {
    constexpr int worth_a_thread = 1 << 15;  // pixels
    static const int cores = std::max(int(std::thread::hardware_concurrency()), 1);
    // 200 by 100 pixels give 0, raised to 1, so the caller paints alone; 1920 by 1080 give 63, cut
    // to the number of cores.
    const int painters = std::clamp(place.w * place.h / worth_a_thread, 1, cores);
    const auto paint_share = [&](int first) {
        // With 4 painters the second takes rows 1, 5, 9 and so on. No two share a row, but paint
        // itself runs on several threads at once.
        for (int y = first; y < place.h; y += painters) paint(place.y + y);
    };
    // These join when they are destroyed, so all rows are done on return.
    std::vector<std::jthread> others;
    for (int first = 1; first < painters; ++first) others.emplace_back(paint_share, first);
    paint_share(0);
}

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
    // Otherwise the blit would blend with the new surface instead of copying colour and alpha as
    // they are.
    SDL_SetSurfaceBlendMode(surface.get(), SDL_BLENDMODE_NONE);
    SDL_BlitSurface(surface.get(), &ink, cut.get(), nullptr);
    return cut;
}

void begin_sums(SDL_Surface& surface) {
    for (int y = 0; y < surface.h; ++y)
        for (SDL_Color* p = row_of(surface, y); p < row_of(surface, y) + surface.w; ++p) {
            const auto shared = [&](Uint8 part) { return Uint8((part * p->a + 127) / 255); };
            *p = {shared(p->r), shared(p->g), shared(p->b), p->a};
        }
}

Seen finish_sums(SDL_Surface& surface) {
    constexpr int nearly_solid = 240;  // each picture that is laid on another rounds down
    bool any = false, all = true;
    for (int y = 0; y < surface.h; ++y)
        for (SDL_Color* p = row_of(surface, y); p < row_of(surface, y) + surface.w; ++p) {
            any = any || p->a > 0;
            if (p->a >= nearly_solid) continue;
            all = false;
            if (p->a == 0) continue;
            // Undoes the sharing: 200 at alpha 128 was stored as 100 and returns as 199. The limit
            // catches sums above their alpha.
            const auto whole = [&](Uint8 part) { return Uint8(std::min(part * 255 / p->a, 255)); };
            *p = {whole(p->r), whole(p->g), whole(p->b), p->a};
        }
    return all ? Seen::solid : any ? Seen::partly : Seen::nothing;
}
