// The hand that shows a new player what to press. There is one for each scene, over everything else in it, and it
// points at the first mark that answers now: what lies under a window or on a hidden page has to wait. Who has gone
// astray is shown the way back, and before it what he can take, from the button tagged "Gift".
#pragma once

#include "engine/engine.h"

// Marks what it lies in, or with a size of its own the place that it covers.
class Pointer : public Component {
public:
    static inline std::vector<Ref<Pointer>> shown;  // in the order in which they came

    bool answers() const;  // a tap in its middle reaches what it marks
    Ref<Node> marked() const;

protected:
    void enabled() override { shown.push_back(this); }
    void disabled() override { std::erase(shown, this); }
};

class PointingHand : public Component {
public:
    SCENE_NODES(frame, hand)  // around what is marked, and below it

protected:
    void late_step() override;

private:
    Ref<Node> find_way_back();
    void point_at(const Node& marked);

    double astray = 0;  // seconds
};
