// Finds the image behind a picture's name: first among the game's own files, then in the downloaded bundle.
#pragma once

#include <functional>
#include <string>

#include "engine/surface.h"

// Set by whoever holds the bundle; an empty answer is no picture.
extern std::function<std::string(const std::string& name)> bundle_picture_bytes;

std::string picture_bytes(const std::string& name);
Surface read_picture(const std::string& name);  // none when there is none, or none that can be shown

// The image in the bytes of a PNG or WebP file.
Surface decode_picture(const std::string& bytes);
