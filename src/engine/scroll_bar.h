// Lies on the right edge of a long list, shows which part of it is seen, and moves it by fingers. While all of the list
// is seen, there is no bar.
//
//   <list name="Heroes" .../>
//   <image picture="Field_back" size="12 64"><ScrollBar List="Heroes" Thumb="Thumb"/>
//       <image name="Thumb" picture="Fill" touches="no"/>
//   </image>
#pragma once

#include "engine/component.h"
#include "engine/type.h"

class ScrollBar : public Component {
public:
    SCENE_NODES(List, Thumb)  // the list stands in the same node

protected:
    void late_step() override;                               // when the list has its rows
    bool drag_began(const Touch&) override { return true; }  // no list around it is meant
};
