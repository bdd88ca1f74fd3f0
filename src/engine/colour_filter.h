// Changes the colours of all that is drawn, for eyes that see some of them alike.
#pragma once

#include <array>

#include "engine/surface.h"

// How much red, green and blue make each part of the new colour.
struct ColourMatrix {
    std::array<std::array<float, 3>, 3> rows{{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}};

    friend bool operator==(const ColourMatrix&, const ColourMatrix&) = default;
    ColourMatrix blended(float share) const;  // 0 changes nothing
    Colour operator()(Colour colour) const;
};

inline ColourMatrix colour_filter;
inline bool filters_colours() { return colour_filter != ColourMatrix(); }

// Pictures are filtered on their way to the graphics card, once, so that a frame costs the same with a filter.
Sdl<SDL_Texture> make_texture(SDL_Renderer* renderer, const Surface& picture);

// The card tints a picture channel by channel, but a filter mixes them: then a tint's hue goes into the picture before.
struct Tint {
    Colour in_picture = white, on_card;
};
Tint split_tint(Colour tint);
void dye(SDL_Surface& picture, Colour hue);
