// Fingers on the screen. The window and the tests feed the same events; nothing else reads the window.
#pragma once

#include "engine/node.h"

// What a component is told of one finger.
struct Touch {
    int finger = 0;
    Vec2 place;      // in points of the screen, from its middle, y up
    Vec2 moved;      // since the last event; for drag_began since the press
    Ref<Node> on;    // where it was pressed
    Ref<Node> over;  // what lies under it now
};

struct Fingers {
    bool input_on = true;  // otherwise nothing is touched or typed
    bool several = true;   // otherwise only the first finger counts
    // Set by the game: a press that begins meanwhile touches nothing.
    bool (*ignores_presses)() = [] { return false; };
    void (*button_sounds)() = [] {};  // a button is tapped

    // False while a press may touch nothing, as the second one of a double click whose first has opened something.
    bool ready() const;

    int count() const;
    Vec2 place() const;      // of the first finger, or where it was last
    bool went_down() const;  // the first finger, in this frame
    bool missed() const;     // it tapped in this frame what doesn't answer

    // For what follows fingers itself, as a map that two of them stretch: those that were pressed on the node or in it
    // and are still down, with the way that each went in this frame. A component of such a node answers drag_began with
    // true: otherwise a drag ends as a tap.
    std::vector<Touch> on(const Node& node) const;
    Vec2 wheel(const Node& under) const;  // steps in this frame, with the mouse over the node; lists take theirs

    // Come from the window or from a script, and are handled in the next frame. The mouse is finger 0.
    void press(int finger, Vec2 place);
    void move(int finger, Vec2 place);
    void release(int finger);
    void turn_wheel(Vec2 steps);
    void in_turn(std::function<void()> event);

    void tap(Vec2 place);  // at once, as a key does that stands for a button: never half of a double click

    Node* pressed_button() const;  // what a release of the first finger would tap

    void step();  // the frame's turn

private:
    struct Press;
    static std::map<int, Press> presses;
};

extern Fingers fingers;

// The topmost active node there that takes touches, on canvases that take them.
Node* node_at(Vec2 place);
