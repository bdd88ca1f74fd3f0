// What the interface wears: panels, buttons, fields and frames.
#pragma once

#include "engine/surface.h"

struct Skin {
    Colour top, bottom;               // of the inside
    Colour edge{0, 0, 0, 0};          // of the line around it
    float radius = 12;                // of the corners
    float line = 2;                   // width of the edge
    float shine = 0;                  // of a light line inside the upper edge
    float shadow = 0;                 // how far it falls around
    Colour cast{0, 0, 0.02f, 0.45f};  // the shadow's colour, or a glow's
    bool round = false;               // its corners are half circles
    bool shades_all = false;          // that lies beneath, all over the screen
    bool turning = false;             // a share of it reaches round like a clock's hand, not from the left
};

// None: that picture is no part of the interface.
const Skin* skin_of(const std::string& picture_name);

// Its shadow lies around that size, in points.
Surface paint_skin(const Skin& skin, Vec2 size, float detail);
