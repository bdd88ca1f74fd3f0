/*
 * Applies the colour filter to pictures before they become textures, and splits tints so that they
 * still come out right under it. With a filter on, the hue from split_tint has to be dyed into the
 * picture before make_texture filters it; the brightness and opacity are left for the card.
 */
#include "engine/colour_filter.h"

#include "engine/pixels.h"

// Starts from the matrix that changes nothing: an entry of 0.5 on the diagonal becomes 0.75 at
// share 0.5.
ColourMatrix ColourMatrix::blended(float share) const {
    ColourMatrix mixed;
    for (int i = 0; i < 3; ++i)
        for (int k = 0; k < 3; ++k) mixed.rows[i][k] += (rows[i][k] - mixed.rows[i][k]) * share;
    return mixed;
}

Colour ColourMatrix::operator()(Colour c) const {
    const auto part = [&](const std::array<float, 3>& row) {
        return std::clamp(row[0] * c.r + row[1] * c.g + row[2] * c.b, 0.f, 1.f);
    };
    return {part(rows[0]), part(rows[1]), part(rows[2]), c.a};
}

template <class Change>
static void change_colours(SDL_Surface& picture, Change change) {
    for (int y = 0; y < picture.h; ++y)
        for (SDL_Color* p = row_of(picture, y); p < row_of(picture, y) + picture.w; ++p)
            if (p->a > 0) *p = pixel(change(colour_of(*p)));
}

// A new texture often lies where one was that has gone: its number tells them apart.
static Sdl<SDL_Texture> numbered_texture(SDL_Renderer* renderer, const Surface& picture) {
    static std::uintptr_t made = 0;
    Sdl<SDL_Texture> texture(SDL_CreateTextureFromSurface(renderer, picture.get()));
    if (texture) SDL_SetTextureUserData(texture.get(), reinterpret_cast<void*>(++made));
    return texture;
}

Sdl<SDL_Texture> make_texture(SDL_Renderer* renderer, const Surface& picture) {
    if (!filters_colours()) return numbered_texture(renderer, picture);
    Surface filtered(SDL_ConvertSurfaceFormat(picture.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!filtered) return nullptr;
    // RGBA32 has the byte order of SDL_Color, through which the pixels are read.
    change_colours(*filtered, colour_filter);
    filtered.reset(SDL_ConvertSurface(filtered.get(), picture->format, 0));  // one without opacity is drawn faster
    return numbered_texture(renderer, filtered);
}

Tint split_tint(Colour tint) {
    const float light = std::max({tint.r, tint.g, tint.b});
    const bool grey = tint.r == light && tint.g == light && tint.b == light;
    // Black counts as grey, so light isn't 0 in the division below. A tint of 0.5, 0.25, 0 gives
    // the hue 1, 0.5, 0 and 0.5 in each channel for the card.
    if (grey || !filters_colours()) return {white, tint};
    return {{tint.r / light, tint.g / light, tint.b / light}, {light, light, light, tint.a}};
}

void dye(SDL_Surface& picture, Colour hue) {
    if (hue == white) return;
    change_colours(picture, [&](Colour c) { return Colour{c.r * hue.r, c.g * hue.g, c.b * hue.b, c.a}; });
}
