// A stick that a thumb pushes. Arrow keys and WASD push it too.
//
//   <image name="Stick" picture="Badge_back" size="160 160"><Stick Knob="Knob"/>
//       <image name="Knob" picture="Disc" size="70 70" touches="no"/>
//   </image>
#pragma once

#include "engine/component.h"
#include "engine/type.h"

class Stick : public Component {
public:
    SCENE_NODES(Knob)
    Vec2 corner{0.71f, 0.71f};  // where two keys push it, one of them up or down and one sideways

    Vec2 way() const;     // at most 1 long, y up; none while it is switched off
    float reach() const;  // how far from its middle a thumb pushes it fully

protected:
    void step() override { show_way(); }
    void disabled() override { show_way(); }

private:
    void show_way();
};
