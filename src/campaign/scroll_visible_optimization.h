// A piece of the campaign map, whose picture is shown only while it is in view.
#pragma once

#include "engine/engine.h"

class Scroll_visible_optimization : public Component {
public:
    bool check = false;  // false leaves the picture as it is

    SCENE_NODES(target)
};
