// Lies on the way into a feature that the player hasn't earned yet. When he has, it springs open before his eyes.
#pragma once

#include "engine/engine.h"

class MenuLock : public Component {
public:
    int number = 0;  // of the feature, by which Tutorial knows it

    SCENE_NODES(icon,                   // the padlock hangs in its place
                grey,                   // is pale and loses its colours; without one the whole way is pale
                Text_block)             // on large cards: what opens them
    SCENE_MEMBERS(Nodes, moving_parts)  // of the padlock

    void lock(bool closed);  // an open one keeps its look until it has sprung open
    bool spring_open();      // false: there is nothing to open, or the player looks elsewhere
    void ShowIcon();         // the clip lets it out

private:
    Node& way() const { return *node()->parent(); }
    void look_closed(bool closed);
};
