// Fingers on the screen. The window and the tests feed the same events; nothing else reads the window.
#pragma once

#include "engine/node.h"

// What a component is told of one finger.
struct Touch {
    int finger = 0;
    Vec2 place;      // in the 1280 by 720 points of the screen, from its middle, y up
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

    int count() const;
    Vec2 place() const;  // of the first finger, or where it was last
    // The first finger, in this frame.
    bool went_down() const;
    bool held() const;
    bool went_up() const;

    // Come from the window or from a script, and are handled in the next frame. The mouse is finger 0.
    void press(int finger, Vec2 place);
    void move(int finger, Vec2 place);
    void release(int finger);
    void turn_wheel(Vec2 steps);  // moves the list under the mouse
    void in_turn(std::function<void()> event);

    void tap(Vec2 place);  // at once, as a key does that stands for a button

    Node* pressed_button() const;  // what a release of the first finger would tap

    void step();  // the frame's turn

private:
    struct Press;
    static std::map<int, Press> presses;
};

extern Fingers fingers;

// The topmost active node there that takes touches, on canvases that take them.
Node* node_at(Vec2 place);
