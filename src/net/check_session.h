// The session, and what is checked whenever the player comes back to the game.
#pragma once

#include "engine/engine.h"

class CheckSession : public Component {
public:
    static inline std::string Session;           // sent with nearly every request
    static inline double asked_for_session = 0;  // when, in the game's real time

    bool need_check_focus_game = false;  // the player has been away

    Task<> CheckFocus();

    // The server may have done what the game doesn't know of: an answer got lost. As soon as the player is in the
    // menus, the game enters anew and loads everything again.
    static void fall_behind();

    // Thanks for a rating, which the player gave outside the game.
    void VisualGetReward();

protected:
    void wake() override { is_behind = false; }
    void step() override;
    void focus(bool has_focus) override;

private:
    Task<> EnterAnew();

    static inline bool is_behind = false;
    RunningTask entry;
};
