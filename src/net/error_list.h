// What the player learns of errors that the server, or the game itself, reports by a code.
#pragma once

#include "engine/engine.h"

class ErrorList : public Component {
public:
    static inline Ref<ErrorList> ErList;   // of the scene that is shown on top
    static inline bool BlockGame = false;  // for good: another device took over, or the account is blocked

    SCENE_NODES(Anim_error_panel, Text_code_error, Text_error)

    // Takes the whole answer, such as "Error: 006". Safe in scenes that have no error panel.
    static void CheckError(const std::string& ErrorValue);
    static void leave_window();  // a message ends with the window that it was about

protected:
    void enabled() override { below = std::exchange(ErList, this); }
    void disabled() override {
        if (ErList == this) ErList = below;
    }

private:
    void ShowErrorPanel(const std::string& ErrorValue, bool showText);
    Task<> ShowLoadError();
    Ref<ErrorList> below;
    double shown_at = 0;
};

// Keeps the blocking panel away once the game is blocked.
class ErrorCheck : public Component {
protected:
    void step() override;
};
