// The card in a slot of a formation: dragged onto another slot, its hero moves there, or changes places with who stands
// there.
#pragma once

#include "engine/engine.h"

class Slot;

class DragDropUnit : public Component {
public:
    static inline Ref<DragDropUnit> DraggedCard;  // none while nothing is dragged

    bool is_dragging = false;  // a second finger ends it before the first is lifted
    Vec3 home_position{0, -0.65f};
    Ref<Slot> CurrentSlot;  // the one that it belongs to

protected:
    void wake() override;
    bool drag_began(const Touch&) override;
    void dragged(const Touch& touch) override;
    bool dropped(const Touch&) override;
    void drag_ended(const Touch&) override;
};
