// Shapes of beings and things: the characters of a font that holds a thousand of them.
#pragma once

#include <string>
#include <vector>

#include "engine/surface.h"

// True when nothing else is in it but spaces: such a text is centred by its ink.
bool is_sign(std::string_view text);
std::vector<std::string> each_sign(std::string_view text);
char32_t code_of(std::string_view character);

std::string signs_font_file();

// As large as it fits into that many pixels, cut to its ink, shaded from top to bottom. None if no font has it.
Surface draw_sign(const std::string& sign, Vec2 room, Colour top, Colour bottom);

// The same all filled, also where only its outline is drawn.
Surface silhouette(SDL_Surface& shape, Colour colour);
