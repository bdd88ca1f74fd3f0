// Fog over a ground: thick over its tiles, gone where there are none, and soft between.
#pragma once

#include "engine/ground.h"
#include "engine/surface.h"

constexpr double fog_lifts = 0.35;                 // seconds
using Lifting = std::unordered_map<Cell, double>;  // since when there is none

struct Mist {
    const Ground& ground;
    const Tiles& tiles;
    const Lifting& lifting;
    SDL_Surface& billows;  // its picture, which repeats itself
    float detail;          // pixels to a point of the ground

    // Over a part of the whole, whose upper left corner is that pixel. Colours are summed up by their share.
    void lay(SDL_Surface& below, SDL_Point corner) const;

private:
    float thickness_of(Cell at) const;
    std::vector<int> thickness_at_corners(SDL_Point corner, int columns, int rows) const;
};
