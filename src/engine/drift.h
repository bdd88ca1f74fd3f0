// Snow, leaves, embers: what lies in the node drifts through it without end, and fades at its borders. Where the node
// has particles, it is light in their colour, however dark that is.
//
//   <node name="Snow" size="1500 900"><Drift way="-30 -90" sway="20" Map="Maze"/>
//       <image picture="Disc" size="6 6" touches="no" count="60"/>
//   </node>
#pragma once

#include "engine/component.h"
#include "engine/type.h"

class Drift : public Component {
public:
    Vec2 way;           // points a second, of the nearest ones; the others are smaller and slower
    float sway = 0;     // how far they swing to their sides
    float turn = 0;     // degrees a second
    float flicker = 0;  // the share of their light that comes and goes
    SCENE_NODES(Map)    // that they drift over, and move along with

protected:
    void step() override;

private:
    double time_ = 0;  // stands still while it is switched off
};
