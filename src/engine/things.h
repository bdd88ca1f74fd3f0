// Things out of paintings: equipment, goods, skills.
#pragma once

#include <string>

#include "engine/surface.h"

struct Cut {
    std::string outline{};  // its corners in a larger painting: "186,317;218,331;242,335"
    bool front = false;     // only the front of a belt is painted
    bool solid = false;     // its dark places hide what lies behind them, too
};

Surface cut_thing(Surface painting, const Cut& cut);  // to its ink; none when nothing is on it
