// Painted beings and things. The bundle brings each painting once, and for every picture a line that tells what part of
// which painting shows it: "portraits_elves_archer at=46,21,48 hue=40". What has no face is cut to its ink.
#pragma once

#include <string>

#include "engine/paintings.h"

// How a picture's colours differ from those of the painting.
struct Dye {
    float hue = 0, strength = 1, light = 1;  // degrees, then shares
    bool skin = true;                        // false: skin, leather and hair stay as they are
    Colour tint = white;                     // of a light that falls on it

    Colour operator()(Colour painted) const;
};

struct Portrait {
    Painting packed;
    std::shared_ptr<SDL_Surface> painting;  // once it is unpacked
    Vec2 face;  // its middle, and how much around it a small card shows; in pixels, before that in percent of the width
    float reach = 0;
    float turn = 0;  // clockwise, in degrees
    bool mirrored = false;
    Dye dye;
    Colour nimbus{0, 0, 0, 0};  // light around the head
    bool crested = false;       // keeps the small sign above, which tells it from its like
    std::optional<Cut> cut;

    bool painted() const { return packed.valid(); }
    bool unpack();  // in any thread, once; false: it can't be read

    SDL_Rect ink() const;  // without the empty border

    // Over all of the surface, so that this point of the painting comes there; both in pixels.
    void lay_over(SDL_Surface& below, Vec2 there, Vec2 point, float scale, bool other_way) const;
};

Portrait read_look(const std::string& look);  // all but the painting itself
Portrait read_portrait(const std::string& look);
