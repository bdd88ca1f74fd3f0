// What all ways into a battle have in common.
#pragma once

#include "menu/game_control.h"

// The buttons that were pressed, until it is clear what comes of it.
struct Greyed {
    Nodes buttons;
    explicit Greyed(Nodes pressed) : buttons(std::move(pressed)) {
        for (auto& button : buttons) button->colour = Game_Control::GC->Inactive_button;
    }
    Greyed(const Greyed&) = delete;
    ~Greyed() {
        for (auto& button : buttons) button->colour = white;
    }
};

void approach_battlefield(Ref<Node> approach, const std::string& background);  // it comes into view
void enter_battlefield();                                                      // and the battle is set up
