// The session, and the check that it still holds whenever the player comes back to the game.
#pragma once

#include "engine/engine.h"

class CheckSession : public Component {
public:
    static inline std::string Session;  // sent with nearly every request

protected:
    void focus(bool has_focus) override;
};
