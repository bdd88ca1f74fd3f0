/*
 * A closed way is grey and its lock takes the touches. Opening it changes at first only what can
 * be pressed: the look stays until spring_open() has started the clips and ShowIcon(), called by
 * the clip, gives the colours back.
 */
#include "story/menu_lock.h"

#include "engine/touch.h"
#include "engine/view.h"

MEMBERS(MenuLock, number)
OPERATIONS(MenuLock, ShowIcon)

void MenuLock::lock(bool closed) {
    node()->takes_touches = closed;
    way().interactable = !closed;
    if (closed) {
        node()->show();
        look_closed(true);
    }
}

void MenuLock::look_closed(bool closed) {
    constexpr float pale = 0.5f;
    (grey ? *grey : way()).opacity = closed ? pale : 1;
    grey->material = closed ? "Grayscale" : "";
    icon->show(!closed);
    // Whatever calls the player there waits, too.
    for (Node* child : way().children())
        if (child->name == "Red_point") child->opacity = closed ? 0 : 1;
}

bool MenuLock::spring_open() {
    // Still active but taking no touches means opened and not yet sprung; playing() keeps a second
    // call from starting the clips again.
    const bool waits = node()->active() && !node()->takes_touches && !node()->playing();
    if (!waits) return false;
    const bool took_touches = std::exchange(way().takes_touches, true);  // a lesson may keep it from them
    const Node* seen = node_at(view_of(way()).middle);
    way().takes_touches = took_touches;
    if (!seen || !seen->lies_in(way())) return false;
    way().opacity = 1;
    node()->play();
    for (auto& part : moving_parts) part->play();
    return true;
}

void MenuLock::ShowIcon() {
    look_closed(false);
    icon->play("lock_shows_icon");
}
