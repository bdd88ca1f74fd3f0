// The session, and what is checked whenever the player comes back to the game.
#pragma once

#include "engine/engine.h"

class CheckSession : public Component {
public:
    static inline std::string Session;  // sent with nearly every request

    bool need_check_focus_game = false;  // the player has been away

    Task<> CheckFocus();

    // Thanks for a rating, which the player gave outside the game.
    void VisualGetReward();

protected:
    void focus(bool has_focus) override;
};
