#include "engine/soften.h"

#include "engine/colour_filter.h"
#include "engine/pixels.h"

static void copy(SDL_Renderer* renderer, SDL_Texture* from, SDL_Texture* to) {
    SDL_SetRenderTarget(renderer, to);
    SDL_RenderCopy(renderer, from, nullptr, nullptr);
}

// Graphics cards tint a picture, but don't mix its colours. So small a one is quickly read.
static void cast_shade(SDL_Renderer* renderer, SDL_Texture* picture, SDL_Texture* shaded, const Shade& shade) {
    int width = 0, height = 0;
    SDL_QueryTexture(picture, nullptr, nullptr, &width, &height);
    const Surface seen = make_surface(width, height);
    SDL_SetRenderTarget(renderer, picture);
    SDL_RenderReadPixels(renderer, nullptr, seen->format->format, seen->pixels, seen->pitch);
    make_grey(*seen);
    const Colour top = colour_filter(shade.top), bottom = colour_filter(shade.bottom);
    paint_over(*seen, {0, 0, width, height}, [&](float, float y) { return mix(top, bottom, y / float(height)); });
    copy(renderer, Sdl<SDL_Texture>(SDL_CreateTextureFromSurface(renderer, seen.get())).get(), shaded);
}

// Halved until little is left of it, and doubled again: each step smooths the last one's pixels.
void soften(SDL_Renderer* renderer, SDL_Texture* picture, SDL_Texture* softened, const Shade& shade) {
    constexpr int little = 120;
    int width = 0, height = 0;
    SDL_QueryTexture(picture, nullptr, nullptr, &width, &height);
    if (height <= little) return cast_shade(renderer, picture, softened, shade);
    const Sdl<SDL_Texture> half = make_target(renderer, std::max(width / 2, 1), height / 2);
    copy(renderer, picture, half.get());
    soften(renderer, half.get(), half.get(), shade);
    copy(renderer, half.get(), softened);
}
