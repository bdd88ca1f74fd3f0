// The text field that was tapped last takes what is typed. Without one, keys can be held to steer.
#pragma once

#include "engine/node.h"

struct Keyboard {
    // Come from the window or from a script, and are handled in the next frame, in turn with the fingers.
    void type(const std::string& text);  // in place of what is marked
    // "Home", "Shift+Left", "Ctrl+V"; most do nothing. Return presses the panel's main button, the one tagged "Enter",
    // and Escape the one tagged "Escape", which leads back.
    void press(const std::string& key);
    // "W" is the key above "S", whatever it writes.
    void hold(const std::string& key);
    void let_go(const std::string& key);

    bool holds(const std::string& key) const;  // and nothing is written in

    // That a finger can press; of several the one drawn last. The Escape key presses the one tagged "Escape".
    Node* top_button(std::string_view tag) const;

    Node* field() const;                                                // that is written in
    void write_in(Node* field, std::size_t place = std::string::npos);  // else behind its text

    // Places in the field's text.
    struct Part {
        std::size_t begin, end;
    };
    std::size_t cursor() const;
    Part marked() const;  // empty: nothing is
};

extern Keyboard keyboard;
