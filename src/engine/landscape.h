// Views behind screens and maps: a sky with its light, hills one behind the other, and what stands on them.
#pragma once

#include "engine/surface.h"

struct Landscape {
    enum Shape { hills, peaks, dunes, plain, cave } shape = hills;
    Colour sky, light, far, near;  // the sky above and where its light stands, the hills at the back and in front
    std::string signs;             // stand on the hills as dark shapes
    std::string name;              // of which chance makes its own hills
};

Landscape by_moonlight(Landscape view);
Surface paint_landscape(const Landscape& view, int width, int height);
