// Finds the image behind a picture's name: first among the game's own files, then in the downloaded bundle.
#pragma once

#include "engine/picture.h"
#include "engine/surface.h"

// Set by whoever holds the bundle; an empty answer is no picture.
extern std::function<std::string(const std::string& name)> bundle_picture_bytes;

Surface read_picture(const std::string& name);  // none when there is none, or none that can be shown
Vec2 native_size(Picture picture);              // in pixels; 0 x 0 until there is art for it

// The image in a PNG file's bytes.
Surface decode_picture(const std::string& bytes);
