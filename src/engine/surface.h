// Pixels in memory and on the graphics card, freed with their owner. For the drawing's own files.
#pragma once

#include <SDL.h>

#include <memory>

#include "engine/geometry.h"

struct SdlEnd {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
    void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
    void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
    void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
};
template <class T>
using Sdl = std::unique_ptr<T, SdlEnd>;
using Surface = Sdl<SDL_Surface>;

inline SDL_Color pixel(Colour c) {
    auto byte = [](float part) { return Uint8(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); };
    return {byte(c.r), byte(c.g), byte(c.b), byte(c.a)};
}

// What takes long to paint shows its ground until another thread has painted the whole.
struct Painted {
    Surface surface;
    std::function<Surface()> whole = {};  // none: the surface is
};

// Four bytes a pixel: red, green, blue, opacity.
inline Surface make_surface(int width, int height) {
    return Surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
}

// To draw on.
inline Sdl<SDL_Texture> make_target(SDL_Renderer* renderer, int width, int height) {
    return Sdl<SDL_Texture>(
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_TARGET, width, height));
}
