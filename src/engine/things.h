// Things out of paintings: equipment, goods, skills.
#pragma once

#include <string>

#include "engine/surface.h"

struct Cut {
    std::string outline{};  // its corners in a larger painting: "186,317;218,331;242,335"
    bool front = false;     // only the front of a belt is painted
    bool hollow = false;    // the ground is seen through its holes, too
    bool glows = false;     // the ground is seen through what is dark in it

    bool operator==(const Cut&) const = default;
};

Surface cut_thing(Surface painting, const Cut& cut);  // to its ink; none when nothing is on it
