// What the interface wears: panels, buttons, fields and frames, and tidy cards for all pictures that have no art yet.
#pragma once

#include "engine/geometry.h"
#include "engine/surface.h"

struct Skin {
    Colour top, bottom;       // of the inside
    Colour edge{0, 0, 0, 0};  // of the line around it
    float radius = 12;        // of the corners
    float line = 2;           // width of the edge
    float shine = 0;          // of a light line inside the upper edge
    float shadow = 0;         // how far it falls around
    bool round = false;       // never longer than high
    bool labelled = false;    // carries the picture's name
    std::string sign{};       // drawn on it, in its own colour
    Colour ink{1, 1, 1, 1};
};

// Pictures that are a sign until there is art, by their names: "Class_1 Class_small_1": "⚔ #ff9a7a". A third word,
// "card", puts it on a card. "Class_*" is every picture whose name goes on after that without a further "_".
void read_signs(const std::string& json_file);

// None: that picture shows nothing.
const Skin* skin_of(const std::string& picture_name);

// Drawn small; the middle is stretched to the wanted size. `border` pixels on each side keep theirs.
struct PaintedSkin {
    Surface surface;
    int border;
};
PaintedSkin paint_skin(const Skin& skin, float detail);

// "b_fire_knight_2" reads "fire knight 2", unless the texts hold a "name_fire_knight_2".
std::string short_name(const std::string& picture_name);
