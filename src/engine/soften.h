// What lies beneath a window: out of focus, grey, and in the colours of a shade.
#pragma once

#include "engine/surface.h"

struct Shade {
    Colour top, bottom;
    friend bool operator==(const Shade&, const Shade&) = default;
};

inline int soft_reach(int height) { return height / 20; }  // how far a pixel is still seen in the others
// Both are as large as the screen.
void soften(SDL_Renderer* renderer, SDL_Texture* picture, SDL_Texture* softened, const Shade& shade);
